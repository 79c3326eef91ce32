import { platformBrowser } from '@angular/platform-browser';
import { AppModule } from './app/app.module';
import { currentPlatform, isPhone } from './app/core/device';

/** A phone brings its own device services; a browser never loads them. */
async function start(): Promise<void> {
  const providers = isPhone(currentPlatform())
    ? (await import('./app/core/device/phone')).PHONE_PROVIDERS
    : [];
  await platformBrowser(providers).bootstrapModule(AppModule);
}

// not awaited: the file of the phone imports this one, and each would wait for the other
void start();

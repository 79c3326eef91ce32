import { platformBrowser } from '@angular/platform-browser';
import { AppModule } from './app/app.module';
import { currentPlatform, isPhone } from './app/core/device';

/** A phone brings its own device services; a browser never loads them. */
async function start(): Promise<void> {
  // Asked for by the page itself, it would hold up the scripts; until now there was nothing to write.
  void document.fonts.load('1em "Figtree Variable"');
  const providers = isPhone(currentPlatform())
    ? (await import('./app/core/device/phone')).PHONE_PROVIDERS
    : [];
  await platformBrowser(providers).bootstrapModule(AppModule);
}

// Not awaited: the file of the phone imports this one, and each would wait for the other.
// A task of its own: between the steps of the start the browser answers the saver.
setTimeout(start);

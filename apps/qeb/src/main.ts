import { platformBrowser } from '@angular/platform-browser';
import { AppModule } from './app/app.module';
import { currentPlatform, isPhone } from './app/core/device';

/** A phone brings its own device services; a browser never loads them. */
async function start(): Promise<void> {
  // The font is requested here: from index.html it would compete with the scripts.
  void document.fonts.load('1em "Figtree Variable"');
  const providers = isPhone(currentPlatform())
    ? (await import('./app/core/device/phone')).PHONE_PROVIDERS
    : [];
  await platformBrowser(providers).bootstrapModule(AppModule);
}

// Not awaited: the phone's chunk imports this module, so a top-level await would deadlock.
// Yields to the browser, so that input is handled between the start-up steps.
setTimeout(start);

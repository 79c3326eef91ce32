import { platformBrowser } from '@angular/platform-browser';
import { AppModule } from './app/app.module';
import { currentPlatform, isPhone } from './app/core/device';

/** A phone brings its own device services; a browser never loads them. */
const providers = isPhone(currentPlatform()) ? (await import('./app/core/device/phone')).PHONE_PROVIDERS : [];

void platformBrowser(providers).bootstrapModule(AppModule);

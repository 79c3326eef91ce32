/** @deprecated The application's own widgets (shared/) follow its look and its texts; these don't. */
export * from './lib/button.component';
export * from './lib/card-with-icon.component';
export * from './lib/collection-navigator.component';
export * from './lib/front-ui.module';
export * from './lib/loading-spinner.component';
export * from './lib/quick-search.component';
export * from './lib/select.component';

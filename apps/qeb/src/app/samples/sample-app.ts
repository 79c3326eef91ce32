import { of } from 'rxjs';
import type { AppProvider } from '../core/app/app.provider';

/** Stands in for the application's facade, so that the samples need nobody signed in. */
export const SAMPLE_APP: Partial<AppProvider> = {
  activeLng: 'fr-FR',
  environment: 'dev',
  url: '.',
  showSnackBar: () => undefined,
  back: () => history.back(),
  getHeadersnews: () => of(true),
};

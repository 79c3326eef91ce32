import { InjectionToken } from '@angular/core';

/** Where the texts come from. Members are read at each request: a sign-in can move the back end. */
export interface GlossimConfig {
  /** Without a trailing slash; "." is the site that served the page. */
  readonly backEndApiURI: string;
  readonly production: boolean;
  readonly basicAuth: string | null;
  readonly web: boolean;
}

export const API_CONFIG = new InjectionToken<GlossimConfig>('GLOSSIM_API_CONFIG');

/** Reads the language that was chosen on an earlier visit, if any. */
export const GLOSSIM_STORED_LANGUAGE = new InjectionToken<() => Promise<string | null>>(
  'GLOSSIM_STORED_LANGUAGE',
  { factory: () => () => Promise.resolve(null) },
);

import { inject, InjectionToken } from '@angular/core';
import { apiPath, type PathValues } from '@zuv/utils';

/** Where the back end is. `url` is read at each request: a sign-in can move it. */
export interface ApiConfig {
  /** Without a trailing slash; "." is the site that served the page. */
  readonly url: string;
  readonly web: boolean;
}

export const API_CONFIG = new InjectionToken<ApiConfig>('API_CONFIG');

/**
 * Gives an HTTP service the addresses of the back end, from the templates of `PATHS`:
 *
 *     private readonly url = backEndUrl();
 *     fonds(idFond: string) { return this.http.get<PositionFonds>(this.url(PATHS.fonds, { idFond })); }
 */
export function backEndUrl(): <Path extends string>(path: Path, ...values: PathValues<Path>) => string {
  const config = inject(API_CONFIG);
  return (path, ...values) => config.url + apiPath(path, ...values);
}

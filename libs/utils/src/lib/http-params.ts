import { HttpParams } from '@angular/common/http';

/** Query parameters of a request: null and missing values are left out; "", 0 and false are sent. */
export function getHttpParamsFromObject(values: object): HttpParams {
  return Object.entries(values)
    .filter(([, value]) => value !== null && value !== undefined)
    .reduce((params, [name, value]) => params.append(name, String(value)), new HttpParams());
}

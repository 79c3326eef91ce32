import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { START_PATHS } from '@zuv/models';
import { type Observable, switchMap } from 'rxjs';
import { API_CONFIG, backEndUrl } from './api-config';

/** Pictures and documents that anybody may see. */
@Injectable({ providedIn: 'root' })
export class ResourceService {
  private readonly http = inject(HttpClient);
  private readonly config = inject(API_CONFIG);
  private readonly url = backEndUrl();

  getLogoDistributeur(id: string): Observable<Blob> {
    return this.http.get(this.url(START_PATHS.logoDistributeur, { id }), { responseType: 'blob' });
  }

  getLogoEntreprise(id: string): Observable<Blob> {
    return this.http.get(this.url(START_PATHS.logoEntreprise, { id }), { responseType: 'blob' });
  }

  /** The content as a data URL. An address that doesn't begin with "http" is one of the back end. */
  getBlobResource(url: string): Observable<string> {
    return this.http
      .get(url.startsWith('http') ? url : this.config.url + url, { responseType: 'blob' })
      .pipe(switchMap(asDataUrl));
  }
}

function asDataUrl(content: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => reject(reader.error ?? new Error('The content can’t be read'));
    reader.readAsDataURL(content);
  });
}

import { inject, Injectable } from '@angular/core';
import { API_CONFIG } from '@zuv/services';

/** Some images of alerts come from elsewhere: session and credentials are for our back end alone. */
@Injectable({ providedIn: 'root' })
export class BackEndRequests {
  private readonly backEnd = inject(API_CONFIG);

  includes({ url }: { url: string }): boolean {
    return origin(url) === origin(this.backEnd.url);
  }
}

const origin = (address: string) => new URL(address, location.href).origin;

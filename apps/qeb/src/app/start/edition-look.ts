import { CSP_NONCE, DOCUMENT, inject, Injectable } from '@angular/core';
import { START_PATHS } from '@zuv/models';
import { currentBaseUrl } from '../core/app/base-url';
import { fetchText } from './fetch-text';

/** What makes a page look like its edition: the sheet that the back end gives, and the icons of the edition's folder. */
@Injectable({ providedIn: 'root' })
export class EditionLook {
  private readonly document = inject(DOCUMENT);
  private readonly nonce = inject(CSP_NONCE, { optional: true });

  async loadTheme(): Promise<true> {
    const style = this.document.createElement('style');
    style.setAttribute('dynamically-loaded', 'true');
    style.type = 'text/css';
    style.nonce = this.nonce ?? '';
    style.textContent = await fetchText(cleanUrl(currentBaseUrl()) + START_PATHS.theme);
    this.document.head.append(style); // last, so that its rules win
    return true;
  }

  initIcons(tcc: string): void {
    for (const id of ['icon-57', 'icon-72', 'icon-114', 'icon-144', 'icon-fav']) {
      const link = this.document.getElementById(id);
      link?.setAttribute('href', `assets/fav/${tcc}/${link.dataset['href']}`);
    }
  }
}

/** An address that can be requested: `fetch` refuses credentials in it. */
export function cleanUrl(address: string): string {
  return address.replace(/^(\w+:\/\/)[^/@]*@/, '$1').replace(/\/+$/, '');
}

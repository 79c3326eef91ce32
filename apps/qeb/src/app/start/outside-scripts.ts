import { CSP_NONCE, DOCUMENT, inject, Injectable } from '@angular/core';
import { addScript } from '@zuv/utils';
import { environment } from '../../environments/environment';
import { TagService } from '../core/atinternet';
import { PLATFORM } from '../core/device';
import { browserStorage } from '../core/utils/browser-storage';
import { log } from '../core/utils/log';
import { fetchText } from './fetch-text';

/** The scripts of outside services. Nothing waits for them, and one without a setting stays away. */
@Injectable({ providedIn: 'root' })
export class OutsideScripts {
  private readonly document = inject(DOCUMENT);
  private readonly nonce = inject(CSP_NONCE, { optional: true });
  private readonly platform = inject(PLATFORM);
  private readonly tags = inject(TagService);

  /** Runs a script of our own site as text of the page. */
  async loadScript(url: string): Promise<true> {
    const script = this.document.createElement('script');
    script.setAttribute('dynamically-loaded', 'true');
    script.nonce = this.nonce ?? '';
    script.textContent = await fetchText(url);
    this.document.head.append(script);
    return true;
  }

  async initKameleoon(): Promise<void> {
    browserStorage('sessionStorage').setItem('platform', this.platform); // read by the outside scripts
    const loader = this.kameleoonLoader();
    if (loader) {
      await this.loadScript(`kameleoon/${loader}.js`);
    } else {
      log.info(`NOT loading kameleoon: ${this.siteName()}`);
    }
  }

  async initTagCommander(): Promise<void> {
    const { tagManager } = environment;
    if (!tagManager) {
      this.tags.switchOff();
      return;
    }
    try {
      addScript(this.isProductionSite() ? tagManager.production : tagManager.acceptance);
      void this.tags.awaitScript();
    } catch (error) {
      log.error('The tag manager could not be added', error);
    }
  }

  private kameleoonLoader(): string | undefined {
    if (!environment.abTesting) {
      return undefined;
    }
    if (this.isProductionSite()) {
      return 'kameleoon_prd';
    }
    if (this.siteName().includes('preprod')) {
      return 'kameleoon_ppr';
    }
    // set by hand in the browser's console
    return (globalThis as { DEBUG?: unknown }).DEBUG === true ? 'kameleoon_debug' : undefined;
  }

  private isProductionSite(): boolean {
    return environment.production && environment.productionSites.includes(this.siteName());
  }

  /** Host of the back end, which is the page's own when it has no other. */
  private siteName(): string {
    return new URL(environment.backEndApiURI, this.document.location.href).hostname;
  }
}

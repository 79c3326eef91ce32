import { DOCUMENT, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { log } from '../utils/log';
import { showNotice } from './notice';

/** How long the saver waits for the reason before she is told without it. */
const PATIENCE_MS = 5000;

/**
 * What loads after the first page can be missing: lost on its way, or gone, because a new version has taken its place.
 * Everything that loads late tells it here. The page stays as it is, so the next press asks for a lost file again, but
 * not in Firefox and old Chromium: they remember the loss until the page loads anew. That, like a new version, waits for
 * the saver's word, since it takes her entries.
 */
@Injectable({ providedIn: 'root' })
export class LateFiles {
  private readonly document = inject(DOCUMENT);
  private readonly glossim = inject(GLOSSIM_PROVIDER);
  private readonly router = inject(Router);

  /** `reload` leads on by a page loaded anew; without it, that is the open one. */
  async tellMissing(error?: unknown, reload = () => this.document.location.reload()): Promise<void> {
    log.error('Part of the application did not load', error);
    const message = (await this.isReplaced()) ? 'ui.late_file.replaced' : 'ui.late_file.lost';
    const text = (key: string) => this.glossim.translateKey(key);
    const hasPage = this.router.navigated;
    showNotice(
      this.document,
      text(message),
      [text('ui.late_file.reload'), reload],
      ...(hasPage ? [[text('ui.button.close')] as [string]] : []),
    );
  }

  /** The site's page names the first script of the version that is there now. */
  private async isReplaced(): Promise<boolean> {
    const own = this.document.querySelector('script[src*="main-"]')?.getAttribute('src');
    try {
      const signal = AbortSignal.timeout(PATIENCE_MS);
      const page = await (await fetch('./', { cache: 'no-store', signal })).text();
      const current = /main-\w+\.js/.exec(page)?.[0];
      return !!own && !!current && !own.endsWith(current);
    } catch {
      return false;
    }
  }
}

import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { DomSanitizer, type SafeHtml, type SafeUrl } from '@angular/platform-browser';
import { readUrl } from '@zuv/utils';
import { cleanHtml } from './clean-html';

/**
 * The one gate for HTML from outside: `[innerHTML]="article.content | sanitizeHtml"`.
 * The content stands in an `<outside-html>` block, beyond which it can't paint (see base.css).
 */
@Pipe({ name: 'sanitizeHtml' })
export class BypassSanitizeHtmlPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(html: string | null | undefined): SafeHtml {
    return this.sanitizer.bypassSecurityTrustHtml(
      html ? `<outside-html>${cleanHtml(html)}</outside-html>` : '',
    );
  }
}

/** What stands in the body of a complete document; nothing in it is run. */
@Pipe({ name: 'bodyHtml' })
export class EscapeBodyHtmlPipe implements PipeTransform {
  transform(document: string | null | undefined): string {
    return new DOMParser().parseFromString(document ?? '', 'text/html').body.innerHTML;
  }
}

/** Addresses of images and forms that the back end gives; any scheme that could run something becomes empty. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'sanitizeUrl' })
export class BypassSanitizeUrlPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(address: string | null | undefined): SafeUrl {
    return this.sanitizer.bypassSecurityTrustUrl(address && isHarmless(address) ? address : '');
  }
}

function isHarmless(address: string): boolean {
  // The base makes a relative address absolute, so that one parser judges all of them as the browser will.
  const url = readUrl(address, 'https://relative.invalid');
  if (!url) return false;
  return /^https?:$/.test(url.protocol) || (url.protocol === 'data:' && url.pathname.startsWith('image/'));
}

import { DOCUMENT, inject, Injectable } from '@angular/core';

/**
 * A browser that translates the page puts a copy (`<font>`) in the place of each text, and the application goes on with
 * the old one. What is written to that one shows again, for the browser to translate anew; where it goes, its copy goes.
 */
@Injectable({ providedIn: 'root' })
export class TranslatedPage {
  private readonly page = inject(DOCUMENT).body;

  follow(): void {
    new MutationObserver(changes => {
      for (const { addedNodes, removedNodes, previousSibling, nextSibling } of changes) {
        for (const text of removedNodes) {
          if (!(text instanceof Text) || text.isConnected) continue;
          const copy = [...addedNodes, previousSibling, nextSibling].find(node => node?.nodeName === 'FONT');
          if (copy) tie(text, copy as Element);
        }
      }
    }).observe(this.page, { childList: true, subtree: true });
  }
}

function tie(text: Text, copy: Element): void {
  const writing = new MutationObserver(() => {
    writing.disconnect();
    copy.replaceWith(text);
  });
  writing.observe(text, { characterData: true });
  text.remove = () => {
    copy.remove();
    Text.prototype.remove.call(text);
  };
}

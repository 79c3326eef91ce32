import { DOCUMENT, inject, Injectable } from '@angular/core';

/**
 * A browser that translates the page puts a copy in the place of each text, and the application goes on with the old
 * one. What is written to that one shows again, for the browser to translate anew; where it goes, its copy goes.
 */
@Injectable({ providedIn: 'root' })
export class TranslatedPage {
  private readonly page = inject(DOCUMENT).body;

  follow(): void {
    new MutationObserver(changes => {
      const before = new Map<Node, Node[]>();
      // Undone from the last one on: Safari takes the texts of a sentence away in no order.
      for (const { target, addedNodes, removedNodes, nextSibling } of changes.reverse()) {
        const nodes = before.get(target) ?? [...target.childNodes];
        const end = nextSibling ? nodes.indexOf(nextSibling) : nodes.length;
        nodes.splice(end - addedNodes.length, addedNodes.length, ...removedNodes);
        before.set(target, nodes);
      }
      before.forEach(tieTexts);
    }).observe(this.page, { childList: true, subtree: true });
  }
}

function tieTexts(before: Node[], parent: Node): void {
  const texts = before.filter(node => node instanceof Text && !node.isConnected);
  if (!texts[0]) return;
  const copies = [...parent.childNodes].filter(node => !before.includes(node));
  // A copy is a text, or `<font>`. Reading aids wrap words in other elements.
  if (copies.every(({ nodeName }) => /#text|FONT/.test(nodeName)))
    copies.forEach((copy, index) => texts[index] && tie(texts[index] as Text, copy));
}

function tie(text: Text, copy: ChildNode): void {
  const writing = new MutationObserver(() => {
    writing.disconnect();
    copy.replaceWith(text);
  });
  writing.observe(text, { characterData: true });
  // By nothing: a copy may have a `remove` of this kind too.
  text.remove = () => {
    copy.replaceWith();
    text.replaceWith();
  };
}

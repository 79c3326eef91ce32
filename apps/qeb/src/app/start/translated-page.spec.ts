import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslatedPage } from './translated-page';

@Component({
  template: `
    <p>{{ asked() }}</p>
    <p>
      @if (isRefused()) {
        Refusé
      }
      <b>fin</b>
    </p>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class PageComponent {
  readonly asked = signal('Versez au moins 15 €');
  readonly isRefused = signal(true);
}

/** Texts under an element, as a browser's translator finds them. */
function textsIn(element: Element): Text[] {
  const walker = document.createTreeWalker(element, NodeFilter.SHOW_TEXT);
  const texts: Text[] = [];
  while (walker.nextNode()) texts.push(walker.currentNode as Text);
  return texts.filter(({ data }) => data.trim());
}

it.each<[string, (text: Text, copy: Element) => void]>([
  ['in one move', (text, copy) => text.replaceWith(copy)],
  ['after its copy has come', (text, copy) => (text.before(copy), text.remove())],
])('a text that a translator takes away %s still changes and goes with the page', async (_how, exchange) => {
  TestBed.inject(TranslatedPage).follow();
  const page = TestBed.createComponent(PageComponent);
  document.body.append(page.nativeElement);
  const translate = async () => {
    for (const text of textsIn(page.nativeElement)) {
      if (text.parentElement?.localName === 'font') continue;
      const copy = document.createElement('font');
      copy.textContent = `[${text.data.trim()}]`;
      exchange(text, copy);
    }
    await Promise.resolve();
  };
  const shown = () => page.nativeElement.textContent.replace(/\s+/g, ' ').trim();
  await page.whenStable();
  await translate();
  expect(shown()).toBe('[Versez au moins 15 €][Refusé][fin]');

  for (const amount of ['50', '60']) {
    page.componentInstance.asked.set(`Versez au plus ${amount} €`);
    await page.whenStable();
    expect(shown()).toBe(`Versez au plus ${amount} €[Refusé][fin]`);
    await translate();
  }
  page.componentInstance.isRefused.set(false);
  await page.whenStable();
  expect(shown()).toBe('[Versez au plus 60 €][fin]');
});

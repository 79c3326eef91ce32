import { ChangeDetectionStrategy, Component, signal, type Type } from '@angular/core';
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
  return texts.filter(({ data }) => data.trim() && !data.startsWith('['));
}

async function open<T>(component: Type<T>) {
  TestBed.inject(TranslatedPage).follow();
  const page = TestBed.createComponent(component);
  document.body.append(page.nativeElement);
  await page.whenStable();
  const shown = () => page.nativeElement.textContent.replace(/\s+/g, ' ').trim();
  return { page, shown, element: page.nativeElement as HTMLElement };
}

const font = (text: string) => Object.assign(document.createElement('font'), { textContent: text });

it.each<[string, (text: Text, translated: string) => void]>([
  ['for an element', (text, translated) => text.replaceWith(font(translated))],
  ['after an element has come', (text, translated) => (text.before(font(translated)), text.remove())],
  ['for another text', (text, translated) => text.replaceWith(translated)],
])('a text that a translator takes away %s still changes and goes with the page', async (_how, exchange) => {
  const { page, shown, element } = await open(PageComponent);
  const translate = async () => {
    for (const text of textsIn(element)) exchange(text, `[${text.data.trim()}]`);
    await Promise.resolve();
  };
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

@Component({
  template: '<p>{{ least() }}<b>ou</b>{{ most() }}</p>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class SentenceComponent {
  readonly least = signal('15 €');
  readonly most = signal('60 €');
}

it('a sentence that is taken apart and put together anew keeps the order of its texts', async () => {
  const { page, shown, element } = await open(SentenceComponent);
  const sentence = element.querySelector('p')!;
  const [least, or, most] = sentence.childNodes;
  for (const node of [most, least, or]) sentence.removeChild(node!);
  sentence.append('[15 €]', or!, '[60 €]');
  await Promise.resolve();

  page.componentInstance.most.set('70 €');
  await page.whenStable();
  expect(shown()).toBe('[15 €]ou70 €');
});

it('words that a reading aid has wrapped stay as they are', async () => {
  const { page, element } = await open(SentenceComponent);
  const aided = '<i>15</i> €<b>ou</b><i>60</i> €';
  element.querySelector('p')!.innerHTML = aided;
  await Promise.resolve();
  page.componentInstance.least.set('20 €');
  await page.whenStable();
  expect(element.querySelector('p')!.innerHTML).toBe(aided);
});

import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { FrontUiModule } from './front-ui.module';

@Component({
  imports: [FrontUiModule],
  template: `
    <ui-collection-navigator
      [currentPage]="page()"
      [offset]="(page() - 1) * 10"
      [count]="10"
      [maxRange]="30"
      pathIcon="/"
      (previous)="page.set($event)"
      (next)="page.set($event)"
    />
    <ui-button (click)="heard('pressed')">A</ui-button>
    <ui-quick-search icon="" placeholder="Chercher" (query)="heard($event)" />
    <ui-select icon="" placeholder="Filtrer" [options]="options" (select)="heard($event)" />
  `,
})
class PageComponent {
  readonly page = signal(1);
  readonly heard = vi.fn();
  readonly options = [
    { value: 'a', displayedValue: 'A' },
    { value: 'b', displayedValue: 'B', default: true },
  ];
}

async function render() {
  TestBed.configureTestingModule({
    providers: [{ provide: GLOSSIM_PROVIDER, useValue: { translateKey: (key: string) => key } }],
  });
  const fixture = TestBed.createComponent(PageComponent);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  return { page, fixture, heard: fixture.componentInstance.heard };
}

it('steps through the pages, not past either end', async () => {
  const { page, fixture } = await render();
  const [back, next] = Array.from(page.querySelectorAll('button'));
  const disabled: boolean[][] = [];
  for (const button of [next!, next!, back!]) {
    disabled.push([back!.disabled, next!.disabled]);
    button.click();
    await fixture.whenStable();
  }
  expect(disabled).toEqual([
    [true, false],
    [false, false],
    [false, true],
  ]);
  expect(fixture.componentInstance.page()).toBe(2);
});

it('reports a press, a search and a choice once each', async () => {
  const { page, heard } = await render();
  page.querySelector<HTMLElement>('ui-button button')!.click();

  page.querySelector('input')!.value = ' fonds ';
  page.querySelector<HTMLElement>('ui-quick-search button')!.click();

  const list = page.querySelector('select')!;
  expect(list.value).toBe('b');
  list.value = 'a';
  list.dispatchEvent(new Event('change', { bubbles: true }));
  expect(heard.mock.calls.flat()).toEqual(['pressed', 'fonds', 'a']);
});

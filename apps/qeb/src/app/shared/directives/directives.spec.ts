import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { Store } from '@ngxs/store';
import { provideTexts } from '../../../testing/texts';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { MESSAGERIE_PROVIDER } from '../../core/messagerie/messagerie.provider';
import { PhoneMaskDirective } from './currency-format.directive';
import { DebounceClickDirective } from './debounce-click.directive';
import { ExternalContentDirective } from './external-content.directive';
import { NewsDocumentDirective } from './news-document.directive';
import { PriceDirective } from './price.directive';
import { SsoDirective } from './sso.directive';

const app = { activeLng: 'fr-FR', url: 'https://back.example', tag: { click: vi.fn() } };
const messagerie = { getDocumentAttache: vi.fn() };

const imports = [
  DebounceClickDirective,
  ExternalContentDirective,
  NewsDocumentDirective,
  PhoneMaskDirective,
  PriceDirective,
  ReactiveFormsModule,
  SsoDirective,
];

@Component({ template: '' })
class HostComponent {
  readonly form = new FormGroup({ montant: new FormControl('') });
  readonly clicks: MouseEvent[] = [];
  price: number | null = 1234.5;
}

async function render(template: string, values: Partial<HostComponent> = {}) {
  TestBed.configureTestingModule({
    providers: [
      provideTexts(),
      { provide: APP_PROVIDER, useValue: app },
      { provide: MESSAGERIE_PROVIDER, useValue: messagerie },
    ],
  }).overrideComponent(HostComponent, { set: { template, imports } });
  const fixture = TestBed.createComponent(HostComponent);
  Object.assign(fixture.componentInstance, values);
  await fixture.whenStable();
  return { host: fixture.componentInstance, element: fixture.nativeElement.firstElementChild as HTMLElement };
}

describe('appPrice', () => {
  afterEach(() => (app.activeLng = 'fr-FR'));

  it.each([
    ['fr-FR', 1234.5, ' 1\u00a0234', ', 50\u00a0€ '],
    ['en-GB', 1234.5, ' 1,234', '. 50\u00a0€ '],
    ['fr-FR', -7.005, ' \u22127', ', 01\u00a0€ '],
    ['fr-FR', 0, ' 0', ', 00\u00a0€ '],
  ])('writes in %s %d as%s and%s', async (lng, price, euros, cents) => {
    app.activeLng = lng;
    const { element } = await render('<b appPrice [price]="price" size="10px"></b>', { price });
    expect(element.firstChild!.textContent).toBe(euros);
    const decimals = element.querySelector<HTMLElement>('.u-price__decimal')!;
    expect(decimals.textContent).toBe(cents);
    expect(decimals.style.fontSize).toBe('10px');
  });

  it('shows a dash for a missing amount', async () => {
    expect((await render('<b appPrice [price]="price"></b>', { price: null })).element.textContent).toBe('-');
  });
});

it('appExternalContent leads to the content page in the active language', async () => {
  const { element } = await render('<a appExternalContent href="mentions_legales">x</a>');
  expect(element.getAttribute('href')).toBe(
    'https://back.example/public/external/mentions_legales?locale=fr-FR',
  );
});

it('appSso asks for the portal page and reports the click', async () => {
  const { element } = await render('<a appSso ssoUrl="guide-tarifaire">x</a>');
  const dispatch = vi.spyOn(TestBed.inject(Store), 'dispatch');
  element.click();
  expect(dispatch.mock.calls[0]).toMatchObject([{ payload: 'guide-tarifaire' }]);
  expect(app.tag.click).toHaveBeenCalledWith(
    expect.objectContaining({ name: 'guide_tarifaire', chapter1: '' }),
  );
});

it('debounceClick gives the last click of a burst', async () => {
  const { host, element } = await render(
    '<button appDebounceClick (debounceClick)="clicks.push($event)">x</button>',
  );
  vi.useFakeTimers();
  for (const wait of [400, 400, 499]) {
    element.click();
    vi.advanceTimersByTime(wait);
  }
  expect(host.clicks).toHaveLength(0);
  vi.advanceTimersByTime(1);
  expect(host.clicks).toHaveLength(1);
  vi.useRealTimers();
});

it('appNewsDocument fetches the attachment of a message, whatever stands inside its link', async () => {
  const { element } = await render(
    `<div appNewsDocument><a id="message-content-12FS_SEIBEL:a FS_SEIBEL:b.pdf"><b>x</b></a><a id="other"><i>x</i></a></div>`,
  );
  element.querySelector('i')!.click();
  element.querySelector('b')!.click();
  expect(messagerie.getDocumentAttache.mock.calls).toEqual([['a FS_SEIBEL:b.pdf', 'news']]);
});

it('appCurrencyFormat keeps the amount right while the saver types', async () => {
  const { element } = await render(
    '<form [formGroup]="form"><input formControlName="montant" appCurrencyFormat /></form>',
  );
  const field = element.querySelector('input')!;
  const shown = Array.from('12,505', key => {
    field.setRangeText(key, field.selectionStart!, field.selectionStart!, 'end');
    field.dispatchEvent(new Event('input'));
    return field.value;
  });
  expect(shown.map(text => text.replace(/\s/g, ' '))).toEqual([
    '1,00 €',
    '12,00 €',
    '12,00 €',
    '12,50 €',
    '12,50 €',
    '12,50 €',
  ]);
});

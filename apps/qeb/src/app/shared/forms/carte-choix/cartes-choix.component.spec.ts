import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideTexts } from '../../../../testing/texts';
import { CartesChoixComponent } from './cartes-choix.component';

async function render(inputs: Record<string, unknown>) {
  TestBed.configureTestingModule({
    providers: [provideTexts(), provideRouter([{ path: 'versement', children: [] }])],
  });
  const fixture = TestBed.createComponent(CartesChoixComponent);
  for (const [name, value] of Object.entries({ text: 'Carte', imageLink: 'a.svg', ...inputs })) {
    fixture.componentRef.setInput(name, value);
  }
  await fixture.whenStable();
  const host = fixture.nativeElement as HTMLElement;
  const clicked = vi.fn((event: Event) => event.preventDefault());
  host.addEventListener('click', clicked);
  return { host, clicked, card: host.querySelector<HTMLElement>('.c-miniCard')! };
}

it.each([
  ['c-peg', 'jumbotron--peg'],
  ['c-hes', 'jumbotron--per'],
  ['', 'jumbotron--per'],
])('shows the notice of a disabled %s card in place of its icon, and lets Tab pass', async (family, look) => {
  const { host, card, clicked } = await render({
    disabledCard: true,
    blockProfilKey: 'Profil bloqué',
    colorThemeClass: family,
  });
  expect(host.querySelector('.jumbotron')!.classList).toContain(look);
  expect(host.querySelector('.i')).toBeNull();
  expect(card.tabIndex).toBe(-1);
  card.click();
  expect(clicked).toHaveBeenCalledOnce();
});

it.each([{}, { redirectLink: '/versement' }])(
  'tells its host of a key press as of a click %o',
  async inputs => {
    const { card, clicked } = await render(inputs);
    expect(card.tabIndex).toBe(0);
    card.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }));
    card.dispatchEvent(new KeyboardEvent('keydown', { key: ' ' }));
    expect(clicked).toHaveBeenCalledTimes(2);
  },
);

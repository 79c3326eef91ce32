import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { BehaviorSubject, NEVER, of } from 'rxjs';
import { provideTexts } from '../../testing/texts';
import type { AlerteAcquittable, StepAcquittement } from '../core/alerte/alerte.model';
import { ALERTE_PROVIDER } from '../core/alerte/alerte.provider';
import { APP_PROVIDER } from '../core/app/app.provider';
import { AlertesAcquittablesComponent } from './alertes-acquittables.component';

const alerte = (code: string, title: string): AlerteAcquittable => ({
  code,
  title,
  body: `<div>Texte de ${title}</div>`,
  codeMaquette: code,
  contexte: null,
  id: title,
});

const STEPS: StepAcquittement[] = [
  [alerte('b.1', 'B un'), alerte('a.1', 'A'), alerte('b.1', 'B deux')],
  [alerte('c', 'C')],
  { ...alerte('d', 'D'), contexte: 'COMMUNICATION' },
];

async function render(etape?: string) {
  const queryParamMap = new BehaviorSubject(convertToParamMap({ etape }));
  const facade = {
    getAlerteAcquittables: vi.fn((step: number) => of(STEPS[step]!)),
    isLastStep: () => of(false),
    navigateNext: vi.fn(() => NEVER),
  };
  TestBed.configureTestingModule({
    providers: [
      provideTexts(),
      { provide: ActivatedRoute, useValue: { queryParamMap } },
      { provide: APP_PROVIDER, useValue: { setTc_vars: () => undefined } },
      { provide: ALERTE_PROVIDER, useValue: facade },
    ],
  });
  const fixture = TestBed.createComponent(AlertesAcquittablesComponent);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const next = page.querySelector<HTMLButtonElement>('.btn-main')!;
  return {
    facade,
    goTo: async (step: number) => {
      queryParamMap.next(convertToParamMap({ etape: step }));
      await fixture.whenStable();
    },
    tick: async (place: number) => {
      page.querySelectorAll('input')[place]!.click();
      await fixture.whenStable();
    },
    next,
    press: async () => {
      next.click();
      await fixture.whenStable();
    },
    titles: () => Array.from(page.querySelectorAll('h2'), title => title.textContent),
    bodies: () => Array.from(page.querySelectorAll('.entry > div'), body => body.textContent),
    left: () => page.querySelector('.count')?.textContent,
  };
}

it.each([
  [undefined, 0],
  ['0', 0],
  ['abc', 0],
  ['2', 2],
])('opens for the address "etape=%s" the step %d', async (etape, step) => {
  const { facade } = await render(etape);
  expect(facade.getAlerteAcquittables.mock.calls).toEqual([[step]]);
});

it('groups notices by their code and counts what is left of several', async () => {
  const { titles, bodies, left, tick, next, press, facade } = await render();
  expect(titles()).toEqual(['A', 'B un']);
  expect(bodies()).toEqual(['Texte de A', 'Texte de B un', 'Texte de B deux']);

  const seen = [];
  for (const place of [0, 1, 2]) {
    seen.push([left(), next.disabled]);
    await tick(place);
  }
  expect(seen).toEqual([
    ['2', true],
    ['2', true],
    ['1', true],
  ]);
  expect([left(), next.disabled]).toEqual([undefined, false]);
  await tick(1);
  expect([left(), next.disabled]).toEqual(['1', true]);

  await tick(1);
  await press();
  expect([facade.navigateNext.mock.calls, next.ariaBusy]).toEqual([[[0]], 'true']);
});

it('starts each step with open boxes', async () => {
  const { goTo, tick, titles, next } = await render('1');
  await tick(0);
  await goTo(2);
  expect([titles(), next.disabled]).toEqual([['D'], true]);
  await tick(0);
  expect(next.disabled).toBe(false);
});

import { Component, Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { APP_PROVIDER } from '../core/app/app.provider';
import { journeyRoute } from '../shared/journey/journey-route';
import { PageViews } from './page-views';

@Component({ template: '' })
class Page {}

@Injectable({ providedIn: 'root' })
class Payment {
  goal = 'projet';
}

const view = (name: string) => ({ name, chapter1: '', level2: 1 });

it('tells each page once, with what the saver has entered', async () => {
  const setTc_vars = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideRouter([
        { path: 'journal', component: Page, data: { tag: view('liste') } },
        { path: 'untold', component: Page },
        journeyRoute({
          path: 'payment',
          title: '',
          texts: [],
          facade: Payment,
          clear: () => undefined,
          steps: [
            { path: '', component: Page, tag: view('montants') },
            { path: 'recap', component: Page, tag: ({ goal }) => view(goal) },
          ],
        }),
      ]),
      { provide: APP_PROVIDER, useValue: { refreshIndividu: vi.fn(), setTc_vars } },
      { provide: GLOSSIM_PROVIDER, useValue: { _i18n: { loadNamespaces: () => Promise.resolve() } } },
    ],
  });
  TestBed.inject(PageViews).follow();
  const harness = await RouterTestingHarness.create();
  for (const url of ['journal', 'journal?op=1', 'untold', 'payment', 'payment/recap', 'journal']) {
    await harness.navigateByUrl(url);
  }
  expect(setTc_vars.mock.calls.map(([{ name }]) => name as string)).toEqual([
    'liste',
    'montants',
    'projet',
    'liste',
  ]);
});

import { TestBed } from '@angular/core/testing';
import { Store } from '@ngxs/store';
import type { PositionDispositif } from '@zuv/models';
import { EMPTY, throwError } from 'rxjs';
import { provideTexts } from '../../../../testing/texts';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { DISPOSITIFS_PROVIDER } from '../../../core/dispositifs/dispositifs.provider';
import { GrillePiloteProvider } from '../../../core/dispositifs/grille-pilote/grille-pilote.provider';
import { AuthState } from '../../../core/security/auth.state';
import { GrillePiloteComponent, type ProfilPiloteChange } from './grille-pilote.component';

const MONTHS = Array.from({ length: 12 }, (_, month) => `mois ${month + 1}`);

async function render(
  dispositif: Partial<PositionDispositif> = {},
  save = vi.fn((..._: unknown[]) => EMPTY),
) {
  vi.setSystemTime('2026-03-14T10:00:00+01:00');
  const getGraphePilote = vi.fn((..._: unknown[]) => EMPTY);
  TestBed.configureTestingModule({
    providers: [
      provideTexts(),
      { provide: APP_PROVIDER, useValue: { activeLng: 'fr-FR' } },
      { provide: DISPOSITIFS_PROVIDER, useValue: { getGraphePilote } },
      {
        provide: GrillePiloteProvider,
        useValue: { getListMonth: () => MONTHS, putOptionsPilotage: save },
      },
    ],
  });
  const store = TestBed.inject(Store);
  const read = store.selectSnapshot.bind(store);
  const session = { permissions: ['individuOperation.valider'] };
  vi.spyOn(store, 'selectSnapshot').mockImplementation(selector =>
    (selector as unknown) === AuthState.authentication ? session : read(selector),
  );
  const fixture = TestBed.createComponent(GrillePiloteComponent);
  fixture.componentRef.setInput('dispositif', {
    idDispositif: 'S102',
    typeDispositif: 'PEG',
    grillesPilotageDto: [{ profilDeRisque: 'PRUDENT' }, { profilDeRisque: 'DYNAMIQUE' }],
    ...dispositif,
  });
  fixture.componentRef.setInput('profilRisk', 'PRUDENT');
  const changes: ProfilPiloteChange[] = [];
  fixture.componentInstance.updateProfil.subscribe(change => changes.push(change));
  await fixture.whenStable();
  const form = fixture.nativeElement as HTMLElement;
  const lists = form.querySelectorAll('select');
  return {
    form,
    save,
    changes,
    previews: () => getGraphePilote.mock.calls.map(([params]) => params),
    button: form.querySelector<HTMLButtonElement>('[type=submit]')!,
    choose: async (...values: string[]) => {
      values.forEach((value, place) => {
        lists[place]!.value = value;
        lists[place]!.dispatchEvent(new Event('change'));
      });
      await fixture.whenStable();
    },
    submit: async () => {
      form.querySelector('form')!.requestSubmit();
      await fixture.whenStable();
    },
  };
}

beforeEach(() => vi.useFakeTimers({ toFake: ['Date'] }));
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  delete document.body.dataset['theme'];
});

it.each([
  [['DYNAMIQUE', '10', '2040'], { profil: 'DYNAMIQUE', horizon: '10/2040' }, '01/10/2040'],
  // the first day of the current month is past
  [['DYNAMIQUE', '03', '2026'], null, null],
  [['DYNAMIQUE', '04', ''], null, null],
  [['', '10', '2040'], null, null],
])('the choice %j is saved as %j', async (choice, saved, horizon) => {
  const { choose, button, submit, save, changes } = await render();
  await choose(...choice);
  expect(button.disabled).toBe(!saved);
  await submit();
  expect(save.mock.calls).toEqual(saved ? [['S102', saved]] : []);
  expect(changes.map(change => change.horizon)).toEqual(saved ? [horizon] : []);
});

it('asks for no horizon where the profile alone decides', async () => {
  const { choose, submit, save, changes, previews } = await render({ typePilotage: 'Gestion profilée' });
  await choose('DYNAMIQUE');
  await submit();
  expect(save).toHaveBeenCalledExactlyOnceWith('S102', { profil: 'DYNAMIQUE' });
  expect(changes).toMatchObject([{ profil: 'DYNAMIQUE', horizon: null }]);
  expect(previews()).toMatchObject([
    { profilDeRisque: 'PRUDENT', dateHorizon: null },
    { profilDeRisque: 'DYNAMIQUE', dateHorizon: null },
  ]);
});

it('says that a choice is not confirmed, and lets the saver send it again', async () => {
  const { form, choose, submit, button, save, changes } = await render(
    {},
    vi.fn(() => throwError(() => new Error('500'))),
  );
  await choose('DYNAMIQUE', '10', '2040');
  await submit();
  expect(form.querySelector('.note-danger')?.textContent).toContain('n’a pas pu être confirmé');
  expect(button.disabled).toBe(false);
  expect(changes).toEqual([]);
  await submit();
  expect(save).toHaveBeenCalledTimes(2);
});

import { TestBed } from '@angular/core/testing';
import type { Compartiment } from '@zuv/models';
import { provideTexts } from '../../../testing/texts';
import { FondPopinProvider } from '../../core/alerte/fond-popin.provider';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { DialogOpener } from '../dialog/dialog-opener';
import { CompartmentAllocation } from './compartment-allocation';

function open(profilDeRisque: string | null, profilsDisponible?: string[]) {
  TestBed.configureTestingModule({
    providers: [
      provideTexts(),
      { provide: APP_PROVIDER, useValue: { activeLng: 'fr-FR' } },
      { provide: DialogOpener, useValue: {} },
      { provide: FondPopinProvider, useValue: {} },
    ],
  });
  const compartiment = {
    dispositifs: [
      { idDispositif: 'P', modeGestion: 'PILOTE', pourcentage: 60, profilDeRisque, profilsDisponible },
      { idDispositif: 'L', modeGestion: 'LIBRE', fonds: [{ idFonds: 'F1', pourcentage: 40 }] },
    ],
  } as Compartiment;
  return TestBed.runInInjectionContext(
    () =>
      new CompartmentAllocation({
        compartiment: () => compartiment,
        total: () => 100,
        unit: 'pourcentage',
        start: () => ({ shareOf: ({ pourcentage }) => pourcentage }),
      }),
  );
}

it('waits for the profile of a managed part where the one in force is not known', () => {
  const { split, profilDeRisque, lignes } = open(null, ['PRUDENT', 'EQUILIBRE']);
  const managed = split.lines()[0]!;
  expect([profilDeRisque(), split.errorOf(managed)]).toEqual([
    undefined,
    'shared#allocation.profil_manquant',
  ]);
  profilDeRisque.set('EQUILIBRE');
  expect([split.blocker(), lignes()[0]?.profilDeRisque]).toEqual([null, 'EQUILIBRE']);
});

it.each([
  ['EQUILIBRE', ['PRUDENT', 'EQUILIBRE'], null],
  [null, undefined, 'shared#allocation.profil_inconnu'],
])('with %s in force and %j on offer, says %s', (inForce, offered, error) => {
  const { split } = open(inForce, offered);
  expect(split.errorOf(split.lines()[0]!)).toBe(error);
});

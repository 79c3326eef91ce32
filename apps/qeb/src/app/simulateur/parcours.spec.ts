import { TestBed } from '@angular/core/testing';
import { Abonnement } from '@zuv/models';
import { APP_PROVIDER } from '../core/app/app.provider';
import { SIMULATEUR_PROVIDER } from '../core/simulateur-retraite/simulateur.provider';
import type { DialogModalConfig } from '../shared/dialog/dialog-modal.config';
import { DialogOpener } from '../shared/dialog/dialog-opener';
import { parcours } from './parcours';

it.each([
  ['SALARIE', '2020-01-01', true],
  ['SALARIE', '2999-01-01', false],
  ['ENTREPRISE', '2999-01-01', true],
  [null, '2020-01-01', false],
])(
  'a subscription given up, paid by %s and running until %s, may be renewed: %s',
  (priseEnChargeNiv2, dateFinPeriode, expected) => {
    const open = vi.fn();
    const simulateur = {
      individu: { priseEnChargeNiv2 },
      abonnementAnalyse: {
        nomProduit: Abonnement.NIVEAU_2,
        statut: false,
        libelleStatut: 'DESABONNE',
        dateFinPeriode,
      },
      hasConsent: () => true,
      isAuthorised: () => false,
      disptachUpdateSimulationLevel: () => undefined,
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: SIMULATEUR_PROVIDER, useValue: simulateur },
        { provide: APP_PROVIDER, useValue: {} },
        { provide: DialogOpener, useValue: { open } },
      ],
    });
    TestBed.runInInjectionContext(() => parcours()).simulerNext(2);

    const { primaryBtn, secondaryBtn } = open.mock.lastCall![2] as DialogModalConfig;
    const labels = [primaryBtn, secondaryBtn].map(button => button?.label.split('_').at(-1));
    expect(labels).toEqual(expected ? ['choix1', 'choix2'] : ['choix2', undefined]);
  },
);

/*
 * Checks the rules for compulsory contributions: which plans are offered, how a recorded model
 * becomes a split and then a request body, and what counts as a change. These run on plain
 * objects, while the last test sends a split through the real provider to a local back end that
 * refuses it.
 */
import { TestBed } from '@angular/core/testing';
import type { Entreprise, PositionDispositif } from '@zuv/models';
import { firstValueFrom } from 'rxjs';
import { localBackEnd } from '../../../testing/local-back-end';
import { saverStore } from '../../../testing/saver-store';
import { bodyOf, eligiblePlans, isChanged, splitOf } from './cotisations';
import { ProfilMaJProfilPlacementProviderImpl } from './profil-maj-profil-placement-provider.impl';

/**
 * A plan that passes every condition for being offered. Each test overrides what it is about, and
 * the business code follows the id unless told otherwise.
 */
const plan = (idDispositif: string, more: Partial<PositionDispositif> = {}) =>
  ({
    idDispositif,
    codeDispositifMetier: idDispositif,
    codeRegroupement: 'ER',
    ordreAffichageDispositif: 1,
    naturePoche: 'CO',
    flagDispositifCotisOblig: true,
    statutAffilie: 'VIG',
    idEntreprise: 'OPEN',
    college: null,
    positionsSalarieFondsDto: [{ idFonds: 'F1' }, { idFonds: 'F2' }],
    ...more,
  }) as PositionDispositif;

it('offers one sub-plan for each plan and college that takes contributions, in the order of the cards', () => {
  const companies = [
    { idEntreprise: 'OPEN', habilitationEntreprise: { flagInternetARB: true } },
    { idEntreprise: 'CLOSED', habilitationEntreprise: {} },
  ] as Entreprise[];
  // Four plans drop out, each for a single difference from the base: waiting, voluntary, none and
  // offline. Three share the code P: "last" takes the place of "replaced", having the same
  // college, while "managers" stays because its college differs. "contract" comes after "later" in
  // spite of its lower display order, and its status FIN doesn't exclude it.
  const plans = [
    plan('contract', { codeRegroupement: 'RC', statutAffilie: 'FIN' }),
    plan('later', { ordreAffichageDispositif: 2 }),
    plan('replaced', { codeDispositifMetier: 'P' }),
    plan('managers', { codeDispositifMetier: 'P', college: 'CADRE' }),
    plan('last', { codeDispositifMetier: 'P' }),
    plan('waiting', { statutAffilie: 'ATT' }),
    plan('voluntary', { naturePoche: 'VVDF' }),
    plan('none', { flagDispositifCotisOblig: false }),
    plan('offline', { idEntreprise: 'CLOSED' }),
  ];
  expect(eligiblePlans(plans, companies).map(one => one.idDispositif)).toEqual([
    'last',
    'managers',
    'later',
    'contract',
  ]);
});

describe('a split', () => {
  const S = plan('S');
  const free = { modeGestionDispositif: 'LIBRE', idFonds: 'F1', pourcentage: 60 };
  const managed = { modeGestionDispositif: 'PILOTE', profilDeRisque: 'PRUDENT', pourcentage: 40 };
  // Entries are keyed by the plan's id for the managed share and by plan and fund for the rest, so
  // this one holds 40 under S and 60 under S/F1.
  const current = splitOf(S, { idContrat: 'S', instructions: [managed, free] });

  it('is sent with every fund, and with a managed share only where it has one', () => {
    // F2 isn't in the model, yet the body names it with null: the funds come from the plan, not
    // from the instructions.
    const investissementsLibres = [
      { idFonds: 'F1', pourcentage: 60 },
      { idFonds: 'F2', pourcentage: null },
    ];
    expect(bodyOf(S, current)).toEqual({
      investissementPilote: { pourcentage: 40, profilDeRisque: 'PRUDENT' },
      investissementsLibres,
    });
    // With no managed instruction the body has no managed part. toEqual would also accept that key
    // with the value undefined.
    expect(bodyOf(S, splitOf(S, { idContrat: 'S', instructions: [free] }))).toEqual({
      investissementsLibres,
    });
  });

  // Each row replaces part of the current split. A 0 and a missing entry count as equal, so typing
  // 0 into an empty field isn't a change; moving the 60 from F1 to F2 is one, and so is another
  // profile with the same percentages.
  it.each([
    ['a 0 in an empty field', { entries: { ...current.entries, 'S/F2': 0 } }, false],
    ['another fund', { entries: { S: 40, 'S/F2': 60 } }, true],
    ['another profile', { profil: 'DYNAMIQUE' }, true],
  ])('tells whether %s is a change', (_case, change, expected) => {
    expect(isChanged(S, current, { ...current, ...change })).toBe(expected);
  });
});

describe('a new split that is sent', () => {
  const backEnd = localBackEnd();

  // The error has to reach the subscriber, because the dialog that asked for the code waits for
  // it. If the provider swallowed it, the refusal would go unnoticed there.
  it('fails with its refusal, for the dialog that waits', async () => {
    const path = '/api/cotisationsObligatoires/modeles/*';
    // Set up before the call, for one request on this path: the save is the one that meets the
    // 403.
    await backEnd.turn({ failures: [{ path, status: 403, times: 1 }] });
    await saverStore(backEnd);
    const placement = TestBed.runInInjectionContext(() => new ProfilMaJProfilPlacementProviderImpl());
    const code = { numeroOperation: 1, securityType: 'sms', code: '000000', codeVerify: '' } as const;
    const saved = placement.saveMajProfilPlacement('C-4001', { investissementsLibres: [] }, code);
    // Matching the status matters: firstValueFrom also rejects when a stream ends without a value,
    // and that must not pass for the refusal.
    await expect(firstValueFrom(saved)).rejects.toMatchObject({ status: 403 });
  });
});

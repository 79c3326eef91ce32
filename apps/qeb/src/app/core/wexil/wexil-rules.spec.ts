/*
 * Pins down the rules of the managed allocation with small tables of cases. The plans are tested
 * through `transformDispositifsToCartes`, so that the cards have the shape the application gives
 * them, and the other rules are called directly. `PROFILS` is shared by the card tests and the
 * profile test.
 */
import type { AbonnementWexil, Pco, PositionDispositif, ValeurListe } from '@zuv/models';
import { transformDispositifsToCartes } from '../dispositifs/cartes';
import {
  cartesWexil,
  codeDispositifOf,
  isProfilEditable,
  profilsWexil,
  progression,
  readTarif,
} from './wexil-rules';

const profil = (nom: string, orderBy: number, high = 'WEXIL') => ({ nom, orderBy, high }) as ValeurListe;
/**
 * Out of order on purpose, with a profile of another service that would come first if it were not
 * filtered out.
 */
const PROFILS = [profil('BOLD', 3), profil('OTHER', 0, 'ZUV'), profil('SAFE', 1), profil('MIDDLE', 2)];

describe('the plans of the managed allocation', () => {
  // By default a free-standing savings pocket whose whole amount of 500 is diversifiable; `more`
  // overrides single fields.
  const part = (
    idDispositif: string,
    modeGestionDispositif: string,
    more: Partial<PositionDispositif> = {},
  ) =>
    ({
      idDispositif,
      codeDispositif: `CODE-${idDispositif}`,
      codeDispositifMetier: 'PLAN',
      typeDispositif: 'PEG',
      naturePoche: 'ES',
      modeGestionDispositif,
      mtBrut: 500,
      mtBrutWexIl: 500,
      ...more,
    }) as PositionDispositif;
  // Every card gets a status, since `cartesWexil` drops those without one. The questionnaire
  // result MIDDLE leaves BOLD as the only closed profile.
  const cardsOf = (
    parts: PositionDispositif[],
    abonnements: Partial<AbonnementWexil>[] = [],
    derives: string[] = [],
  ) =>
    cartesWexil(
      parts.reduce(transformDispositifsToCartes, []).map(carte => ({ ...carte, statutWexil: 'ELIGIBLE' })),
      parts,
      abonnements as AbonnementWexil[],
      derives,
      profilsWexil(PROFILS, 'MIDDLE'),
    );
  const retirement = { typeDispositif: 'PERCO' } as const;

  it.each([
    ['a lone sub-plan, however it is managed', [part('A', 'PILOTE')], ['A']],
    ['the free one of a savings plan', [part('A', 'PILOTE'), part('B', 'LIBRE')], ['B']],
    [
      'the free savings pocket of a retirement plan',
      [part('A', 'LIBRE', { ...retirement, naturePoche: 'CO' }), part('B', 'LIBRE', retirement)],
      ['B'],
    ],
    [
      'nothing without one',
      [part('A', 'PILOTE', retirement), part('B', 'LIBRE', { ...retirement, naturePoche: 'CO' })],
      [],
    ],
  ])('stand on %s', (_case, parts, ids) => {
    expect(cardsOf(parts).map(({ idDispositif }) => idDispositif)).toEqual(ids);
  });

  // Without a subscription the flag of B, the free sub-plan, blocks the card. With one, its
  // `false` replaces that flag. The drift is named by A and still marks the card, because any
  // sub-plan counts; BOLD lies beyond MIDDLE, which gives the profile drift.
  it('take their subscription, whose flags win, and both drifts', () => {
    const parts = [
      part('A', 'PILOTE', { mtBrutWexIl: 0 }),
      part('B', 'LIBRE', { flagBlocageFondsWexIl: true }),
    ];
    expect(cardsOf(parts)).toMatchObject([{ blocagesWexil: true, alerteDerive: false }]);
    const abonnement = {
      idDispositif: 'B',
      statutWexIL: 'ACTIF',
      profilProjet: 'BOLD',
      flagBlocageFondsWexIl: false,
    };
    expect(cardsOf(parts, [abonnement], ['CODE-A'])).toMatchObject([
      {
        statutWexil: 'ACTIF',
        blocagesWexil: false,
        alerteDerive: true,
        alerteDeriveProfil: true,
        isMtTotalGeree: true,
      },
    ]);
  });

  it.each([
    ['{"nom":"x","CODEPlan":"A","code":"B"}', 'A'],
    ['{"nom":"x"}', null],
    ['no JSON', null],
  ])('are named by an alert with the data %s', (data, code) => {
    expect(codeDispositifOf({ data })).toBe(code);
  });
});

// Sorted, the profiles are SAFE, MIDDLE, BOLD. An unknown result closes none, and no result leaves
// the field unset.
it.each([
  ['MIDDLE', [false, false, true]],
  ['UNKNOWN', [false, false, false]],
  [null, [undefined, undefined, undefined]],
])('the result %s closes the profiles beyond it', (result, closed) => {
  expect(profilsWexil(PROFILS, result).map(one => one.selectionDisabled)).toEqual(closed);
});

// Only the last confirmation counts, so the same two statuses in the other order give the opposite
// answer. Four answers today still leave room for one, five do not.
it.each<[Pco['statut'][], number, boolean]>([
  [['INTEG', 'A_REVALIDER'], 4, true],
  [['ABANDONE'], 5, false],
  [['A_REVALIDER', 'INTEG'], 0, false],
  [[], 0, false],
])(
  'a profile with the confirmations %j, answered %i times today, is editable: %s',
  (statuts, today, expected) => {
    expect(
      isProfilEditable(
        statuts.map(statut => ({ id: '', statut })),
        today,
      ),
    ).toBe(expected);
  },
);

// Two of three steps make 67 when no questionnaire counts. With one, even three steps and a
// questionnaire at 100 stay below 100 percent.
it.each([
  [{ projet: 1, echeance: 1, profil: 0 }, undefined, 67],
  [{ projet: 1, echeance: 1, profil: 1 }, 100, 93],
  [{}, 7, 0],
] as const)('the steps %j with the questionnaire at %s make %i percent', (steps, within, percent) => {
  expect(progression(steps, within)).toBe(percent);
});

// An empty text and "0x10" would pass `Number` as 0 and 16; both must count as no price.
it.each([
  [' 12.5 ', 'PAYANT', 12.5],
  ['0', 'PAYANT', 0],
  ['', 'INDISPONIBLE', 0],
  [null, 'INDISPONIBLE', 0],
  ['EXONERE', 'EXONERE', 0],
  ['0x10', 'INDISPONIBLE', 0],
])('the price %j is %s', (message, modeTarification, tarif) => {
  expect(readTarif(message)).toEqual({ modeTarification, tarif });
});

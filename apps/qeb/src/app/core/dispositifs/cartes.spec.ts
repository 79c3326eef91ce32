import type { AbonnementWexil, PositionDispositif } from '@zuv/models';
import { setPacteInfo, setWexilInfo, transformDispositifsToCartes } from './cartes';
import { isMono83, removeDispositifNonAutoriseesEtSsAvoirs } from './dispositifs.utils';

type Plan = Partial<PositionDispositif>;

const cartesOf = (...plans: Plan[]) =>
  (plans as PositionDispositif[]).reduce(transformDispositifsToCartes, []);

const OPEN = { flagDispositifVVautoriseC: true, flagDispositifSousAutorise: true, flagDispositifActif: true };

describe('a plan card', () => {
  it('adds up the sub-plans of one plan, in the order of their arrival', () => {
    const parts: Plan[] = [
      {
        codeDispositifMetier: 'PEG',
        idDispositif: 'A',
        mtBrut: 0.1,
        mtBrutDispo: 1,
        ordreAffichageDispositif: 5,
      },
      { codeDispositifMetier: 'ACTIO', idDispositif: 'B', mtBrut: 7, sousTypeLegal: 'HES' },
      {
        codeDispositifMetier: 'PEG',
        idDispositif: 'C',
        mtBrut: 0.2,
        mtBrutWexIl: 3,
        ordreAffichageDispositif: 2,
      },
      { codeDispositifMetier: 'PEG', idDispositif: 'D', sousTypeLegal: 'PEG', ordreAffichageDispositif: 3 },
    ];
    const [peg, actio] = cartesOf(...parts);
    expect(peg).toMatchObject({ mtBrut: 0.3, mtBrutDispo: 1, mtBrutWexil: 3, ordreAffichage: 5 });
    expect(peg?.listeDispositifsDto.map(({ idDispositif }) => idDispositif)).toEqual(['A', 'C', 'D']);
    expect([peg?.sousTypeLegal, actio?.sousTypeLegal]).toEqual(['PEG', undefined]);
  });

  it('goes by the technical code and label of a plan without its own, one card a sub-plan', () => {
    const plan = { codeDispositifMetier: '', codeDispositif: 'X-1', libelleDispositif: 'Plan X' };
    const carte = { codeDispositifMetier: 'X-1', libelleCarte: 'Plan X' };
    expect(cartesOf(plan, plan)).toMatchObject([carte, carte]);
  });

  const insured = { typeGestionnaire: 'ASSURANCE', codeDispositifMetier: 'P', idTccpDispositif: '0-QIRV' };
  const none = { isAssurantiel: false, flagPercolaZUV: false, flagPercolaAssu: false };
  it.each<[string, Plan[], object]>([
    ['a collective plan', [{ typeDispositif: 'PERCOI' }], { isAssurantiel: true }],
    [
      'its contract of the newer type',
      [{ typeDispositif: 'PERCO', typeContrat: 'PERCOLA' }],
      { flagPercolaAssu: true },
    ],
    [
      'one that the own insurer keeps',
      [{ typeDispositif: 'PERU', idTccpDispositif: '0-R9NH' }],
      { flagPercolaZUV: true },
    ],
    ['one that no insurer keeps', [{ typeDispositif: 'PERCO', typeGestionnaire: 'TCCP' }], {}],
    [
      'a second part without insurance record',
      [{ typeDispositif: 'PERCO' }, { typeDispositif: 'PERCO' }],
      {},
    ],
    [
      'a second part with one',
      [{ typeDispositif: 'PEG' }, { typeDispositif: 'PERCO', dispositifAssurance: 'D-1' }],
      { isAssurantiel: true },
    ],
  ])('knows who keeps it: %s', (_plan, parts, flags) => {
    expect(cartesOf(...parts.map(part => ({ ...insured, ...part })))).toMatchObject([{ ...none, ...flags }]);
  });

  it('is deployed under the pact as soon as one part is', () => {
    const parts = [false, true, false].map(flagDeployePacte => ({
      codeDispositifMetier: 'P',
      flagDeployePacte,
    }));
    expect(cartesOf(...parts).map(setPacteInfo)).toMatchObject([{ flagDeployePacte: true }]);
  });

  it.each([
    ['subscribed to', 0, 'S1', ['ACTIF', 'EN_COURS']],
    ['offered', 0, 'S2', ['ELIGIBLE', null]],
    ['not offered', null, 'S2', [null, null]],
  ])('shows the managed allocation: %s', (_state, mtBrutWexIl, idDispositif, [statutWexil, statutProjet]) => {
    const subscription = { idDispositif, statutWexIL: 'ACTIF', statutProjet: 'EN_COURS' } as AbonnementWexil;
    const cartes = cartesOf({ idDispositif: 'S1', mtBrutWexIl });
    expect(cartes.map(carte => setWexilInfo(carte, [subscription]))).toMatchObject([
      { statutWexil, statutProjet },
    ]);
  });
});

it.each<[string, Plan, number]>([
  ['held', { mtBrut: 1 }, 1],
  ['open to payments', { mtBrut: 0, ...OPEN }, 1],
  ['neither', { mtBrut: 0, ...OPEN, flagDispositifActif: false }, 0],
])('the saver sees a plan that is %s', (_state, plan, count) => {
  expect(removeDispositifNonAutoriseesEtSsAvoirs([plan as PositionDispositif])).toHaveLength(count);
});

it.each<[string, Plan[], boolean]>([
  ['in two parts', [{}, {}], true],
  [
    'beside one that no saver sees',
    [{}, { typeDispositif: 'ART39', codeDispositifMetier: 'K', dispositifArt83: false }],
    true,
  ],
  ['beside a savings plan', [{}, { codeDispositifMetier: 'PEG', dispositifArt83: false }], false],
  ['beside another one', [{}, { codeDispositifMetier: '2' }], false],
  ['that does not exist', [], false],
])('an article-83 contract %s is all that the saver has: %j', (_case, plans, only) => {
  const contract = { mtBrut: 1, typeDispositif: 'ART 83', codeDispositifMetier: '1', dispositifArt83: true };
  expect(isMono83(plans.map(plan => ({ ...contract, ...plan }) as PositionDispositif))).toBe(only);
});

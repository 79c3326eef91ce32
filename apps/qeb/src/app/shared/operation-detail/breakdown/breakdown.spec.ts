import type { InstructionOperation } from '@zuv/models';
import type { OperationAffichee } from '../../../core/operation/operation.model';
import { listInvestissements, sumCibles, sumSources } from './breakdown';
import { isPaidToThirdParty, reglementsAggreges } from './payments';

type Ligne = Partial<InstructionOperation>;

const line = (more: Ligne = {}): Ligne => ({
  idDispositif: 'S1',
  typeDispositif: 'PEG',
  codeFonds: 'F1',
  nomFonds: 'Actions',
  montantNet: 100,
  nombreDeParts: 2,
  ...more,
});
const target = (more: Ligne = {}) => line({ indicateurArbitrage: 'Cible', type: 'ARB', ...more });
const matching = (more: Ligne = {}) =>
  line({ origineAvoirs: 'ABD', montantNet: 45.15, nombreDeParts: 0.9, ...more });
const insured = { typeGestionnaire: 'ASSURANCE', montantNetInvesti: 98 };

describe('the breakdown of one side', () => {
  it.each<[string, OperationAffichee, 'montant' | 'parts', object[], number | null]>([
    [
      'matching joins its fund',
      { instructions: [matching(), line()] },
      'montant',
      [{ montant: 100, montantAbondement: 45.15 }],
      145.15,
    ],
    [
      'in units too',
      { instructions: [line(), matching()] },
      'parts',
      [{ parts: 2, partsAbondement: 0.9 }],
      145.15,
    ],
    [
      'matching alone follows a zero',
      { instructions: [line(), matching({ codeFonds: 'F2' })] },
      'montant',
      [{ montant: 100 }, { montant: 0, montantAbondement: 45.15 }],
      145.15,
    ],
    [
      'which would be the whole sum where the matching isn’t known yet',
      { instructions: [matching({ montantNet: null })] },
      'montant',
      [{ montant: undefined, montantAbondement: undefined, hasAbondement: true }],
      null,
    ],
    [
      'but not in a transfer',
      { casDeGestion: 'GAG_CASH', instructions: [matching()] },
      'montant',
      [{ montant: 45.15 }],
      45.15,
    ],
    [
      'an insurer tells what it invested',
      { instructions: [line(insured)] },
      'montant',
      [{ montant: 98 }],
      98,
    ],
    [
      'units without an amount have no sum',
      { instructions: [line({ montantNet: null })] },
      'parts',
      [{ parts: 2, montant: undefined }],
      null,
    ],
    [
      'shares stand for amounts to come',
      { instructions: [line({ montantNet: null, pourcentage: 60 })] },
      'montant',
      [{ montant: undefined, pourcentage: 60 }],
      null,
    ],
    [
      'what isn’t known is neither 0 nor a part of a sum',
      { instructions: [line(), line({ codeFonds: 'F2', montantNet: null })] },
      'montant',
      [{ montant: 100 }, { montant: undefined, pourcentage: undefined }],
      null,
    ],
  ])('%s', (_, operation, display, funds, total) => {
    expect(listInvestissements(operation, display)).toMatchObject([{ funds, total }]);
  });

  it('has no share where no line tells one', () => {
    const [plan] = listInvestissements({ instructions: [line({ montantNet: null })] }, 'parts');
    expect(plan?.pourcentage).toBeNull();
  });

  it('gives a euro fund no units', () => {
    const [plan] = listInvestissements({ instructions: [line({ natureFonds: 'EURO' })] }, 'parts');
    expect(plan?.funds.map(({ montant, parts }) => [montant, parts])).toEqual([[100, undefined]]);
  });
});

describe('the breakdown of a switch', () => {
  it('makes one row of a fund’s lines, with all their matching and an entry for each day', () => {
    const on = (dateVlExecution: string, vlReel: number) =>
      target({ dateVlExecution, vlReel, montantAbondementNet: 10 });
    const instructions = [on('2026-03-02', 50), on('2026-03-03', 51), on('2026-03-02', 50)];
    expect(sumCibles({ instructions }, 'montant')).toMatchObject([
      {
        total: 330,
        funds: [
          {
            montant: 300,
            montantAbondement: 30,
            details: [
              { date: '2026-03-02', vl: 50, parts: 4 },
              { date: '2026-03-03', vl: 51, parts: 2 },
            ],
          },
        ],
      },
    ]);
  });

  it('sets apart what a maturity leaves in its fund', () => {
    const groups = sumCibles({ instructions: [target(), target({ type: 'MAINT' })] }, 'parts');
    expect(groups.map(({ maintien }) => maintien)).toEqual([false, true]);
  });

  it('sets what is locked again apart, and says so for a savings plan alone', () => {
    const perco = { idDispositif: 'S2', typeDispositif: 'PERCO', type: 'REINV' } as const;
    const instructions = [target(), target(perco), target({ type: 'REINV' })];
    const groups = sumCibles({ instructions }, 'parts');
    expect(groups.map(({ plan, blocageCinqAns }) => [plan.idDispositif, blocageCinqAns])).toEqual([
      ['S1', false],
      ['S1', true],
      ['S2', false],
    ]);
  });

  it('counts what an insurer invested among the sources only', () => {
    const operation = {
      instructions: [line({ ...insured, indicateurArbitrage: 'Source' }), target(insured)],
    };
    expect([sumSources(operation, 'parts')[0]?.total, sumCibles(operation, 'parts')[0]?.total]).toEqual([
      98, 100,
    ]);
  });
});

describe('the sources of a switch', () => {
  it('have no sum where each is told as a share of its fund', () => {
    const all = line({ montantNet: null, pourcentage: 100, indicateurArbitrage: 'Source' });
    expect(sumSources({ instructions: [all, { ...all, codeFonds: 'F2' }] }, 'montant')).toMatchObject([
      { funds: [{ pourcentage: 100 }, { pourcentage: 100 }], total: null, pourcentage: null },
    ]);
  });
});

describe('the payments of an operation', () => {
  it('add up by type and account', () => {
    const paid = (bban: string, montant: number) => ({ type: 'VIROUT', iso: 'FR76', bban, montant });
    const reglements = [paid('1', 0.1), paid('2', 5), paid('1', 0.2)];
    expect(reglementsAggreges({ reglements })).toEqual([paid('1', 0.3), paid('2', 5)]);
    expect(reglementsAggreges({ type: 'RACH_HE', reglements: [{ type: 'VIRADMC', montant: 5 }] })).toEqual(
      [],
    );
  });

  it.each<[OperationAffichee, string | undefined, boolean]>([
    [{ typeAvoirs: 'INDISPO' }, 'NOTAIRE', true],
    [{ typeAvoirs: 'INDISPO', motifDeblocage: 'AD - Avoirs Disponibles' }, 'NOTAIRE', false],
    [
      { evenementMotifDto: { flagReglementTiers: true }, reglements: [{ particularite: 'INDIV' }] },
      undefined,
      true,
    ],
    [{ evenementMotifDto: { flagReglementTiers: true } }, undefined, false],
  ])('go to a third party for %j paid by %s: %s', (operation, mode, expected) => {
    expect(isPaidToThirdParty(operation, mode)).toBe(expected);
  });
});

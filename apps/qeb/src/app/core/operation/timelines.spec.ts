import type { DateVl, DemandeService, InstructionOperation, Reglement } from '@zuv/models';
import type { OperationAffichee } from './operation.model';
import { opArbitrageToTimeline, opRachatToTimeline } from './timelines';

type Ligne = Partial<InstructionOperation>;

const source = (more: Ligne = {}): Ligne => ({
  indicateurArbitrage: 'Source',
  idFonds: 'F1',
  montantNet: 100,
  nombreDeParts: 1.5,
  dateVlExecution: '2026-03-16',
  ...more,
});
const target: Ligne = { indicateurArbitrage: 'Cible', idFonds: 'F9', dateVlExecution: '2026-03-18' };
const valued = (id: string, dateProchaineVL: string, dateDenouement: string): DateVl => ({
  dateProchaineVL,
  dateDenouement,
  fondsDto: { id, periodiciteVl: null },
});

describe('the timeline of a switch', () => {
  it.each<[string, Ligne[], object]>([
    [
      'waits for its sale',
      [source(), source()],
      { isRachatPartOk: false, isOneSource: true, nbPartSource: 3, dateRachatPartEstimee: '2026-03-16' },
    ],
    [
      'is half sold',
      [source({ dateVlReel: '2026-03-16' }), source({ idFonds: 'F2' })],
      { isRachatPartOk: false, isOneSource: false },
    ],
    [
      'is sold, apart from a cancelled line',
      [
        source({ dateVlReel: '2026-03-17' }),
        source({ dateVlReel: '2026-03-16' }),
        source({ statut: 'ANNULE' }),
      ],
      {
        dateRachatPart: '2026-03-17',
        valeurPartRachat: 200,
        dateSouscription: undefined,
        montantFinal: undefined,
      },
    ],
    [
      'waits for a price',
      [source({ sensDeclenchement: 'PLANCHER', dateVlExecution: null })],
      { isSeuil: true, isSeuilValidated: false },
    ],
  ])('that %s', (_, sources, expected) => {
    expect(
      opArbitrageToTimeline(undefined, { statut: 'VALIDE', instructions: [...sources, target] }),
    ).toMatchObject(expected);
  });

  it('is dated by the slowest of the funds that are sold, but buys no sooner than planned', () => {
    const dates = [
      valued('F1', '2026-03-17', '2026-03-19'),
      valued('F2', '2026-03-20', '2026-03-24'),
      valued('F9', '2026-04-01', '2026-04-03'),
    ];
    expect(
      opArbitrageToTimeline(dates, { instructions: [source(), source({ idFonds: 'F2' }), target] }),
    ).toMatchObject({
      dateRachatPartEstimee: '2026-03-20',
      dateSouscriptionEstimee: '2026-03-24',
    });
    expect(
      opArbitrageToTimeline([valued('F1', '2026-03-11', '2026-03-13')], { instructions: [source(), target] }),
    ).toMatchObject({ dateSouscriptionEstimee: '2026-03-18' });
  });
});

describe('the timeline of a withdrawal', () => {
  const issued = { statut: 'EMIS', dateEmission: '2026-03-19' };
  it.each<[OperationAffichee, object]>([
    [{}, { emissionReglement: false, isFullEntPay: false, isCCB: false, hasFondNonQuotidien: false }],
    [
      { statut: 'FIN_SAISIE', typeAvoirs: 'INDISPO' },
      { isRachatDispo: false, demandeValide: false },
    ],
    [
      { statut: 'FIN_SAISIE', typeAvoirs: 'INDISPO', isOpException: true },
      { isRachatDispo: true, demandeValide: true },
    ],
    [
      { reglements: [issued, { statut: 'CREANCE' }], datePrevReglementCCB: '2026-04-01' },
      { emissionReglement: false, reglementEnCreance: true, datePrevReglement: '2026-04-01' },
    ],
    [
      { reglements: [issued], datePrevReglementFCP: '2026-03-17' },
      { emissionReglement: true, datePrevReglement: '2026-03-19' },
    ],
    [{ reglements: [{ type: 'ENTPAY' }, { type: 'VIROUT' }] }, { containsEntPay: true, isFullEntPay: false }],
    [
      { instructions: [{ idFonds: 'CCB1' }, { idFonds: 'F1', periodVLFonds: 'Hebdomadaire' }] },
      { isCCB: false, isPartielCCB: true, hasFondNonQuotidien: true },
    ],
    [{ typeAvoirs: 'DISPO', montantBrut: 30_000 }, { hasAlerteRetentionRachat: true }],
    [{ typeAvoirs: 'INDISPO', montantBrut: 30_000 }, { hasAlerteRetentionRachat: false }],
  ])('%j', (operation, expected) => {
    expect(opRachatToTimeline(operation, undefined, false, 30_000)).toMatchObject(expected);
  });

  it.each([0, NaN, undefined])('holds nothing back with a threshold of %s', threshold => {
    const operation = { typeAvoirs: 'DISPO', montantBrut: 50_000 };
    expect(opRachatToTimeline(operation, undefined, false, threshold).hasAlerteRetentionRachat).toBe(false);
  });

  it.each([
    ['INIT', false, false, true, undefined],
    ['ATT_PJ', true, false, true, undefined],
    ['INIT', true, true, false, undefined],
    ['INIT', true, false, false, '2026-03-19'],
  ])(
    'with a request "%s", proofs sent %s and no bank account %s: waits %s, paid on %s',
    (statut, flagUpload, warningIban, waits, day) => {
      const request = { statut, flagUpload } as DemandeService;
      expect(
        opRachatToTimeline({ datePrevReglementFCP: '2026-03-19' }, request, warningIban, 0),
      ).toMatchObject({ isDossierEnAttente: waits, datePrevReglement: day });
    },
  );

  it.each<[Partial<Reglement>[], boolean]>([
    [[{ type: 'VIROUT' }], true],
    [[{ type: 'CHQOUT' }], false],
    [[{ type: 'ENTPAY' }], false],
    [[{ type: 'VIROUT', particularite: 'INDIV' }], false],
    [[{ type: 'ENTPAY' }, { type: 'VIROUT' }], true],
  ])('without a bank account, the payments %j wait for one: %s', (reglements, waits) => {
    const operation = { reglements, datePrevReglementFCP: '2026-03-19' };
    expect(opRachatToTimeline(operation, undefined, true, 0)).toMatchObject({
      warningIban: waits,
      datePrevReglement: waits ? undefined : '2026-03-19',
    });
  });
});

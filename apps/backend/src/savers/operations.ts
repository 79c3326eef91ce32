import type { InstructionOperation, Operation } from '@zuv/models';
import { type Day, earlier, later, moment, workingDayAfter } from './calendar';
import type { FundId } from './funds';
import { cents } from './money';

type Type = 'SOUS' | 'DISTRIBUTION' | 'ARB' | 'OST' | 'ECHLEG' | 'RACH_AE' | 'RACH_HE' | 'TRSF';

/** One line of a saver's history. */
interface Entry {
  id?: string;
  daysAgo: number;
  at?: string;
  type: Type;
  /** How it is handled: a bonus "INT", "RSP" or "PPV", a payment "VV", a withdrawal "PARTIEL" … */
  by: string;
  amount: number;
  matching?: number;
  /** Funds that it sells and buys. */
  from?: FundId;
  to?: FundId;
  statut?: Operation['statut'];
  /** Days that are left to answer. */
  answerIn?: number;
  more?: Partial<Operation>;
}

const TO_ANSWER = { statut: 'EN_COURS', answerIn: 19 };

const CAMILLE: readonly Entry[] = [
  { daysAgo: 2, type: 'ARB', by: 'LIBRE', amount: 1000, from: 'F02', to: 'F01', statut: 'FIN_SAISIE' },
  { id: 'OI-5001', daysAgo: 3, type: 'SOUS', by: 'INT', amount: 1742.6, ...TO_ANSWER },
  { id: 'OI-5002', daysAgo: 3, at: '09:45', type: 'SOUS', by: 'PPV', amount: 400, ...TO_ANSWER },
  { id: 'OI-5003', daysAgo: 4, type: 'ECHLEG', by: 'ECHLEG', amount: 1291.2, ...TO_ANSWER },
  {
    daysAgo: 6,
    type: 'RACH_AE',
    by: 'PARTIEL',
    amount: 500,
    from: 'F04',
    statut: 'VALIDE',
    more: { idDS: 'DS-1001', referenceDS: 'DS-1001' },
  },
  { daysAgo: 20, type: 'SOUS', by: 'VV', amount: 600, matching: 600, to: 'F01' },
  { daysAgo: 27, type: 'SOUS', by: 'VV', amount: 529.41, matching: 360, to: 'F05' },
  { daysAgo: 34, type: 'SOUS', by: 'VV', amount: 300, matching: 300, to: 'F02' },
  { daysAgo: 41, type: 'SOUS', by: 'VV', amount: 2020.59, to: 'F06' },
  { daysAgo: 50, type: 'SOUS', by: 'RSP', amount: 1380.4, to: 'F02' },
  { daysAgo: 58, type: 'SOUS', by: 'INT', amount: 800, to: 'F01' },
  { daysAgo: 120, type: 'ARB', by: 'LIBRE', amount: 750, from: 'F07', to: 'F05' },
  { daysAgo: 160, type: 'SOUS', by: 'VV', amount: 250, to: 'F01', statut: 'ANNULE' },
  { daysAgo: 210, type: 'OST', by: 'FUSION', amount: 524, from: 'F08', to: 'F08' },
  { daysAgo: 285, type: 'ECHLEG', by: 'ECHLEG', amount: 678.35, to: 'F02' },
  { daysAgo: 330, type: 'TRSF', by: 'CET', amount: 640, to: 'F06' },
  { daysAgo: 390, type: 'SOUS', by: 'VV', amount: 600, matching: 600, to: 'F01' },
  { daysAgo: 420, type: 'SOUS', by: 'RSP', amount: 1275.3, to: 'F02' },
  { daysAgo: 428, type: 'SOUS', by: 'INT', amount: 910, to: 'F01' },
  {
    daysAgo: 560,
    type: 'RACH_HE',
    by: 'PARTIEL',
    amount: 1800,
    from: 'F03',
    more: { codeMotifDeblocage: 'HA_RESIDENCE_PRINCIPALE' },
  },
  { daysAgo: 640, type: 'DISTRIBUTION', by: 'INTERETS', amount: 38.2, to: 'F10' },
  { daysAgo: 790, type: 'SOUS', by: 'RSP', amount: 1190, to: 'F02' },
  { daysAgo: 1150, type: 'SOUS', by: 'VV', amount: 500, matching: 500, to: 'F01' },
  { daysAgo: 1500, type: 'SOUS', by: 'VV', amount: 400, matching: 400, to: 'F05' },
];

/** Contributions of the company to the retirement plan that an insurer keeps. */
const CONTRIBUTIONS: readonly Entry[] = [15, 45, 75].map(daysAgo => ({
  daysAgo,
  type: 'SOUS',
  by: 'COTIS_OBLIG',
  amount: 504,
  to: 'F06',
  more: { metier: 'ASSU' },
}));

const LEVIED_BONUS = 1 - 0.097;

function operation(entry: Entry, id: string, today: Day): Operation {
  const { daysAgo, type, by, amount, matching = null, statut = 'CPTA', answerIn } = entry;
  const created = earlier(today, { days: daysAgo });
  const isBonus = type === 'SOUS' && ['INT', 'RSP', 'PPV'].includes(by);
  const isForm = isBonus || type === 'ECHLEG';
  const withdrawal = type.startsWith('RACH');
  return {
    idOpeInd: id,
    type,
    metier: 'ZUV',
    statut,
    casDeGestion: by,
    codeLibelleComm: type + by,
    codeEnt: '100',
    idEnt: 'E100',
    dateCreation: moment(created, entry.at ?? '09:30'),
    dateOperation: created,
    dateComptabilisation: statut === 'CPTA' ? workingDayAfter(created, 4) : null,
    montantBrut: amount,
    montantNet: isBonus ? cents(amount * LEVIED_BONUS) : amount,
    montantNetAbondement: matching && cents(matching * LEVIED_BONUS),
    montantOperation: null,
    frais: [],
    idDS: null,
    referenceDS: null,
    codeMotifDeblocage: null,
    typeAvoirs: withdrawal ? (type === 'RACH_AE' ? 'DISPO' : 'INDISPO') : null,
    flagFiltrageOiWebSal: true,
    specifiqueEcheanceLegale: type === 'ECHLEG' ? { dateSaisieOptionDefautEchLeg: created } : null,
    operationCollective: isForm
      ? {
          cadre: by === 'PPV' ? 'PPV' : 'NORMAL',
          dateLimiteRetourBO: answerIn ? later(today, { days: answerIn }) : later(created, { days: 15 }),
        }
      : null,
    instructions: instructions(entry, id, workingDayAfter(created)),
    ...entry.more,
  };
}

function instructions({ from, to, statut }: Entry, idOpeInd: string, executed: Day): InstructionOperation[] {
  const side = (idFonds: FundId, indicateurArbitrage: string | null) => ({
    idOpeInd,
    idFonds,
    idSousJacent: null,
    sensDeclenchement: null,
    indicateurArbitrage,
    dateVlExecution: executed,
    statut: statut ?? 'CPTA',
  });
  return [
    ...(from ? [side(from, to ? 'Source' : null)] : []),
    ...(to ? [side(to, from ? 'Cible' : null)] : []),
  ];
}

/** A saver's operations, newest first. */
export function operationsOf(login: string, today: Day): Operation[] {
  if (login !== '10000001') return [];
  const number = (entries: readonly Entry[], last: number) =>
    entries.map((entry, index) => operation(entry, entry.id ?? `OI-${last - index}`, today));
  return [...number(CAMILLE, 4100), ...number(CONTRIBUTIONS, 3100)].sort((one, other) =>
    (other.dateCreation ?? '').localeCompare(one.dateCreation ?? ''),
  );
}

/** An operation of a retirement contract from before it was taken over, with its detail. */
interface ContractOperation {
  operation: Partial<Operation>;
  detail: object;
}

const CONTRACT = { idContrat: 'C-3001', numAffilie: 'A-3001' };
const INFO = {
  raisonSociale: 'Ostrevane',
  libelleProduit: 'Contrat de retraite',
  numeroContrat: '48213007',
};
const MIGRATED: readonly ContractOperation[] = [
  {
    operation: {
      ...CONTRACT,
      referenceOperation: 'M-2102',
      typeReferenceOperation: 'VRS',
      nature: 'VERSEMENT',
      type: 'VERSEMENT',
      statut: 'CPTA',
      dateDeLaDemande: '2021-11-15',
      montantOperation: 400,
    },
    detail: {
      versement: {
        libelleTypeVersement: 'Versement volontaire',
        typeReferenceOperation: 'VRS',
        referenceOperation: 'M-2102',
        dateDemandeVersement: '2021-11-15',
        codeStatutDemande: 'CPTA',
        codeModePaiement: 'PREL',
        montantVersementBrut: 400,
        montantVersementNet: 392,
        tauxFraisVersement: 2,
      },
      infoContrat: INFO,
    },
  },
  {
    operation: {
      ...CONTRACT,
      referenceOperation: 'M-2101',
      typeReferenceOperation: 'ARB',
      nature: 'ARBITRAGE',
      type: 'ARBITRAGE',
      statut: 'CPTA',
      dateDeLaDemande: '2021-04-02',
      montantOperation: 1500,
    },
    detail: {
      arbitrage: {
        gestionFinanciere: { libelleTypeArbitrage: 'Changement de placements' },
        typeReferenceOperation: 'ARB',
        referenceOperation: 'M-2101',
        dateTraitementArbitrage: '2021-04-07',
        codeStatutDemande: 'CPTA',
      },
      infoContrat: INFO,
    },
  },
];

export function contractOperationsOf(login: string): readonly ContractOperation[] {
  return login === '10000001' ? MIGRATED : [];
}

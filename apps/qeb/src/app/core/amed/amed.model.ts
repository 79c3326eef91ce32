import type {
  InstructionOperation,
  Operation,
  PositionDispositif,
  PositionFonds,
  SyntheseAmed,
} from '@zuv/models';

export type OperationAmed = 'reblocage' | 'arbitrage';

/** The funds of one plan, for one option. */
export interface StepAmed {
  operation: OperationAmed;
  /** The plan's business code. */
  code: string;
}

/** One plan can be in the chain twice, so its option is part of the key. */
export const stepKey = ({ code, operation }: StepAmed) => `${code}-${operation}`;

/** In euros. */
export interface Souhait {
  collected: number;
  /** Stays in the plans. */
  current: number;
}

/** What stays, by option, in euros. */
export interface RepartitionDispositif {
  maintien: number;
  reblocage: number;
  /** By the business code of the target plan. */
  arbitrage: Record<string, number>;
}

export interface InstructionCible extends InstructionOperation {
  /** The saver's own position in that fund. */
  fondOrigine?: PositionFonds;
}

export interface InfoDispositifInstructions {
  dispositif: PositionDispositif & { gestionPilote: boolean; fondsAutorises?: PositionFonds[] };
  instructions: InstructionCible[];
}

/** The targets of one option within one plan. */
export interface CarteDispositifInstructions {
  codeDispositifMetier: string;
  libelleCarte: string;
  typeDispositif: string;
  codeRegroupement: string;
  ordreAffichage: number;
  infoDispositifInstructions: InfoDispositifInstructions[];
}

export type CartesAmed = Record<OperationAmed, CarteDispositifInstructions[]>;

/** A fund, or a whole managed part, that gets money. */
export interface FondAmed {
  idInstruction: string;
  idDispositif: string;
  /** Absent for a managed part. */
  idFonds?: string;
  libelleFonds?: string;
  profilDeRisque?: string;
  montant: number;
  /** Of the step's amount. */
  pourcentage: number;
}

/** What a form holds; nothing before the saver has gone on from it. */
interface FormRecord<T> {
  model?: T;
}

export interface AmedModel {
  amedOperation?: Operation;
  regleAmed?: CartesAmed;
  souhaitForm: FormRecord<Souhait>;
  repartitionDispositifAmedForm: FormRecord<RepartitionDispositif>;
  steps?: StepAmed[];
  currentStep?: StepAmed;
  /** By `stepKey`, like `switchForm`. */
  repartitionParFond?: Record<string, FondAmed[]>;
  switchForm?: Record<string, { switchValue: 'euros' | 'pourcentage' }>;
  /** The choice as the back end has recorded it. */
  syntheseOperation?: SyntheseAmed;
}

export const AMED_INITIAL_STATE: AmedModel = { souhaitForm: {}, repartitionDispositifAmedForm: {} };

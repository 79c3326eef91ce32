import type { CredentialOrSMSCode, InstructionOperation, Operation, Reglement } from '@zuv/models';

/** An operation as its dialog and its timeline read it. One that is only simulated lacks most fields. */
export interface OperationAffichee extends Partial<Omit<Operation, 'instructions' | 'reglements'>> {
  instructions?: readonly Partial<InstructionOperation>[];
  reglements?: readonly Partial<Reglement>[];
  /** An exceptional release. */
  isOpException?: boolean;
  /** A withdrawal of available savings. */
  isRachatDispo?: boolean;
  /** A form whose answer may still be changed. */
  operationAmodifier?: boolean;
}

/** Requests under way that the journal tells about. */
export const OperationEnCoursJournal = { RACH: 'rachat', ARB: 'arbitrage' } as const;

/** The kinds of scheduled operation, as the query parameter `type` of their pages names them. */
export enum TypeOpProgramme {
  VERSEMENT = 'versement',
  RETRAIT = 'retrait',
}

// Types of operations, as the back end filters by them
/** Withdrawals, of available and of blocked savings. */
export const typeOIRachatRequest = 'RACH_AE,RACH_HE';
/** Bonuses that the saver chooses for. */
export const typeOISousRSPNormal = 'SOUS';
export const typeOIArbRequest = 'ARB';

/** Withdrawals handled otherwise, such as a regular one, don't count as under way. */
export const casGestionsRachatEnCours = ['PARTIEL', 'TOTAL', 'TOTAL_INDISPO', 'CREANCES', 'TR_ECHUE'];

/** Which operations are asked for; each field that is set is sent. */
export interface OperationQuery {
  /** Number of the page, from 0. */
  offset?: number;
  limit?: number;
  /** Statuses and types: codes joined by commas. */
  statut?: string;
  typeOI?: string;
  /** "dd/MM/yyyy", like `dtFin`. */
  dtDebut?: string;
  dtFin?: string;
  /** The service request behind the operation. */
  idDS?: string | null;
}

/** What the saver chose for a bonus or for days of leave, with his second factor. */
export interface BulletinOptionsAnswer extends CredentialOrSMSCode {
  /** Unit of the instructions' values: "montant" when it is missing. */
  valType?: 'montant' | 'pourcentage';
  /** Paid out to the saver. */
  reglement?: number;
  nombreJours?: number;
  /** Days that receive matching. */
  nombreJoursAbd?: number;
  /** A managed part names no fund. The lines of matched days have the origin "ABD". */
  instructions: { idDispositif: string; idFonds?: string; valeur: number; origineAvoirs?: string }[];
}

/** Which kinds of operations are under way; a kind that nobody asked for is absent. */
export interface HasOperationEnCours {
  hasRachEnCours?: boolean;
  hasArbEnCours?: boolean;
  hasPrimeEnCours?: boolean;
}

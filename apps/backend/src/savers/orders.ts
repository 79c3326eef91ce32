import type { Frais, InstructionOperation, Operation, OperationCollective, Reglement } from '@zuv/models';
import type { Day } from '@zuv/utils/days';
import type { FundId } from './funds';
import { cents, total } from './money';
import type { CompanyId, SubPlan } from './plans';

/** An operation in few words; `records/operations/record.ts` writes it out as the application reads it. */
export interface Order {
  type: 'SOUS' | 'DISTRIBUTION' | 'ARB' | 'OST' | 'ECHLEG' | 'RACH_AE' | 'RACH_HE' | 'TRSF';
  /** Its case: a payment "VV", a bonus "INT", "RSP" or "PPV", a switch "LIBRE", a withdrawal "PARTIEL" … */
  by: string;
  /** Gross, without matching. Unless given: what it sells, else what it buys and its fees. */
  amount?: number;
  sells?: readonly Sale[];
  /** Net of fees. */
  buys?: readonly Line[];
  /** Gross: its levies become fees of the operation. */
  matching?: readonly Line[];
  /** Taken from the amount. Unless given, a bonus has its levies. */
  fees?: readonly Frais[];
  payments?: readonly Payment[];
  /** Lines show their share alone until they are carried out. */
  byShares?: boolean;
  /** "EN_COURS" is a form to answer, or a payment by card to make. */
  statut?: 'EN_COURS' | 'FIN_SAISIE' | 'VALIDE' | 'CPTA' | 'ANNULE';
  /** The last day to answer: this makes it a form. */
  deadline?: Day;
  /** What a maturity offers. Unless given: to be collected, or left available. */
  options?: MaturityOptions;
  /** What all the days that a form offers are worth, where the company has said it. */
  daysValue?: number;
  /** The company pays out its bonus itself. */
  paidByCompany?: boolean;
  /** Carried out before the whole is booked: the sales, or all lines. */
  executed?: 'sales' | 'all';
  /** Unless given: the company of its first plan, else the main employer. */
  company?: CompanyId;
  /** The reference of its service request. */
  request?: string;
  /** Laid over the record, and over its collective operation. */
  more?: Partial<Operation>;
  collective?: Partial<OperationCollective>;
  /** What its journey has to undo, or to finish. */
  onCancel?: () => void;
  onBook?: () => void;
  /** Its card is paid. */
  onPay?: () => void;
}

export interface MaturityOptions {
  /** Without an answer it is paid out, or left available. Only the second lets the saver leave it so. */
  byDefault: 'REMB' | 'MAINT_DISPO';
  collect?: boolean;
  /** Lines without an amount. */
  targets?: readonly Line[];
}

export interface Line {
  part: SubPlan;
  fund: FundId;
  amount: number;
  /** Unless given: the amount at the fund's price. */
  units?: number;
  /** In percent of its side. */
  share?: number;
  /** A maturity's money that is locked again, instead of switched. */
  relocked?: boolean;
  /** A maturity's money that is left available in its fund. */
  stays?: boolean;
  more?: Partial<InstructionOperation>;
}

export interface Sale extends Line {
  /** Which maturities may go, the earliest first. Unless given: the available ones for "RACH_AE" and a maturity, else any. */
  from?: 'available' | 'locked' | 'any';
  /** Among those, only the maturities of these days. */
  on?: readonly Day[];
  threshold?: Threshold;
}

/** The sale waits until an instrument's price crosses a value. */
export interface Threshold {
  direction: 'PLANCHER' | 'PLAFOND';
  value: number;
  /** Unless given: the fund that is sold, and six months. */
  instrument?: string;
  until?: Day;
  reached?: boolean;
}

export interface Payment {
  type: 'PRELEV' | 'CHQIN' | 'CBQIN' | 'VIROUT' | 'CHQOUT' | 'VIRADMC' | 'ENTPAY';
  /** Unless given: the gross amount for money that comes in; what nothing else takes for money that goes out. */
  amount?: number;
  /** Unless given: "EMIS" once booked, "EN_COURS" before. */
  statut?: 'EN_COURS' | 'EMIS' | 'CREANCE';
  /** Unless given: the saver's account for transfers, or for debits. */
  iban?: string;
  more?: Partial<Reglement>;
}

/** An operation that a saver has when a run starts; booked unless it says otherwise. */
export interface Seed extends Order {
  daysAgo: number;
  at?: string;
  id?: string;
  /** Its event's identifier, "EV-" and its own unless given; null for none. */
  event?: string | null;
  /** Its request waits for the saver's proofs. */
  proofs?: 'missing' | 'refused';
  /** False: what it sells stays free although it is in progress. */
  holdsBack?: boolean;
}

export const line = (part: SubPlan, fund: FundId, amount: number, more: Partial<Sale> = {}): Sale => ({
  part,
  fund,
  amount,
  ...more,
});

export const fee = (nomProduit: string, montantTTC: number): Frais => ({
  nomProduit,
  type: 'FRAIS',
  montantTTC,
});
export const tax = (nomProduit: string, montantTTC: number): Frais => ({
  nomProduit,
  type: 'TAXES',
  montantTTC,
});

/** What 9.7 % of levies leave of a bonus or of matching. */
export const netOfLevies = (gross: number) => cents(gross * (1 - 0.097));

/** Those levies: 9.2 % of CSG, and the rest as CRDS. */
export function levies(...gross: number[]): Frais[] {
  const csg = total(gross.map(amount => cents(amount * 0.092)));
  const all = total(gross.map(amount => amount - netOfLevies(amount)));
  return [tax('CSG', csg), tax('CRDS', cents(all - csg))].filter(({ montantTTC }) => montantTTC > 0);
}

export const isBonus = ({ type, by }: Order) => type === 'SOUS' && ['INT', 'RSP', 'PPV'].includes(by);
export const isLeaveDays = ({ by }: Order) => by === 'VVENT';
export const isWithdrawal = ({ type }: Order) => type === 'RACH_AE' || type === 'RACH_HE';
/** The insurer sells units to pay itself. */
export const isManagementFee = ({ by }: Order) => by.startsWith('FR_ENC');
export const goesOut = ({ type }: Payment) => !['PRELEV', 'CHQIN', 'CBQIN'].includes(type);
export const sumOf = (lines: readonly { amount: number }[] = []) => total(lines.map(({ amount }) => amount));

import type {
  Abonnement,
  Alerte,
  DemandeTransfertEntrant,
  Dette,
  Device,
  Individu,
  IndividuProfil,
  IndividuUser,
  ModeTarificationWexIl,
  Periodicite,
  RachatProgramme,
} from '@zuv/models';
import type { Day } from '@zuv/utils/days';
import type { AccountEvent } from '../events';
import type { Blockage, Position } from '../holdings';
import type { Migrated } from '../migrated';
import type { Line, Seed } from '../orders';
import type { Employer, Saver } from '../saver';

export interface SeededRequest {
  id?: string;
  changes: Record<string, object>;
  statut?: string;
  flagUpload?: boolean;
  /** Code of its legal basis, where that is not the usual one of its kind. */
  basis?: string;
  /** With "ATT_PJ": the code of the one document that was refused. Without it, all were. */
  refused?: string;
}

/** What sets one saver apart; the rest is the same for everybody. */
export interface Person {
  login: string;
  civilite: 'M' | 'MME';
  prenom: string;
  nom: string;
  /** What a developer finds with this saver. */
  about: string;
  /** Main employer first. */
  employers?: readonly Employer[];
  signIn?: Partial<Pick<Saver, 'failures' | 'secondFactor'>> & Partial<Saver['signIn']>;
  individu?: Partial<Individu>;
  profil?: Partial<IndividuProfil>;
  user?: Partial<IndividuUser>;
  /** The answers to him leave out what may be absent, and have codes that nobody here has named. */
  isTerse?: true;
  /** How often he has signed in before; without it, 12 times. */
  visits?: number;
  subscriptions?: readonly Abonnement[];
  /** They ended yesterday. */
  endedSubscriptions?: readonly Abonnement[];
  /** Products that he has consented to. */
  consents?: readonly string[];
  /** Has never trusted a device. */
  withoutPhone?: boolean;
  /** Beside his trusted phone: what sets each apart from it. */
  devices?: readonly Partial<Device>[];
  /** Without it: a transfer account, and a debit account with its mandate. "unsigned": the same without mandate. */
  accounts?: 'none' | 'transfer' | 'unsigned';
  /** What waits for the back office, by kind: `{ changes: { ibanVirement: { iban, codeBic } }, statut: 'ATT_PJ' }`. */
  requests?: readonly SeededRequest[];
  /** What he has asked to bring in from elsewhere. */
  transfers?: (today: Day) => DemandeTransfertEntrant[];
  /** What he holds when a run starts; without it, `EVERYDAY`. */
  holdings?: readonly Position[];
  /** Units that can be neither switched nor withdrawn. */
  blockages?: readonly Blockage[];
  /** By sub-plan of a contract: its management can't be changed ("N"), or not during its transfer ("T"). */
  closedParts?: Readonly<Record<string, 'N' | 'T'>>;
  /** His history; his holdings already count what is booked in it. */
  operations?: (today: Day) => Seed[];
  debts?: (today: Day) => Dette[];
  /** His scheduled withdrawals. */
  schedules?: (today: Day) => RachatProgramme[];
  scheduledPayments?: readonly { frequency: Periodicite; lines: readonly Line[] }[];
  /** What he may pay in each year, when that is little. */
  mayPayIn?: number;
  /** What else happened on his account. */
  events?: (today: Day) => AccountEvent[];
  /** Operations of his contracts from before they were taken over, newest first. */
  migrated?: readonly Migrated[];
  /** By sub-plan: the price of the managed allocation, in euros or as a mode. Without one it is free. */
  allocationPrices?: Readonly<Record<string, number | `${ModeTarificationWexIl}`>>;
  /** His subscription to it: for a main residence in five years, taken 14 months ago. */
  subscription?: { part: string; profile: string; performance: number };
  /** What his screens tell him. */
  alerts?: (today: Day) => Alerte[];
  /** What he has to acknowledge before he goes on. */
  notices?: (today: Day) => Alerte[];
}

export const person = (
  login: string,
  civilite: Person['civilite'],
  prenom: string,
  nom: string,
  about: string,
  more: Partial<Person> = {},
): Person => ({ login, civilite, prenom, nom, about, ...more });

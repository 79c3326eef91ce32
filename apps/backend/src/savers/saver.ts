import type { Device, Individu } from '@zuv/models';
import type { Edition } from '../run/editions';
import type { CompanyId } from './plans';

export interface Employer {
  company: CompanyId;
  /** Without it: "COMMUN". */
  subStatus?: string;
  status: 'PRESENT' | 'SORTI' | 'RETRAITE';
  /** He may pay in there only some months from now. */
  monthsToAccess?: number;
  expatriate?: boolean;
}

export const worksAt = (employers: readonly Employer[], company: CompanyId) =>
  employers.some(one => one.company === company && one.status === 'PRESENT');

/** What the data of a saver is made for. */
export interface World {
  /** "yyyy-MM-dd", a French day. */
  today: string;
  edition: Edition;
  /** The password that every saver starts with. */
  password: string;
  /** Of the application, without a slash at its end. */
  address: string;
}

/** One saver, as the back end knows him. What a request changes is changed here, in place. */
export interface Saver {
  /** His record, as the application reads it. */
  individu: Individu;
  password: string;
  /** Wrong passwords since the last good one; at 3 he is locked out until he renews it. */
  failures: number;
  /** Wrong codes since the last complete sign-in. */
  wrongCodes: number;
  /** How often the password was renewed; a reset link serves for one of them. */
  passwordChanges: number;
  signIn: SignIn;
  /** His confirmed address and number. Codes and links go there and nowhere else. */
  reachedAt: { email: string | null; mobile: string | null };
  /** The answers to him leave out what may be absent. */
  isTerse: boolean;
  /** How his operations are confirmed. */
  secondFactor: 'sms' | 'password';
  /** Social-security number, asked when the identifier is lost. */
  insee: string;
  /** Main employer first. */
  employers: readonly Employer[];
  devices: Device[];
  /** What was sent to him, newest first. */
  messages: SentMessage[];
}

export interface SignIn {
  /**
   * What follows a good password: nothing, a code (428), or an event confirmed by text message or by
   * password (429). A phone with push approval comes before all of them.
   */
  then: 'nothing' | 'code' | 'sms' | 'password';
  /** Has to change his password once signed in. */
  mustSecure: boolean;
}

export interface SentMessage {
  canal: 'SMS' | 'MAIL' | 'COURRIER';
  to: string;
  texte: string;
  code?: string;
  lien?: string;
  date: string;
}

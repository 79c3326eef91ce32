import { EVERYDAY, type Position } from '../holdings';
import { ANSWERED } from './answered';
import { BANK_DETAILS } from './bank-details';
import { BONUS } from './bonus';
import { CONTRACTS } from './contracts';
import { FIRST } from './first';
import { FIRST_SIGN_IN } from './first-sign-in';
import { HELP } from './help';
import { JOURNAL } from './journal';
import { MANAGED_ALLOCATION } from './managed-allocation';
import { NEWCOMER } from './newcomer';
import { PAYMENTS } from './payments';
import type { Person } from './person';
import { PROFILE } from './profile';
import { REQUESTS } from './requests';
import { RETIREMENT_TOOLS } from './retirement';
import { SWITCH } from './switch';
import { WITHDRAWAL } from './withdrawal';

/** Each area has a block of logins, in a file of its own. */
const BLOCKS: readonly (readonly Person[])[] = [
  FIRST, // 10000001 to 10000015, 10000017
  NEWCOMER, // 10000016
  BANK_DETAILS, // 10000020 to 10000022, 10000024
  ANSWERED, // 10000023
  JOURNAL, // 10000025 to 10000029
  PAYMENTS, // 10000030 to 10000038
  SWITCH, // 10000040 to 10000044
  CONTRACTS, // 10000045 to 10000049
  WITHDRAWAL, // 10000050 to 10000059
  PROFILE, // 10000060 to 10000066
  FIRST_SIGN_IN, // 10000067 to 10000069
  BONUS, // 10000070 to 10000075
  REQUESTS, // 10000076 to 10000079
  MANAGED_ALLOCATION, // 10000080 to 10000084
  RETIREMENT_TOOLS, // 10000085 to 10000089
  HELP, // 10000090 to 10000093
];

export const PEOPLE = BLOCKS.flat().sort((a, b) => a.login.localeCompare(b.login));

export const personOf = (login: string) => PEOPLE.find(person => person.login === login);

/** What a saver holds when a run starts. */
export const holdingsOf = (login: string): readonly Position[] => personOf(login)?.holdings ?? EVERYDAY;

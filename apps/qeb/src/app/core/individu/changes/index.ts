import { BANK_ACCOUNTS } from './bank-accounts';
import { CONSENTS } from './consents';
import { CONTACTS } from './contacts';
import { HOLDINGS } from './holdings';
import { IDENTITY } from './identity';
import { UPLOADS } from './uploads';

/** Everything that can be asked of the saver's slice beside his record. */
export const CHANGES = [...CONTACTS, ...IDENTITY, ...BANK_ACCOUNTS, ...UPLOADS, ...CONSENTS, ...HOLDINGS];

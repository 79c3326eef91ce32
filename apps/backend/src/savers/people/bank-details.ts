/*
 * Holds savers whose bank accounts, address or devices are not in the usual state. The accounts
 * and devices they are built from are exported, so that other modules can reuse them. A requested
 * change carries an account made by `otherAccount`, under the key of the account it would replace.
 */
import { iban } from '../iban';
import { type Person, person } from './person';

/** An account that a saver has asked to change to. */
export const otherAccount = (number: number) => ({ iban: iban(number), codeBic: 'XIQBFRPPXXX' });

/**
 * Says nothing about trust: the entries that spread it add `terminalDeConfiance` themselves, as
 * false or as null, which are two different states.
 */
export const BROWSER = {
  platform: 'web',
  osVersion: null,
  navigateur: 'Firefox',
  navigateurVersion: '140',
  nomDuTerminal: null,
  isNotificationActive: false,
};

/**
 * Blocked and untrusted are two separate flags, and both are set here.
 */
export const BANNED_PHONE = {
  platform: 'ios',
  osVersion: '17',
  nomDuTerminal: 'Ancien téléphone',
  terminalDeConfiance: false,
  terminalBloque: true,
  isNotificationActive: false,
};

/**
 * Both requests have the status "ATT_PJ" and differ in their key: `ibanVirement` is the account
 * for transfers, `ibanPrelevement` the one for debits.
 */
export const BANK_DETAILS: readonly Person[] = [
  person('10000020', 'M', 'Basile', 'CORMIER', 'no bank account, no postal address', {
    accounts: 'none',
    individu: { idAdressePrincipale: null, adressePrincipaleDto: null },
  }),
  person('10000021', 'MME', 'Maëlle', 'DUVAL', 'a transfer account only', { accounts: 'transfer' }),
  person(
    '10000022',
    'M',
    'Tristan',
    'ÉVRARD',
    'a debit account without mandate, a refused proof of an account',
    {
      accounts: 'unsigned',
      requests: [{ changes: { ibanVirement: otherAccount(220_003) }, statut: 'ATT_PJ' }],
    },
  ),
  person(
    '10000024',
    'MME',
    'Oriane',
    'GUILLOU',
    'devices in every state, a refused proof of a debit account',
    {
      devices: [
        BANNED_PHONE,
        { ...BROWSER, terminalDeConfiance: false },
        { ...BROWSER, navigateur: 'Chrome', navigateurVersion: '138', terminalDeConfiance: null },
      ],
      requests: [{ changes: { ibanPrelevement: otherAccount(240_003) }, statut: 'ATT_PJ' }],
    },
  ),
];

import { DocumentFiscal } from '@zuv/models';
import { type Day, earlier } from '@zuv/utils/days';
import { moment } from './calendar';

/** Something that happened on the account besides its operations. */
export interface AccountEvent {
  id?: string;
  /** "TECHNIQUE" is kept beside the journal, not shown in it. */
  category: 'OPERATION' | 'NOTIFICATION' | 'MISE_A_JOUR' | 'TECHNIQUE' | `DOC_${string}`;
  /** Its text is `ui.page.journal.listop.` and this code, in the texts of the journal. */
  code: string;
  date: string;
  /** A document to read, with its title. */
  document?: { id: string; title: string; statement?: string };
  /** A scheduled payment or withdrawal that it tells of. */
  scheduled?: { id: string; nature: 'VVP' | 'RACHAT_PROG' };
  /** Values for its text. */
  data?: Record<string, unknown>;
}

/** Requests that move no money yet. */
export const TRANSFER_ASKED = { category: 'OPERATION', code: 'EVT-IND-TRSF-DEMANDE' } as const;
export const ANNUITY_ASKED = { category: 'OPERATION', code: 'EVT-IND-RENTE-DEMANDE' } as const;
export const RELEASE_ASKED = { category: 'OPERATION', code: 'EVT-IND-RACH_HE-EN-COURS' } as const;

const CODES = {
  connection: 'EVT-IND-CONNEXION-TERMINAL',
  phone: 'EVT-IND-MAJ-TEL-PORTABLE',
  address: 'EVT-IND-MAJ-ADRESSE',
  rules: 'EVT-DOC-REGLEMENT',
  statement: 'EVT-EDITIQUE-ARCHIVE-DOCINT_RDC',
};

export function eventsOfCamille(today: Day): AccountEvent[] {
  const daysAgo = (days: number) => moment(earlier(today, { days }), '18:00');
  return [
    { category: 'NOTIFICATION', code: CODES.connection, date: daysAgo(1) },
    { category: 'MISE_A_JOUR', code: CODES.phone, date: daysAgo(1) },
    { category: 'NOTIFICATION', code: CODES.connection, date: daysAgo(100) },
    {
      category: 'DOC_REGLEMENTAIRES',
      code: CODES.rules,
      date: daysAgo(200),
      document: { id: 'RU-1', title: 'Règlement du plan d’épargne groupe' },
    },
    { category: 'MISE_A_JOUR', code: CODES.address, date: daysAgo(300) },
    ...[0, 1, 2].flatMap((year): AccountEvent[] => [
      {
        category: 'DOC_RDC',
        code: CODES.statement,
        date: daysAgo(40 + 365 * year),
        document: { id: `RU-1${year}`, title: 'Relevé annuel de vos avoirs', statement: 'RDC' },
      },
      {
        category: 'DOC_FISC',
        code: DocumentFiscal.IFU,
        date: daysAgo(45 + 365 * year),
        document: { id: `RU-2${year}`, title: 'Imprimé fiscal unique', statement: 'IFU' },
      },
    ]),
  ];
}

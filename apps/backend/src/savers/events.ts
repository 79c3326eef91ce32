import { type Day, earlier, moment } from './calendar';

/** Something that happened on the account besides its operations. */
export interface AccountEvent {
  category: 'NOTIFICATION' | 'MISE_A_JOUR' | 'DOC_RDC' | 'DOC_FISC' | 'DOC_REGLEMENTAIRES';
  code: string;
  date: string;
  /** A document to read, with its title. */
  document?: { id: string; title: string; statement?: string };
}

const CODES = {
  connection: 'EVT-IND-CONNEXION-TERMINAL',
  phone: 'EVT-IND-MAJ-TEL-PORTABLE',
  address: 'EVT-IND-MAJ-ADRESSE',
  rules: 'EVT-DOC-REGLEMENT',
  statement: 'EVT-EDITIQUE-ARCHIVE-DOCINT_RDC',
  tax: 'EVT-EDITIQUE-ARCHIVE-DOCINT_IFU',
};

export function accountEventsOf(login: string, today: Day): AccountEvent[] {
  if (login !== '10000001') return [];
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
        code: CODES.tax,
        date: daysAgo(45 + 365 * year),
        document: { id: `RU-2${year}`, title: 'Imprimé fiscal unique', statement: 'IFU' },
      },
    ]),
  ];
}

/*
 * Makes up the headers of a saver's secure mailbox and the news for everybody from fixed French
 * texts. Dates are counted back from the day passed in, so the contents keep the same age whenever
 * they are asked for. A subject's position in its list decides the identifier, date, read state
 * and attachments of its header, while each piece of news states its own age.
 */
import type { EnteteMessage } from '@zuv/models';
import { type Day, earlier, moment } from './calendar';

/**
 * Order matters: the first subject is dated 2 days back, the second 26 and the twelfth 266.
 * Indexes 3, 7 and 11 get an attachment, so a subject inserted higher up shifts it to other
 * messages.
 */
const RECEIVED = [
  'Votre demande de justificatif',
  'Votre changement d’adresse',
  'Réponse à votre question sur l’abondement',
  'Votre relevé annuel',
  'Votre retrait anticipé',
  'Pièce à compléter',
  'Votre transfert de congés',
  'Votre changement de compte bancaire',
  'Réponse à votre question sur les fonds',
  'Votre versement programmé',
  'Votre attestation fiscale',
  'Bienvenue dans votre messagerie',
];
const SENT = ['Question sur l’abondement', 'Question sur les fonds'];

/** Headers of the secure mailbox, newest first; the newest of the received ones is unread. */
export function mailboxOf(login: string, today: Day) {
  const headers = (box: string, subjects: readonly string[]): EnteteMessage[] =>
    subjects.map((subject, index) => ({
      activityid: `${box}-${index + 1}`,
      boite: 'K9RW',
      subject,
      createdate: moment(earlier(today, { days: 2 + 24 * index }), '10:15'),
      isRead: box === 'S' || index > 0,
      numattachments: index % 4 === 3 ? 1 : 0,
    }));
  // Any other login gets two empty lists.
  const writes = login === '10000001';
  return { received: headers('R', writes ? RECEIVED : []), sent: headers('S', writes ? SENT : []) };
}

interface News {
  id: string;
  daysAgo: number;
  titre: string;
  content: string;
  attachments: { id: string; name: string; url: string }[];
}

/**
 * Kept newest first by hand, as newsOn does not sort.
 */
const NEWS: readonly News[] = [
  {
    id: 'N-3',
    daysAgo: 12,
    titre: 'Les relevés annuels sont arrivés',
    content: '<p>Votre relevé de l’année passée vous attend dans vos documents.</p>',
    attachments: [{ id: 'P-1', name: 'Lire son relevé.pdf', url: '' }],
  },
  {
    id: 'N-2',
    daysAgo: 60,
    titre: 'Un nouveau cas de retrait anticipé',
    content: '<p>La rénovation énergétique de la résidence principale permet de retirer plus tôt.</p>',
    attachments: [],
  },
  {
    id: 'N-1',
    daysAgo: 200,
    titre: 'Votre espace change d’allure',
    content: '<p>Tous vos plans se lisent désormais sur une page.</p>',
    attachments: [],
  },
];

/** What the account keeper tells everybody. */
export function newsOn(today: Day) {
  // Takes daysAgo out of the entry, so that the result carries only the date worked out from it.
  return NEWS.map(({ daysAgo, ...one }) => ({
    ...one,
    date: moment(earlier(today, { days: daysAgo }), '09:00'),
  }));
}

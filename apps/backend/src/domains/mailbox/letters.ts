/*
 * Builds the mailbox of each saver from short seeds, and the letters that savers write themselves.
 * A seed first becomes a letter from the saver to his advisers; for the received list, a second
 * step turns it round into an answer. Dates are counted back from the run's day, so the letters
 * keep the same age whenever the run takes place. The resulting lists and letters are shared and
 * changeable: the message routes mark them read, add to them and remove from them.
 */
import type { CategorieMessage, MessageSmb, PieceMessage } from '@zuv/models';
import { type Day, earlier } from '@zuv/utils/days';
import { ofSaver } from '../../run/memory';
import { moment } from '../../savers/calendar';
import type { Saver } from '../../savers/saver';

/**
 * The attachments are held as a list here; their number is worked out from it when a letter is
 * sent out, so the two can't disagree.
 */
export interface Letter extends Omit<MessageSmb, 'numattachments'> {
  pieces: PieceMessage[];
}

interface Seed {
  subject: string;
  text: string;
  /**
   * Without it, the age follows from the place in the list.
   */
  daysAgo?: number;
  isUnread?: boolean;
  files?: string[];
}

const BOX = 'K9RW';
const ADVISERS = 'service-client@epargne.example';

const category = (categoryId: number, code: string, ...subjects: string[]): CategorieMessage => ({
  categoryId,
  category: code,
  subjects: subjects.map(subject => ({ subject })),
});

export const CATEGORIES = [
  category(1, 'versement', 'faire_versement', 'abondement'),
  category(2, 'retrait', 'suivi_retrait', 'cas_deblocage'),
  category(3, 'placements', 'changer_fonds', 'gestion_pilotee'),
  category(4, 'compte', 'coordonnees', 'documents', 'reclamation'),
];

/**
 * The order matters: the place of a seed gives its identifier and, having no `daysAgo`, its age.
 * The first is 2 days old, the second 26, the third 50, and the twelfth 266.
 */
const RECEIVED: readonly Seed[] = [
  {
    subject: 'Votre demande de justificatif',
    text: 'Vous nous avez demandé un justificatif de votre épargne. Vous le trouverez ci-joint.\n\nS’il vous faut un autre document, répondez simplement à ce message.',
    files: ['Justificatif d’épargne.pdf'],
  },
  { subject: 'Votre changement d’adresse', text: 'Votre nouvelle adresse est enregistrée.' },
  {
    subject: 'Réponse à votre question sur l’abondement',
    text: 'L’abondement s’ajoute à votre versement le jour où celui-ci est placé.',
  },
  { subject: 'Votre relevé annuel', text: 'Voici le double de votre relevé.', files: ['Relevé annuel.pdf'] },
  { subject: 'Votre retrait anticipé', text: 'Votre dossier est accepté. Le virement part cette semaine.' },
  { subject: 'Pièce à compléter', text: 'Il manque la seconde page de votre justificatif.' },
  {
    subject: 'Votre transfert de congés',
    text: 'Vos jours de congé ont été placés sur votre plan de retraite.',
  },
  {
    subject: 'Votre changement de compte bancaire',
    text: 'Votre nouveau compte est validé. Voici votre mandat.',
    files: ['Mandat de prélèvement.pdf'],
  },
  {
    subject: 'Réponse à votre question sur les fonds',
    text: 'Vous pouvez changer de fonds à tout moment, sans toucher aux dates de disponibilité.',
  },
  { subject: 'Votre versement programmé', text: 'Le premier prélèvement aura lieu le mois prochain.' },
  { subject: 'Votre attestation fiscale', text: 'Elle se trouve dans votre historique.' },
  {
    subject: 'Bienvenue dans votre messagerie',
    text: 'Écrivez-nous ici : nos échanges restent confidentiels.',
  },
];

/**
 * Each question is dated two days before its answer in the received list: 52 days against 50 for
 * the third seed there, 196 against 194 for the ninth. Moving those seeds means changing these
 * ages too.
 */
const SENT: readonly Seed[] = [
  {
    subject: 'Question sur l’abondement',
    text: 'Quand l’abondement arrive-t-il sur mon plan ?',
    daysAgo: 52,
  },
  { subject: 'Question sur les fonds', text: 'Puis-je changer de fonds avant cinq ans ?', daysAgo: 196 },
];

/**
 * Copies the seeds with the first one unread, so that one list serves boxes with and without
 * unread messages.
 */
const ONE_UNREAD = RECEIVED.map((seed, place) => ({ ...seed, isUnread: place === 0 }));

/** Three pages, with both sides of the time to answer, and a message that tries to run in the page. */
const CROWDED: readonly Seed[] = [
  {
    subject: 'Confirmez vos informations',
    text: 'Ce message porte du code, et un lien vers <a href="https://ailleurs.example">un autre site</a>.<script>document.title = "piégé"</script><img alt="" src="data:," onerror="document.title = \'piégé\'"><form action="https://piege.example"><input name="password" type="password"><button>Valider</button></form>',
    daysAgo: 3,
    isUnread: true,
  },
  {
    subject: 'Les documents de votre transfert',
    text: 'Voici les deux documents de votre transfert.<BR>Dites-nous s’il en manque un.',
    files: ['Avis de transfert.pdf', 'Détail des fonds.pdf'],
    daysAgo: 19,
    isUnread: true,
  },
  { subject: 'Votre demande est close', text: 'Nous restons à votre écoute.', daysAgo: 21, isUnread: true },
  ...RECEIVED.slice(1),
  ...RECEIVED.slice(1),
];

/**
 * Keyed by login. A saver who isn't listed gets two empty lists, and a box without `sent` gets an
 * empty sent list.
 */
const BOXES: Record<string, { received: readonly Seed[]; sent?: readonly Seed[] }> = {
  10000001: { received: ONE_UNREAD, sent: SENT },
  10000090: { received: CROWDED },
  10000093: { received: ONE_UNREAD.slice(0, 1) },
};

/** What a saver writes to his advisers. */
export function letterFrom(
  { individu }: Saver,
  letter: Pick<Letter, 'activityid' | 'subject' | 'htmlcontent' | 'createdate'>,
): Letter {
  // The sender, the read mark and the empty list of pieces come after the spread, so they hold
  // whatever the caller passes. A letter one writes oneself counts as read.
  return {
    ...letter,
    boite: BOX,
    isRead: true,
    fromemailaddress: `${individu.login}@messagerie.example`,
    toemailaddress: ADVISERS,
    pieces: [],
  };
}

/**
 * Identifiers hold the list's prefix, the login and the place counted from 1, as in R-10000001-1.
 * Seeds repeated in a list therefore still get distinct identifiers.
 */
function seeded(saver: Saver, today: Day, prefix: string, seed: Seed, place: number): Letter {
  // `+` binds tighter than `??`, so a given `daysAgo` is taken as it is and the whole sum is the
  // fallback.
  return letterFrom(saver, {
    activityid: `${prefix}-${saver.individu.login}-${place + 1}`,
    subject: seed.subject,
    htmlcontent: `Bonjour,\n\n${seed.text}\n\nBien cordialement,`,
    createdate: moment(earlier(today, { days: seed.daysAgo ?? 2 + 24 * place }), '10:15'),
  });
}

/**
 * Turns a seeded letter into one from the advisers. The saver's address is read from the sender of
 * the original, so this must receive a letter that `letterFrom` addressed. Piece identifiers
 * restart at PJ-1 in each letter, and are unique only within it.
 */
function answered(letter: Letter, { isUnread, files = [] }: Seed): Letter {
  return {
    ...letter,
    htmlcontent: `${letter.htmlcontent}\nLe service client`,
    isRead: !isUnread,
    fromemailaddress: ADVISERS,
    toemailaddress: letter.fromemailaddress,
    customAttribute: { equipe: 'SERVICE_CLIENT' },
    pieces: files.map((fileName, place) => ({ id: `PJ-${place + 1}`, fileName })),
  };
}

/** Newest first. */
export const mailboxOf = ofSaver(({ saver, run: { today } }) => {
  const { received = [], sent = [] } = BOXES[saver.individu.login] ?? {};
  return {
    received: received.map((seed, place) => answered(seeded(saver, today, 'R', seed, place), seed)),
    sent: sent.map((seed, place) => seeded(saver, today, 'S', seed, place)),
  };
});

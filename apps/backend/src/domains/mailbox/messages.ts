/*
 * Lets a saver read, write, answer and delete messages, and fetch their attachments. The routes
 * work on the lists that `mailboxOf` keeps for the saver, so a change made by one call shows in
 * the next. Reading and deleting also bring the unread alert into line, once the list has changed.
 */
import { randomUUID } from 'node:crypto';
import {
  CodeAlerte,
  DELAI_REPONSE_MAX,
  type EnteteMessage,
  MESSAGERIE_PATHS,
  PATHS,
  type ReponseMessage,
} from '@zuv/models';
import { earlier } from '@zuv/utils/days';
import { escapeHtml } from '@zuv/utils/fill-template';
import { pdf } from '../../files/pdf';
import { pageOf } from '../../http/paging';
import { found, Refusal } from '../../http/refusal';
import type { Routes, SaverCall } from '../../http/routes';
import { alertsFor } from '../../records/alerts';
import { moment } from '../../savers/calendar';
import { CATEGORIES, type Letter, letterFrom, mailboxOf } from './letters';

/** What the saver and his advisers write to each other. */
export function messages(routes: Routes): void {
  routes.get(PATHS.messagesRecus, call => headers(call, mailboxOf(call).received));
  routes.get(PATHS.messagesEnvoyes, call => headers(call, mailboxOf(call).sent));
  routes.get(PATHS.messagesNonLus, unreadCount);
  routes.get(MESSAGERIE_PATHS.categories, () => CATEGORIES);
  routes.post(MESSAGERIE_PATHS.messages, send);

  // The answer tells how the message was before this reading: the survey follows only the first one.
  routes.get(MESSAGERIE_PATHS.message, call => {
    const letter = letterOf(call, call.params.id);
    // The answer is a copy, so it must be made before the letter is marked; the mark set next
    // doesn't reach it.
    const answer = answerOf(letter);
    // An adviser in the saver's place leaves the message unread for him.
    if (!call.session.agentCloneur) letter.isRead = true;
    followAlert(call);
    return answer;
  });
  routes.delete(MESSAGERIE_PATHS.message, call => {
    call.needs('individuOperation.valider');
    const letter = letterOf(call, call.params.id);
    const box = mailboxOf(call);
    // The letter is in one of the two lists, and both are filtered by identity rather than asking
    // which. The new lists are put back into the kept box, or the next call would still find the
    // letter.
    box.received = box.received.filter(one => one !== letter);
    box.sent = box.sent.filter(one => one !== letter);
    followAlert(call);
  });

  routes.get(MESSAGERIE_PATHS.pieces, call => letterOf(call, call.params.id).pieces);
  routes.get(MESSAGERIE_PATHS.piece, call => {
    const { subject, pieces } = letterOf(call, call.params.id);
    const { fileName } = found(pieces.find(({ id }) => id === call.params.idPiece));
    // The extension is cut off the name, at its end only: "Relevé annuel.pdf" gives "Relevé
    // annuel".
    return pdf(fileName.replace(/\.pdf$/, ''), [`Pièce jointe au message « ${subject} ».`]);
  });
}

/**
 * Looks in the caller's own box alone, so the identifier of somebody else's message is answered as
 * not found.
 */
export function letterOf(call: SaverCall, id: string): Letter {
  const { received, sent } = mailboxOf(call);
  return found([...received, ...sent].find(({ activityid }) => activityid === id));
}

function send(call: SaverCall): ReponseMessage {
  call.needs('individuOperation.valider');
  const { body } = call;
  const content = body.text('content');
  // Trimming serves this test only; the text is stored with its blanks.
  if (!content.trim()) throw new Refusal(400, 'Votre message est vide.');
  const repliesTo = body.optional('activityId');
  // A reply is checked against the message it answers and needs no category; a new message must
  // name a known one.
  if (repliesTo) {
    checkReply(call, letterOf(call, repliesTo));
  } else if (!CATEGORIES.some(({ categoryId }) => categoryId === body.number('categoryId'))) {
    throw new Refusal(400, 'Ce thème est inconnu.');
  }
  // Markup typed by the saver is escaped before it becomes HTML content: "a < b" is stored as "a
  // &lt; b".
  const letter = letterFrom(call.saver, {
    activityid: `S-${randomUUID()}`,
    subject: body.text('subject'),
    htmlcontent: escapeHtml(content),
    createdate: moment(call.today, '12:00'),
  });
  // Added in front, because the lists run from newest to oldest.
  mailboxOf(call).sent.unshift(letter);
  return answerOf(letter);
}

function checkReply(call: SaverCall, letter: Letter): void {
  // Both sides are compared as they come, so the moment of a letter and a plain day must sort in
  // order of time.
  const isTooOld = letter.createdate < earlier(call.today, { days: DELAI_REPONSE_MAX });
  if (isTooOld || mailboxOf(call).sent.includes(letter)) {
    throw new Refusal(409, 'Ce message n’attend plus de réponse.');
  }
}

function headers({ query }: SaverCall, letters: readonly Letter[]) {
  const all = letters.map(({ activityid, boite, subject, createdate, isRead, pieces }): EnteteMessage => ({
    activityid,
    boite,
    subject,
    createdate,
    isRead,
    numattachments: pieces.length,
  }));
  return pageOf(all, query.number('page') ?? 1);
}

/**
 * Takes the pieces out of the letter and gives their number instead, in a new object. The list of
 * one is the form of the reply for reading and sending alike.
 */
function answerOf({ pieces, ...letter }: Letter): ReponseMessage {
  return [{ emaildata: { ...letter, numattachments: pieces.length } }];
}

function unreadCount(call: SaverCall): number {
  return mailboxOf(call).received.filter(({ isRead }) => !isRead).length;
}

/** The alert about unread messages goes with the last of them. */
function followAlert(call: SaverCall): void {
  const alerts = alertsFor(call);
  if (!unreadCount(call)) alerts.shown = alerts.shown.filter(({ code }) => code !== CodeAlerte.SMB_NON_LU);
}

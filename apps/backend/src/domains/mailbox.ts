/*
 * Serves page by page the headers of a saver's received and sent messages, the count of unread
 * ones, and the news. Both lists come from one mailbox built from the saver's login and the run's
 * day, while news is worked out from the day of the call. The last news date read is kept on the
 * saver's record.
 */
import { type Actualite, type DetailActualite, PATHS } from '@zuv/models';
import { ofSaver } from '../run/memory';
import { pageOf } from '../http/paging';
import { found, Refusal } from '../http/refusal';
import type { Routes } from '../http/routes';
import { mailboxOf, newsOn } from '../savers/mailbox';
import { siteOf } from '../savers/portfolio';

/** Headers of the secure mailbox, and news. */
export function mailbox(routes: Routes): void {
  routes.get(PATHS.messagesRecus, call => pageOf(messages(call).received, call.query.number('page') ?? 1));
  routes.get(PATHS.messagesEnvoyes, call => pageOf(messages(call).sent, call.query.number('page') ?? 1));
  // Counts over the whole received list, not over one page of it.
  routes.get(PATHS.messagesNonLus, call => messages(call).received.filter(({ isRead }) => !isRead).length);

  routes.get(PATHS.actualites, ({ today }) =>
    newsOn(today).map(({ id, date, titre }): Actualite => ({ id, type: 'groupe_news', date, titre })),
  );
  routes.get(PATHS.actualite, ({ params, today }): DetailActualite => {
    const { id, content, attachments } = found(newsOn(today).find(one => one.id === params.id));
    return { messageId: id, content, attachments };
  });
  routes.get(PATHS.actualitePiece, call => {
    const { id, idPiece } = call.params;
    const news = found(newsOn(call.today).find(one => one.id === id));
    // The piece itself isn't used: this lookup is there to refuse an unknown identifier before an
    // address is given.
    found(news.attachments.find(piece => piece.id === idPiece));
    return { attachment: [{ contentUrl: `${siteOf(call)}/public/resource/pdf/releve.pdf` }] };
  });
  routes.put(PATHS.derniereActualite, ({ saver, body }) => {
    const date = body.text('date');
    // A date that can't be parsed is refused before anything is stored; a valid one is kept as the
    // text that was sent.
    if (Number.isNaN(Date.parse(date))) throw new Refusal(400);
    saver.individu.dtDerNewsLue = date;
  });
}

const messages = ofSaver(({ saver, run }) => mailboxOf(saver.individu.login, run.today));

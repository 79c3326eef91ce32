/*
 * Serves the news that all savers share, its attachments and a guide that one item links to, and
 * records the last date a saver has read. The items are fixed, but their dates are counted back
 * from the day of the call. Lookups by identifier go through one function that refuses an unknown
 * item, so the handlers need no check of their own.
 */
import { type Actualite, type DetailActualite, MESSAGERIE_PATHS, PATHS } from '@zuv/models';
import { earlier } from '@zuv/utils/days';
import { pdf } from '../../files/pdf';
import { found, Refusal } from '../../http/refusal';
import type { Routes } from '../../http/routes';
import { seenBySaver } from '../../http/seen';
import { moment } from '../../savers/calendar';
import { siteOf } from '../../savers/portfolio';

/** What the account keeper tells everybody. */
export function news(routes: Routes): void {
  routes.get(PATHS.actualites, ({ today }) =>
    NEWS.map(({ id, daysAgo, titre }): Actualite => ({
      id,
      type: 'groupe_news',
      date: moment(earlier(today, { days: daysAgo }), '09:00'),
      titre,
    })),
  );
  routes.get(PATHS.actualite, ({ params }): DetailActualite => {
    const { id, content, attachments } = newsOf(params.id);
    return { messageId: id, content, attachments };
  });
  routes.get(PATHS.actualitePiece, call => {
    // Called for its refusal alone: an item without this piece ends the call here, and the result
    // is otherwise unused.
    found(newsOf(call.params.id).attachments.find(({ id }) => id === call.params.idPiece));
    return { attachment: [{ contentUrl: `${siteOf(call)}/public/resource/pdf/releve.pdf` }] };
  });
  routes.get(MESSAGERIE_PATHS.documentActualite, ({ params }) => {
    if (params.nom !== GUIDE) throw new Refusal(404);
    return pdf('Retirer pour une rénovation énergétique', [
      'Joignez à votre demande le devis signé, dans les six mois qui suivent sa date.',
    ]);
  });
  routes.put(
    PATHS.derniereActualite,
    seenBySaver(({ saver, body }) => {
      const date = body.text('date');
      // Checked before storing, so a text that isn't a date leaves the earlier value in place.
      if (Number.isNaN(Date.parse(date))) throw new Refusal(400);
      saver.individu.dtDerNewsLue = date;
    }),
  );
}

/**
 * Used both in the link inside an item and in the route that serves the document. It must stand
 * above `NEWS`, whose text is put together as soon as the module loads.
 */
const GUIDE = 'guide-renovation.pdf';

/**
 * Listed newest first, at 12, 60 and 200 days; the route keeps this order and doesn't sort.
 */
const NEWS = [
  {
    id: 'N-3',
    daysAgo: 12,
    titre: 'Les relevés annuels sont arrivés',
    content:
      '<p>Votre relevé de l’année passée vous attend dans votre historique, sous «\u00a0Documents\u00a0».</p>',
    attachments: [{ id: 'P-1', name: 'Lire son relevé.pdf', url: '' }],
  },
  {
    id: 'N-2',
    daysAgo: 60,
    titre: 'Un nouveau cas de retrait anticipé',
    content: `<p>La rénovation énergétique de la résidence principale permet de retirer plus tôt.</p><p>Lisez <a href="FS_SEIBEL:${GUIDE}">notre guide</a> et <a href="https://renovation.example/travaux">la liste des travaux admis</a>.</p>`,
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

const newsOf = (id: string) => found(NEWS.find(one => one.id === id));

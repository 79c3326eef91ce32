/*
 * Serves the saver's journal one page at a time and lets the client add technical entries to it.
 * Filtering comes before slicing, so pages count matching events only.
 */
import { type Evenement, GAMME_RELEVES, PATHS } from '@zuv/models';
import { addEvent, eventsFor } from '../records/journal';
import type { Routes, SaverCall } from '../http/routes';
import { seenBySaver } from '../http/seen';

const PAGE = 10;

/** What happened on the saver's account. */
export function events(routes: Routes): void {
  routes.get(PATHS.evenements, call => {
    // offset counts pages, not events: 2 starts at index 20 and stops before 30.
    const first = (call.query.number('offset') ?? 0) * PAGE;
    return {
      evenementsDto: eventsFor(call)
        .filter(matching(call))
        .slice(first, first + PAGE),
    };
  });
  routes.post(
    PATHS.evenementProduit,
    seenBySaver(call => {
      const details = call.body.all['listeBnEvtDetail'];
      addEvent(call, { category: 'TECHNIQUE', code: call.params.produit, data: { details } });
    }),
  );
}

function matching({ query }: SaverCall): (event: Evenement) => boolean {
  const categories = query.list('categoriePortail');
  const types = query.list('typeOp');
  const statements = query.list('gammes').includes(GAMME_RELEVES);
  // Days compare as text, so an empty start and 9999 leave the period open.
  const from = query.day('dtDebut') ?? '';
  const to = query.day('dtFin') ?? '9999';
  // TECHNIQUE events, such as those the POST route adds, show only when that category is asked
  // for.
  return ({ categoriePortail, detailEVT, entiteDeclenchement, creDate }) =>
    (categories.length ? categories.includes(categoriePortail) : categoriePortail !== 'TECHNIQUE') &&
    (!types.length || types.includes(detailEVT?.type ?? '')) &&
    (!statements || entiteDeclenchement === 'RELEVE_UNITAIRE') &&
    creDate.slice(0, 10) >= from &&
    creDate.slice(0, 10) <= to;
}

/*
 * Answers the knowledge-base routes from constant portals. Lists of references all come from list,
 * which keeps the stored order and stamps the portal's id; popular articles, search results and
 * siblings differ only in the test they pass to it.
 */
import { type Article, type ArticleReference, PATHS, type ThemeAide } from '@zuv/models';
import { pageOf } from '../../http/paging';
import { found } from '../../http/refusal';
import type { Routes } from '../../http/routes';
import { type Portal, PORTALS, type StoredArticle, type Topic } from './articles';

/** The knowledge base: questions that savers ask, sorted by subject. */
export function knowledge(routes: Routes): void {
  // Other languages have no portal yet.
  routes.get(PATHS.kbPortails, () => ({ 'fr-FR': PORTALS.map(({ id }) => id) }));
  routes.get(PATHS.kbPopulaires, ({ params, query }) =>
    popular(portalOf(params), query.optional('topicType') ?? ''),
  );
  // search yields all the matches and pageOf then cuts out one page, the first of ten by default.
  routes.get(PATHS.kbRecherche, ({ params, query }) =>
    pageOf(
      search(portalOf(params), query.text('texte')),
      query.number('page') ?? 1,
      query.number('taille') ?? 10,
    ),
  );
  routes.get(PATHS.kbThemes, ({ params }) => tree(portalOf(params).topics));
  routes.get(PATHS.kbThemeArticles, ({ params }) =>
    list(portalOf(params), ({ topic }) => topic === params.id),
  );
  routes.get(PATHS.kbArticle, ({ params }) => article(portalOf(params), params.id));
}

/**
 * found refuses an unknown portal, so the functions below receive a real one.
 */
const portalOf = ({ portail }: { portail: string }) => found(PORTALS.find(({ id }) => id === portail));

function list(
  portal: Portal,
  isListed: (entry: StoredArticle, place: number) => boolean,
): ArticleReference[] {
  return portal.articles.filter(isListed).map(({ id, name }) => ({ id, kbId: portal.id, name }));
}

/** The questions that the help of a screen shows; the general ones for a screen without its own. */
function popular(portal: Portal, topicType: string): ArticleReference[] {
  // The stored text is the prefix, not the request: K9RW_ARB covers every topic type that begins
  // with it.
  const own = list(portal, ({ screens }) => screens.some(start => topicType.startsWith(start)));
  return own.length ? own : list(portal, (_, place) => place < 5);
}

/** Articles that hold every word of the text, whatever its accents and capitals. */
function search(portal: Portal, text: string): ArticleReference[] {
  // filter removes the empty pieces that split leaves for blank text or outer spaces.
  const words = plain(text).split(/\s+/).filter(Boolean);
  return list(portal, ({ name, content }) => {
    // Tags become spaces so that the last word of one paragraph does not join the first of the
    // next.
    const all = plain(`${name} ${content.replace(/<[^>]*>/g, ' ')}`);
    // every is true for an empty list, so without the length test a blank text would match all
    // articles.
    return words.length > 0 && words.every(word => all.includes(word));
  });
}

function tree(topics: readonly Topic[]): ThemeAide[] {
  // The default empty list ends the recursion at a leaf.
  return topics.map(({ id, name, below = [] }) => ({ topic: { id, name }, topicTree: tree(below) }));
}

function article(portal: Portal, id: string): Article {
  const { name, topic, content, outside = [] } = found(portal.articles.find(one => one.id === id));
  const siblings = list(portal, one => one.topic === topic && one.id !== id);
  return { id, kbId: portal.id, name, content, related: { article: siblings, externalArticle: outside } };
}

function plain(text: string): string {
  // NFD splits É into E and a combining accent, the pattern drops the accent, and ÉPARGNE ends as
  // epargne.
  return text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();
}

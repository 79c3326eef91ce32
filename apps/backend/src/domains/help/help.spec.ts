/*
 * Checks the knowledge base through its HTTP routes: search with paging, then a walk from the
 * topic tree down to readable articles.
 */
import { describe, expect, it } from 'vitest';
import { visit } from '../../../testing/visit';

interface Topic {
  topic: { id: string };
  topicTree: Topic[];
}

describe('the knowledge base', () => {
  it('finds articles whatever their accents, a page at a time', async () => {
    const { get } = await visit();
    const { list, paginationInfo } = await get(
      '/api/kb/1001/recherche?texte=EPARGNE%20salariale&page=2&taille=1',
    );
    // Articles 2001 and 2007 hold both words, so with one per page the second page is 2007; count
    // is the total, not the page's length.
    expect(paginationInfo).toEqual({ pagesize: 1, count: 2 });
    expect(list).toEqual([{ id: '2007', kbId: '1001', name: 'Comment est imposée mon épargne\u00a0?' }]);
  });

  it('leads from every subject without others below to articles that can be read', async () => {
    const { get, ask } = await visit();
    // Collects the ids of leaves by recursion and leaves out the groups above them.
    const ends = (topics: Topic[]): string[] =>
      topics.flatMap(({ topic, topicTree }) => (topicTree.length ? ends(topicTree) : topic.id));
    for (const topic of ends(await get('/api/kb/1001/themes'))) {
      const [article] = await get(`/api/kb/1001/themes/${topic}/articles`);
      expect(await get(`/api/kb/1001/articles/${article.id}`)).toMatchObject({
        id: article.id,
        kbId: '1001',
      });
    }
    // 2001 belongs to portal 1001, so the other portal must refuse it.
    expect((await ask('GET', '/api/kb/1002/articles/2001')).status).toBe(404);
  });
});

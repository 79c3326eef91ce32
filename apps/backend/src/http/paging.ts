import type { Page } from '@zuv/models';

/** One page of a list, as the mailbox and the knowledge base give it; pages count from 1. */
export function pageOf<T>(items: readonly T[], page: number, pagesize = 10): Page<T> {
  const first = (Math.max(page, 1) - 1) * pagesize;
  return { list: items.slice(first, first + pagesize), paginationInfo: { pagesize, count: items.length } };
}

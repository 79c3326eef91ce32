import { linkedSignal, type ResourceRef, type Signal } from '@angular/core';
import type { Page } from '@zuv/models';

type PageInfo = Page<unknown>['paginationInfo'];

/** Kept while another page of the same `list` loads, so that the pager stays, and the focus with it. */
export function lastPageInfo(load: ResourceRef<Page<unknown> | undefined>, list: Signal<unknown>) {
  return linkedSignal<{ list: unknown; info?: PageInfo }, PageInfo | undefined>({
    source: () => ({ list: list(), info: load.hasValue() ? load.value().paginationInfo : undefined }),
    computation: ({ list, info }, last) =>
      info ?? (last && last.source.list === list ? last.value : undefined),
  });
}

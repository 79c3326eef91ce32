import { computed, signal } from '@angular/core';
import { EMPTY, expand, map, type Observable, reduce, Subscription, take, throwIfEmpty } from 'rxjs';
import { joinOperationMaps } from './day-map';
import type {
  DayMap,
  EvenementRow,
  EvenementsPage,
  OperationRow,
  OperationsDuJournal,
} from './journal.model';

/** Asks for one page. Its answer says how to ask for the next, as long as there is one. */
export type NextPage<Row> = () => Observable<{ days: DayMap<Row>; next: NextPage<Row> | null }>;

type Ask<T> = (page: number) => Observable<T>;

/** Events end with a page that arrives empty: one whose events are all hidden doesn't count as that. */
export function eventPages(ask: Ask<EvenementsPage>, page = 0): NextPage<EvenementRow> {
  return () =>
    ask(page).pipe(
      map(({ evenements, nbEvenements }) => ({
        days: evenements,
        next: nbEvenements ? eventPages(ask, page + 1) : null,
      })),
    );
}

/** Operations end when all are counted; `then` follows them, from its own first page. */
export function operationPages(
  ask: Ask<OperationsDuJournal>,
  then: NextPage<OperationRow> | null = null,
  { page, count } = { page: 0, count: 0 },
): NextPage<OperationRow> {
  return () =>
    ask(page).pipe(
      map(({ operationsIndividuelles: days, nbOperations, nbOperationsIndividuelles }) => {
        const hasMore = nbOperations > 0 && count + nbOperations < nbOperationsIndividuelles;
        return {
          days,
          next: hasMore ? operationPages(ask, then, { page: page + 1, count: count + nbOperations }) : then,
        };
      }),
    );
}

/** A list that grows page by page. Only the answer to its last request counts. */
export class PagedList<Row> {
  private first: NextPage<Row> | null = null;
  private request = Subscription.EMPTY;
  private readonly state = signal({ days: new Map() as DayMap<Row>, next: this.first, pages: 0 });

  readonly status = signal<'idle' | 'loading' | 'failed'>('idle');
  readonly days = computed(() => this.state().days);
  readonly pages = computed(() => this.state().pages);
  readonly hasMorePage = computed(() => !!this.state().next);

  /** Starts anew; with null it stays empty. */
  show(first: NextPage<Row> | null): void {
    this.request.unsubscribe();
    this.first = first;
    this.state.set({ days: new Map(), next: first, pages: 0 });
    this.status.set('idle');
    this.loadMore();
  }

  /** The next page; after a failure that is the same one again. */
  loadMore(): void {
    if (this.status() !== 'loading') this.load(this.state(), 1);
  }

  /** Reads again as many pages as it has, and keeps its rows until they have come. */
  refresh(): void {
    this.load({ days: new Map(), next: this.first, pages: 0 }, Math.max(this.pages(), 1));
  }

  private load(from: ReturnType<typeof this.state>, count: number): void {
    if (!from.next) return;
    this.request.unsubscribe();
    this.status.set('loading');
    // A read that a navigation cuts ends without an answer.
    const answer = (ask: NextPage<Row>) => ask().pipe(take(1), throwIfEmpty());
    this.request = answer(from.next)
      .pipe(
        expand(({ next }, index) => (next && index + 1 < count ? answer(next) : EMPTY)),
        reduce(
          (list, page) => ({
            days: joinOperationMaps(list.days, page.days),
            next: page.next,
            pages: list.pages + 1,
          }),
          from,
        ),
      )
      .subscribe({
        next: state => {
          this.state.set(state);
          this.status.set('idle');
        },
        error: () => {
          // The rows of a list that couldn't be read again are out of date.
          this.state.set(from);
          this.status.set('failed');
        },
      });
  }
}

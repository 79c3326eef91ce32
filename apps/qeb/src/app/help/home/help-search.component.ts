/*
 * Turns the text that the saver submits into a paged list of answers. doQuery() stores the trimmed
 * text, asked joins it with the chosen plans, and results loads whenever asked or page changes.
 * The facade writes what it finds to the store, so each load first waits for the search and then
 * reads the list and its page details from there.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  model,
  output,
  signal,
} from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import type { ArticleReference } from '@zuv/models';
import { forkJoin, switchMap, take } from 'rxjs';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { NothingComponent } from '../../shared/ui/nothing/nothing.component';
import { FilterTccComponent } from '../filter-tcc.component';
import type { FilterTcc } from '../help.model';
import { HELP_PROVIDER } from '../help.provider';
import { lastPageInfo } from '../pager/last-page-info';
import { PagerComponent } from '../pager/pager.component';
import { QuestionListComponent } from '../question-list.component';

/** Searches the knowledge base, and lists what it finds a page at a time. */
@Component({
  selector: 'app-help-search',
  imports: [
    FilterTccComponent,
    LoadedDirective,
    NothingComponent,
    PagerComponent,
    QuestionListComponent,
    SharedModule,
  ],
  templateUrl: './help-search.component.html',
  styles: `
    .search .box {
      padding-inline-start: var(--qeb-1);
      gap: 0;
    }
    .search input {
      padding-inline-end: var(--qeb-3);
    }
    /* The browser's own cross is blue. */
    .search input::-webkit-search-cancel-button {
      display: none;
    }
    h2 {
      padding-block: var(--qeb-4) var(--qeb-1);
    }
    @media (min-width: 960px) {
      form:has(app-filter-tcc) {
        grid-template-columns: auto 1fr;
      }
    }
  `,
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HelpSearchComponent {
  private readonly help = inject(HELP_PROVIDER);

  readonly displayFilter = input(false);
  /**
   * Shared with the parent both ways: a choice made here changes it there too.
   */
  readonly filterTcc = model.required<FilterTcc>();
  readonly showQuestion = output<ArticleReference>();

  private readonly query = signal('');
  /** Nothing for an empty text, which the knowledge base refuses. */
  protected readonly asked = computed(() =>
    this.query() ? { query: this.query(), filterTcc: this.filterTcc() } : undefined,
  );
  /**
   * Back to the first page whenever the question changes. On page 3, switching the plans from zuv
   * to ezq makes a new asked value, so the next load is for page 1 of the new list.
   */
  protected readonly page = linkedSignal({ source: this.asked, computation: () => 1 });

  protected readonly results = rxResource({
    // Undefined while there is no text, which keeps the resource idle. Turning a page changes only
    // page, so asked stays the same and the page isn't reset.
    params: () => this.asked() && { ...this.asked()!, page: this.page() },
    // The two reads come after the search has answered, else they could give the previous results.
    // forkJoin waits for both to complete, hence take(1) on each.
    stream: ({ params: { query, page, filterTcc } }) =>
      this.help.search(query, page, undefined, filterTcc).pipe(
        switchMap(() =>
          forkJoin({
            list: this.help.getSearchResult().pipe(take(1)),
            paginationInfo: this.help.getSearchPageInfo().pipe(take(1)),
          }),
        ),
      ),
  });
  protected readonly pageInfo = lastPageInfo(this.results, this.asked);

  constructor() {
    // Runs before any search of this component, as the results live in the store and can outlast
    // the page.
    this.help.initSearch();
  }

  protected doQuery(text: string): void {
    const query = text.trim();
    // Setting a signal to the value that it holds changes nothing, so the same text sent twice
    // needs an explicit reload. A different text loads by itself through asked.
    if (query === this.query()) this.results.reload();
    this.query.set(query);
  }
}

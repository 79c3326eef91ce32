/*
 * Shows the saver's journal as a list of events or a list of operations, loaded page by page. The
 * address makes the first choice once the saver's record is known, and the filter component makes
 * the later ones. Both ways end in `showEvents` or `showOperations`, which give one `PagedList`
 * its pages and call `show(null)` on the other. `filtreOp` decides which of the two `list`
 * returns, and a changed operation refreshes that one.
 */
import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { rxResource, takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Categorie, type Individu, type Operation, type ValeurListe } from '@zuv/models';
import { catchError, distinctUntilChanged, map, type Observable, of, startWith, switchMap, take } from 'rxjs';
import { APP_PROVIDER } from '../core/app/app.provider';
import {
  typeOIArbRequest,
  typeOIRachatRequest,
  typeOISousRSPNormal,
} from '../core/operation/operation.model';
import { OPERATIONS_PROVIDER } from '../core/operation/operations/operations.provider';
import { dialogOpener } from '../shared/dialog/dialog-opener';
import { operationOpener } from '../shared/operation-detail/operation-opener';
import { boModifier } from '../shared/operation/bo-modifier/bo-modifier';
import { SharedModule } from '../shared/shared.module';
import { NothingComponent } from '../shared/ui/nothing/nothing.component';
import { EndInViewDirective } from './end-in-view.directive';
import { JournalFiltreComponent } from './filtre/journal-filtre.component';
import {
  type EvenementRow,
  type EventFilter,
  MES_CHOIX,
  type OperationRow,
  type PlanKind,
} from './journal.model';
import { JOURNAL_PROVIDER } from './journal.provider';
import { JournalListesEvmtComponent } from './listes/journal-listes-evmt.component';
import { JournalListesOpComponent } from './listes/journal-listes-op.component';
import { eventPages, operationPages, PagedList } from './pages';

const IN_PROGRESS = [
  { typeOI: typeOIRachatRequest, statut: 'FIN_SAISIE,VALIDE,CPTA' },
  { typeOI: typeOIArbRequest, statut: 'FIN_SAISIE,VALIDE' },
  { typeOI: typeOISousRSPNormal, statut: 'FIN_SAISIE' },
].map(query => ({ ...query, limit: 100, offset: 0 }));

/** The saver's history: its filters, and either events or operations. */
@Component({
  selector: 'app-journal',
  imports: [
    EndInViewDirective,
    JournalFiltreComponent,
    JournalListesEvmtComponent,
    JournalListesOpComponent,
    NothingComponent,
    SharedModule,
  ],
  templateUrl: './journal.component.html',
  styles: '.next { height: 160px; } .end { height: 1px; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JournalComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly journal = inject(JOURNAL_PROVIDER);
  private readonly operations = inject(OPERATIONS_PROVIDER);
  private readonly location = inject(Location);
  private readonly destroyed = inject(DestroyRef);
  private readonly dialog = dialogOpener();
  /**
   * Only the first record counts, so a record loaded again restarts neither the preselection nor
   * the lists of types. It must stand above the fields that `types` makes, which read it while the
   * class is being initialised.
   */
  private readonly individu$ = this.app.getIndividu().pipe(take(1));
  private isReopening = false;

  protected readonly detail = operationOpener();

  /** Nothing can be listed without his record: this tells when it fails, and asks again. */
  protected readonly saver = rxResource({ stream: () => this.operations.getIndividu() });
  /** What the address asks for; absent until the saver is known. */
  protected readonly preselection = signal<{ filter: string | null; filtreOp: PlanKind } | undefined>(
    undefined,
  );
  protected readonly events = new PagedList<EvenementRow>();
  protected readonly listOp = new PagedList<OperationRow>();
  /** Whose operations are shown; null while events are. */
  protected readonly filtreOp = signal<PlanKind | null>(null);
  protected readonly list = computed(() => (this.filtreOp() ? this.listOp : this.events));
  /**
   * False only for events without a category: operations count as filtered even when all types are
   * shown.
   */
  protected readonly isFiltered = signal(false);

  // The page does without what can't be loaded of these.
  protected readonly listTypeOpZUV = this.types('estIndividuZUV', 'ASSU', () =>
    this.journal.getTypeOperationsZuv(),
  );
  protected readonly listTypeOpPER = this.types('estIndividuPER', 'ZUV', () =>
    this.journal.getTypeOperationsPer(),
  );
  /**
   * Asked once at the start and again after each change, and a newer question drops the answer
   * still awaited. The `catchError` has to stay inside `switchMap`: outside it, one failure would
   * end the stream and later changes would go unheard.
   */
  protected readonly opeEnCours = toSignal(
    this.operations.changed$.pipe(
      startWith(undefined),
      switchMap(() => this.operations.hasOperationEncours(IN_PROGRESS).pipe(catchError(() => of(undefined)))),
    ),
  );

  constructor() {
    this.journal.refreshAlertes([Categorie.Journal, Categorie.Slider]);
    this.journal.loadDemandesService();

    const query$ = inject(ActivatedRoute).queryParamMap;
    // The record comes first because `planKind` needs it. The comparison keeps the list from
    // loading again when only another parameter changes, such as `opeIndId`.
    this.individu$
      .pipe(
        switchMap(individu =>
          query$.pipe(
            map(query => ({
              filter: query.get('filter'),
              filtreOp: planKind(individu, query.get('filtreOp')),
            })),
          ),
        ),
        distinctUntilChanged((one, other) => one.filter === other.filter && one.filtreOp === other.filtreOp),
        takeUntilDestroyed(),
      )
      .subscribe(({ filter, filtreOp }) => {
        this.preselection.set({ filter, filtreOp });
        // "ARB" opens the operations of that type. MES_CHOIX or no filter at all opens the events.
        if (filter && filter !== MES_CHOIX) this.showOperations(filtreOp, filter);
        else this.showEvents({ categoriePortail: filter ?? undefined });
      });
    // A subscription of its own, so that an operation named in the address opens without waiting
    // for the record and isn't held back by the comparison above.
    query$.pipe(takeUntilDestroyed()).subscribe(query => {
      const id = query.get('opeIndId');
      if (id) this.detail.openById(id);
    });
    // `list()` is read when the change comes, so the list on show at that moment is refreshed.
    this.operations.changed$.pipe(takeUntilDestroyed()).subscribe(() => this.list().refresh());
    this.destroyed.onDestroy(() => this.list().show(null));
  }

  /**
   * `filtreOp` and `typeOp` are taken out here, so that `showEvents` gets only what belongs in a
   * query for events.
   */
  protected filtrerOnTypeEvenement({ filtreOp = 'zuv', typeOp = '', ...filter }: EventFilter): void {
    if (filter.categoriePortail !== MES_CHOIX) this.clearQueryParamsFromRoute();
    // "ARB+zuv" gives the code "ARB". Without a `typeOp` the code is empty, which `showOperations`
    // takes as all types.
    if (filter.categoriePortail === 'OPERATION') this.showOperations(filtreOp, typeOp.split('+')[0]);
    else this.showEvents(filter);
  }

  /** "ARB+zuv", or "0+zuv" for all types. */
  protected filtrerOnTypeOperation(choice: string): void {
    // The choice is passed on whole, since the part after "+" is cut off there: "ARB+per" gives
    // the plan per and the code "ARB".
    this.filtrerOnTypeEvenement({
      categoriePortail: 'OPERATION',
      filtreOp: choice.endsWith('+per') ? 'per' : 'zuv',
      typeOp: choice,
    });
  }

  protected filterOnPlan(filtreOp: PlanKind): void {
    this.filtrerOnTypeEvenement({ categoriePortail: 'OPERATION', filtreOp });
  }

  /** Asks before an answered form is opened again. For a bonus it tells how many forms wait already. */
  protected getBo(currentDetail: Operation): void {
    // The flag stays up while the forms are counted and while the dialog is open, so a second
    // click in that time does nothing.
    if (this.isReopening) return;
    this.isReopening = true;
    const isBonus = currentDetail.casDeGestion !== 'ECHLEG' && currentDetail.casDeGestion !== 'VVENT';
    const count$: Observable<number | undefined> = isBonus
      ? this.operations.getNumberBulletinsOptions()
      : of(undefined);
    // A count that fails still opens the dialog, only without a number. The flag comes down on
    // completion, once `closed` has ended or the page is destroyed.
    count$
      .pipe(
        take(1),
        catchError(() => of(undefined)),
        switchMap(nombreBo => this.dialog.open(...boModifier({ currentDetail, nombreBo })).closed),
        takeUntilDestroyed(this.destroyed),
      )
      .subscribe({ complete: () => (this.isReopening = false) });
  }

  private showEvents(filter: EventFilter): void {
    // MES_CHOIX isn't sent as a category: it stands for the operations of type SOUS. A missing
    // category is replaced in `getEvenements` by all those of the journal.
    const query =
      filter.categoriePortail === MES_CHOIX ? { categoriePortail: 'OPERATION', typeOp: 'SOUS' } : filter;
    this.filtreOp.set(null);
    this.isFiltered.set(!!filter.categoriePortail);
    this.listOp.show(null);
    this.events.show(eventPages(offset => this.journal.getEvenements({ ...query, offset })));
  }

  /** The operations of migrated contracts follow those of the contracts. */
  private showOperations(filtreOp: PlanKind, code: string | undefined): void {
    // "0" and a missing code both mean all types, and the request then carries no type.
    const type = code && code !== '0' ? code : undefined;
    this.filtreOp.set(filtreOp);
    this.isFiltered.set(true);
    this.events.show(null);
    this.listOp.show(
      filtreOp === 'zuv'
        ? operationPages(page => this.journal.getOperationsZuv(page, type))
        : operationPages(
            page => this.journal.getOperationsPer(page, type),
            operationPages(page => this.journal.getOperationsMigre(page, type)),
          ),
    );
  }

  /** Not through the router: a navigation would cut the request that the new choice has sent. */
  private clearQueryParamsFromRoute(): void {
    // "/journal?filter=ARB" is written back as "/journal". The state of the history entry is
    // handed over unchanged, because the router keeps its own navigation data there.
    const [path = '', query] = this.location.path().split('?');
    if (query) this.location.replaceState(path, '', this.location.getState());
  }

  private types(
    holds: 'estIndividuZUV' | 'estIndividuPER',
    otherLine: string,
    load: () => Observable<ValeurListe[]>,
  ) {
    // A saver without this kind of plan gets an empty list and no request is sent. With "ASSU" as
    // the other line, entries whose `high` is "ASSU" are dropped and the rest stay. The
    // `catchError` comes last, so a failure of the record or of the types leaves an empty list.
    return toSignal(
      this.individu$.pipe(
        switchMap(individu => (individu[holds] ? load() : of([]))),
        map(types => types.filter(({ high }) => high !== otherLine)),
        catchError(() => of([])),
      ),
      { initialValue: [] },
    );
  }
}

/** The address chooses only for a saver who has both kinds. */
function planKind({ estIndividuZUV, estIndividuPER }: Individu, asked: string | null): PlanKind {
  // A saver with both kinds gets per only if the address asks for it. With contracts alone he gets
  // per whatever it says, and without them zuv.
  return estIndividuPER && (asked === 'per' || !estIndividuZUV) ? 'per' : 'zuv';
}

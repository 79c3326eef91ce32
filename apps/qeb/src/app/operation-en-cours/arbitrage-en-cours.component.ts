/*
 * Lists the switches under way, each paired with the status that its timeline draws. The
 * operations are reloaded, then read, then completed one by one with the valuation days of their
 * funds, and finally grouped by `byRequestDay`. The result is a resource that the shared list
 * component displays, using the card template given here. Valuation days that can't be had cost a
 * switch its details, not its place in the list.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import type { Operation } from '@zuv/models';
import { catchError, defaultIfEmpty, forkJoin, map, of, switchMap } from 'rxjs';
import { typeOIArbRequest } from '../core/operation/operation.model';
import { OPERATIONS_PROVIDER } from '../core/operation/operations/operations.provider';
import { opArbitrageToTimeline } from '../core/operation/timelines';
import { DetailTimelineArbitrageComponent } from '../shared/operation-detail/detail-timeline-arbitrage.component';
import { operationOpener } from '../shared/operation-detail/operation-opener';
import { SharedModule } from '../shared/shared.module';
import { byRequestDay } from './by-request-day';
import { EnCoursHeadComponent } from './en-cours-head.component';
import { OperationEnCoursComponent } from './operation-en-cours.component';

/** The switches under way, each on its timeline. */
@Component({
  selector: 'app-arbitrage-en-cours',
  imports: [DetailTimelineArbitrageComponent, EnCoursHeadComponent, OperationEnCoursComponent, SharedModule],
  template: `
    <app-operation-en-cours
      heading="journal#ui.page.journal.en_cours.arbitrage"
      empty="journal#ui.page.journal.en_cours.arbitrage_vide"
      [days]="arbitrageEncours"
      [card]="card"
    />
    <ng-template #card let-one>
      <app-en-cours-head
        icon="act_switch"
        heading="journal#ui.page.journal.listOp.ARB"
        [montant]="one.statut.montantInitial"
        [isOpening]="detail.opening() === one.statut.idOperation"
        (detail)="detail.open(one.operation)"
      >
        @if (one.statut.libellePilote; as plan) {
          <p class="small quiet">{{ plan }}</p>
        } @else if (one.statut.nbPartSource | format: 'nb_parts'; as parts) {
          <p class="small quiet">
            <trad key="journal#ui.page.journal.en_cours.parts" [interpolation]="{ parts }" />
          </p>
        }
      </app-en-cours-head>
      <qeb-detail-timeline-arbitrage
        layout=""
        [operation]="one.operation"
        [statutOperationTimeline]="one.statut"
      />
    </ng-template>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ArbitrageEnCoursComponent {
  private readonly operations = inject(OPERATIONS_PROVIDER);

  /**
   * Shared by the cards: `opening()` is compared with each operation's id, so that just the card
   * being opened shows it.
   */
  protected readonly detail = operationOpener();
  /**
   * Has no parameters, so it loads once on creation and again only when the resource is reloaded.
   * The resource itself, not its value, goes to the list component, which can thus show loading
   * and failure too.
   */
  protected readonly arbitrageEncours = rxResource({
    // The list is read after the reload has answered, so it isn't an outdated one. `forkJoin`
    // waits for every switch: three operations give one array of three, in the same order. For no
    // operations it completes without a value, and `defaultIfEmpty` supplies the empty list in its
    // place. Should a newer list arrive meanwhile, `switchMap` drops the unfinished one.
    stream: () =>
      this.operations.reloadOperationEnCours(typeOIArbRequest).pipe(
        switchMap(() => this.operations.getOperationEncours(typeOIArbRequest)),
        switchMap(operations =>
          forkJoin(operations.map(one => this.withTimeline(one))).pipe(defaultIfEmpty([])),
        ),
        map(byRequestDay),
      ),
  });

  /** Without the days on which its funds are valued, a switch is still listed. */
  private withTimeline(operation: Operation) {
    // Asked for one operation at a time, so a failure touches that switch alone. The error is
    // caught here, inside `forkJoin`, where it would otherwise fail the whole list; a request that
    // completes without a value would likewise end it with no result, hence the second default.
    // With [] the timeline is built from the operation alone.
    return this.operations.getFondsVl([operation]).pipe(
      catchError(() => of([])),
      defaultIfEmpty([]),
      map(fondsVl => ({ operation, statut: opArbitrageToTimeline(fondsVl, operation) })),
    );
  }
}

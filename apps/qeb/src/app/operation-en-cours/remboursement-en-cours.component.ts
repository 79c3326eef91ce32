import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import type { Operation } from '@zuv/models';
import { catchError, EMPTY, forkJoin, map, switchMap, take } from 'rxjs';
import { APP_PROVIDER } from '../core/app/app.provider';
import { isOpException, isRachatDispo } from '../core/operation/operation-facts';
import { typeOIRachatRequest } from '../core/operation/operation.model';
import { OPERATIONS_PROVIDER } from '../core/operation/operations/operations.provider';
import { opRachatToTimeline } from '../core/operation/timelines';
import { operationOpener } from '../shared/operation-detail/operation-opener';
import { byRequestDay } from './by-request-day';
import { OperationEnCoursComponent } from './operation-en-cours.component';
import { RemboursementComponent } from './remboursement.component';

/** The withdrawals under way, each on its timeline. */
@Component({
  selector: 'app-remboursement-en-cours',
  imports: [OperationEnCoursComponent, RemboursementComponent],
  template: `
    <app-operation-en-cours
      heading="journal#ui.page.journal.en_cours.rachat"
      empty="journal#ui.page.journal.en_cours.rachat_vide"
      [days]="rachatEnCours"
      [card]="card"
    />
    <ng-template #card let-one>
      <app-remboursement
        [operation]="one.operation"
        [statut]="one.statut"
        [isAlertOfac]="isAlertOfac()"
        [warningIbanInter]="one.warningIbanInter"
        [isOpening]="detail.opening() === one.statut.idOperation"
        (detail)="detail.open(one.operation, { afficherStatut: false })"
      />
    </ng-template>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RemboursementEnCoursComponent {
  private readonly operations = inject(OPERATIONS_PROVIDER);
  private readonly individu$ = inject(APP_PROVIDER).getIndividu().pipe(take(1));

  protected readonly detail = operationOpener();
  protected readonly isAlertOfac = toSignal(
    this.individu$.pipe(
      switchMap(() => this.operations.isAlertOfac()),
      catchError(() => EMPTY),
    ),
  );
  protected readonly rachatEnCours = rxResource({
    stream: () =>
      this.operations.reloadOperationEnCours(typeOIRachatRequest).pipe(
        switchMap(() =>
          forkJoin([
            this.operations.getIndividu(),
            this.operations.loadDemandeDeService(),
            this.operations.getRetentionRachat(),
          ]),
        ),
        switchMap(() => this.operations.getOperationEncours(typeOIRachatRequest)),
        map(operations => byRequestDay(operations.map(one => this.withTimeline(one)))),
      ),
  });

  private withTimeline(record: Operation) {
    const operation = {
      ...record,
      isOpException: isOpException(record),
      isRachatDispo: isRachatDispo(record),
    };
    const ds = this.operations.getDemandeServiceByReference(record.referenceDS);
    return {
      operation,
      statut: opRachatToTimeline(
        operation,
        ds,
        !this.operations.hasIbanValide(),
        this.operations.montantRetentionRachat,
      ),
      warningIbanInter: this.operations.hasIbanInternational(),
    };
  }
}

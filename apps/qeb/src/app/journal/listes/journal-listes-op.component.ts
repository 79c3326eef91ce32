import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { isOpException } from '../../core/operation/operation-facts';
import type { OperationOpener } from '../../shared/operation-detail/opener';
import { OperationNamePipe } from '../../shared/operation-detail/operation-name.pipe';
import { StatutOperationComponent } from '../../shared/operation-detail/statut-operation.component';
import { SharedModule } from '../../shared/shared.module';
import type { DayMap, OperationRow, PlanKind } from '../journal.model';
import { JournalJoursComponent } from './journal-jours.component';
import { rowOf } from './operation-row';

@Component({
  selector: 'app-journal-operation',
  imports: [OperationNamePipe, SharedModule, StatutOperationComponent],
  template: `
    @let row = view();
    <button type="button" class="op" [attr.aria-busy]="isOpening()" (click)="press.emit()">
      <span class="mark">
        @if (isOpening()) {
          <span class="spin"></span>
        } @else {
          <app-icon [name]="row.icon" />
        }
      </span>
      <span class="text">
        <span class="line">
          <b class="what">{{ row.named | operationName }}</b>
          @if (row.montant) {
            <b appPrice [price]="row.montant"></b>
          }
        </span>
        <span class="line">
          <app-statut-operation
            [statut]="operation().statut"
            [reached]="filtreOp() === 'zuv' ? ['CPTA', 'OK'] : ['CPTA', 'TRT']"
          />
          @if (row.abondement) {
            <small class="num">
              <trad
                key="journal#ui.page.journal.op.abondement_x"
                [interpolation]="{ montant: row.abondement | format: 'amount' }"
              />
            </small>
          }
        </span>
      </span>
      <app-icon class="i-s" name="chevron_next" />
    </button>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JournalOperationComponent {
  readonly operation = input.required<OperationRow>();
  readonly filtreOp = input.required<PlanKind>();
  readonly isOpening = input(false);

  readonly press = output();

  protected readonly view = computed(() => rowOf(this.operation(), this.filtreOp()));
}

/** Operations, day by day; each opens in its dialog. */
@Component({
  selector: 'app-journal-listes-op',
  imports: [JournalJoursComponent, JournalOperationComponent],
  template: `
    <app-journal-jours [days]="listOp()" [row]="row" />
    <ng-template #row let-operation>
      <app-journal-operation
        [operation]="operation"
        [filtreOp]="filtreOp()"
        [isOpening]="detail().opening() === operation.idOpeInd"
        (press)="operationDetail(operation)"
      />
    </ng-template>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JournalListesOpComponent {
  readonly listOp = input.required<DayMap<OperationRow>>();
  readonly filtreOp = input.required<PlanKind>();
  /** The page's: a dialog outlives the list that it was opened from. */
  readonly detail = input.required<OperationOpener>();

  protected operationDetail(row: OperationRow): void {
    if ('referenceOperation' in row) this.detail().openMigree(row);
    else this.detail().open(isOpException(row) ? { ...row, typeAvoirs: 'DISPO' } : row);
  }
}

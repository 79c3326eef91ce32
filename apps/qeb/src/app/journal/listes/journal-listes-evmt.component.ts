import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { Operation } from '@zuv/models';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { REQUEST_FAILED } from '../../core/error-handler/global-error-handler';
import { TypeOpProgramme } from '../../core/operation/operation.model';
import { OPERATIONS_PROVIDER } from '../../core/operation/operations/operations.provider';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { submission } from '../../shared/forms/submission';
import { downloads } from '../../shared/operation-detail/downloads';
import { letterOpener } from '../../shared/operation-detail/letter';
import type { OperationOpener } from '../../shared/operation-detail/opener';
import { type DayMap, type EvenementRow, isAModifier } from '../journal.model';
import { JOURNAL_PROVIDER } from '../journal.provider';
import { documentOf, operationOf, programmeOf } from './event-row';
import { JournalEvenementComponent } from './journal-evenement.component';
import { JournalJoursComponent } from './journal-jours.component';

/** Everything that happened on the account, day by day. */
@Component({
  selector: 'app-journal-listes-evmt',
  imports: [JournalEvenementComponent, JournalJoursComponent],
  template: `
    <app-journal-jours [days]="listEvmts()" [row]="row" />
    <ng-template #row let-event>
      <app-journal-evenement
        [event]="event"
        [campaign]="zorbanAlert()?.[event.id]"
        [opening]="detail().opening()"
        [individuMono83]="!!individuMono83()"
        (press)="dispatch(event)"
        (lettre)="viewLettre($event)"
        (bo)="bo.emit($event)"
      />
    </ng-template>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JournalListesEvmtComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly journal = inject(JOURNAL_PROVIDER);
  private readonly operations = inject(OPERATIONS_PROVIDER);
  private readonly dialog = dialogOpener();
  private readonly download = downloads();
  private readonly checking = submission();

  readonly listEvmts = input.required<DayMap<EvenementRow>>();
  /** The page's: a dialog outlives the list that it was opened from. */
  readonly detail = input.required<OperationOpener>();

  /** The saver wants to change his answer to this form. */
  readonly bo = output<Operation>();

  protected readonly zorbanAlert = toSignal(this.journal.getZorbanAlert());
  protected readonly individuMono83 = toSignal(this.journal.isMono83());
  protected readonly viewLettre = letterOpener();

  /** The one act of an event. */
  protected dispatch(event: EvenementRow): void {
    const [idOp, idProgramme, document] = [operationOf(event), programmeOf(event), documentOf(event)];
    if (idOp) this.detail().openById(idOp, { operationAmodifier: isAModifier(event) });
    if (document) this.download(this.operations.getAvisOp(document.id, document.name));
    if (idProgramme) this.dispatchOpProg(idProgramme, event.natureEntite);
  }

  private dispatchOpProg(idOp: string, natureEntite: string | null): void {
    const type = natureEntite === 'VVP' ? TypeOpProgramme.VERSEMENT : TypeOpProgramme.RETRAIT;
    this.checking.send(
      () => this.journal.isOpProgrammeExist(idOp, natureEntite),
      exists =>
        exists
          ? this.app.navigate(['/profil/operations', idOp], { type })
          : this.dialog.modal({ msg: 'journal#ui.page.journal.op.annutoast' }),
      () => this.app.showSnackBar(REQUEST_FAILED),
    );
  }
}

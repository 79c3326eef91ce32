import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import type { Operation } from '@zuv/models';
import { catchError, type Observable, of } from 'rxjs';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { BO_MODIFIER_PROVIDER } from '../../../core/operation/bo-modifier/bo-modifier.provider';
import { DialogModalComponent } from '../../dialog/dialog-modal.component';
import { FailureNoteComponent } from '../../forms/failure-note.component';
import { submission } from '../../forms/submission';
import { OperationNamePipe } from '../../operation-detail/operation-name.pipe';
import { SharedModule } from '../../shared.module';
import { LoadedDirective } from '../../ui/loaded/loaded.directive';
import { MessageSaisiePrimeComponent } from '../message-saisie-prime/message-saisie-prime.component';
import { BONUS, type BoModifierData, journeyOf, TAKE_BACK } from './bo-modifier.model';

/** Takes back the saver's answer to a form, once he has confirmed it, and leads him to answer again. */
@Component({
  selector: 'app-bo-modifier',
  imports: [
    DialogModalComponent,
    FailureNoteComponent,
    LoadedDirective,
    MessageSaisiePrimeComponent,
    OperationNamePipe,
    SharedModule,
  ],
  templateUrl: './bo-modifier.component.html',
  styles: `
    .body {
      display: grid;
      gap: 16px;
    }
    table {
      border-collapse: collapse;
    }
    caption {
      padding-bottom: 8px;
      font-weight: 600;
      text-align: start;
    }
    td {
      padding: 8px 12px 8px 0;
      border-block: 1px solid var(--qeb-line);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BoModifierComponent {
  private readonly provider = inject(BO_MODIFIER_PROVIDER);
  private readonly app = inject(APP_PROVIDER);
  private readonly data = inject<BoModifierData>(DIALOG_DATA);
  protected readonly ref = inject(DialogRef);
  protected readonly rights = TAKE_BACK;

  protected readonly detail = rxResource({
    stream: () =>
      this.data.currentDetail
        ? of(this.data.currentDetail)
        : this.provider.getDetailsOi(this.data.idOp ?? ''),
  });
  protected readonly bonus = computed(() => {
    const detail = this.detail.hasValue() ? this.detail.value() : undefined;
    return detail && journeyOf(detail) === BONUS ? detail : undefined;
  });
  protected readonly dispositifs = this.forBonus(({ idEnt }) => this.provider.getAllDispositifs(idEnt ?? ''));
  protected readonly operationsConcomitantes = this.forBonus(({ idOpeInd = '' }) =>
    this.provider.getOperationsConcomitantes(idOpeInd),
  );
  protected readonly nombreBo = this.forBonus(() =>
    this.data.currentDetail ? of(this.data.nombreBo) : this.provider.getNumberBulletinsOptions(),
  );

  protected readonly sending = submission();
  protected readonly failure = computed(() => {
    const failure = this.sending.failure();
    if (!failure) return '';
    return failure.status === 409 ? 'journal#ui.page.journal.reopen.late' : 'ui.page.error.generic_error';
  });

  protected confirm(detail: Operation): void {
    const { idOpeInd = '' } = detail;
    const { path, cas } = journeyOf(detail);
    this.sending.send(
      () => this.provider.putRemiseEnCours(idOpeInd, cas),
      () => {
        this.ref.close();
        this.app.navigate([path + idOpeInd]);
      },
    );
  }

  /** What is said beside a bonus. It can be opened again without it. */
  private forBonus<T>(load: (bonus: Operation) => Observable<T>) {
    return rxResource({
      params: this.bonus,
      stream: ({ params }) => load(params).pipe(catchError(() => of(undefined))),
    }).value;
  }
}

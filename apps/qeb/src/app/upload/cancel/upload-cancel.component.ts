import { ChangeDetectionStrategy, Component, computed, inject, input, output, signal } from '@angular/core';
import type { DemandeService, Operation } from '@zuv/models';
import { type Observable, of, switchMap, tap } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { DemandeObj, DemandeState, isOver } from '../../core/demandes-service/demandes-service.model';
import { perteParAnnulation } from '../../core/operation/operation-facts';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { submission } from '../../shared/forms/submission';
import { SharedModule } from '../../shared/shared.module';
import { UPLOAD_PROVIDER } from '../upload.provider';

/** Cancels a request, and the operation that it belongs to. What it frames stands beside its button. */
@Component({
  selector: 'app-upload-cancel',
  imports: [FailureNoteComponent, SharedModule],
  template: `
    <app-failure-note [text]="failure()" />
    @if (operation() && !mayCancel()) {
      <p class="small quiet"><trad key="upload#annulation.impossible" /></p>
    }
    <div class="acts">
      @if (mayCancel()) {
        <button
          #perm="cloneurPerm"
          type="button"
          class="btn"
          [appCloneurPerm]="['individuOperation.valider']"
          [disabled]="disabled() || perm.unAuthorized()"
          [attr.aria-busy]="cancelling.pending()"
          (click)="ask()"
        >
          <trad key="upload#annulation.bouton" />
          @if (cancelling.pending()) {
            <i class="spin"></i>
          }
        </button>
      }
      <ng-content />
    </div>
  `,
  styles: '.acts { justify-content: space-between; text-align: center; }',
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UploadCancelComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly upload = inject(UPLOAD_PROVIDER);
  private readonly dialog = dialogOpener();

  readonly ds = input.required<DemandeService>();
  readonly operation = input<Operation>();
  readonly disabled = input(false);
  /** The request was treated or cancelled meanwhile. */
  readonly over = output();

  protected readonly mayCancel = computed(
    () =>
      this.operation()?.operationAnnulable ?? new DemandeObj(this.ds()).state !== DemandeState.BACK_OFFICE,
  );
  protected readonly cancelling = submission();
  protected readonly failure = computed(() => {
    const failure = this.cancelling.failure();
    if (!failure) return '';
    return failure.status === 409 ? 'upload#annulation.trop_tard' : 'upload#annulation.echec';
  });
  /** A second try must not cancel the operation again: that would be refused. */
  private readonly isOperationCancelled = signal(false);

  protected ask(): void {
    if (this.cancelling.pending()) return;
    const operation = this.operation();
    this.dialog
      .open<boolean>(
        () =>
          import('../../shared/journey/validation-dialog.component').then(m => m.ValidationDialogComponent),
        operation && perteParAnnulation(operation),
      )
      .closed.subscribe(isConfirmed => isConfirmed && this.cancelDS());
  }

  /** The operation goes first: where it can't, it still needs its request. */
  private cancelDS(): void {
    this.cancelling.send(
      () =>
        this.cancelOperation().pipe(switchMap(() => this.upload.cancelDS(this.ds().id, !!this.operation()))),
      () => {
        this.app.showSnackBar({ message: 'upload#annulation.faite', opts: { duration: 5000 } });
        if (this.app.previousUrl) this.app.back();
        else this.app.navigate(['/dashboard']);
      },
      failure => !this.operation() && isOver(failure) && this.over.emit(),
    );
  }

  private cancelOperation(): Observable<unknown> {
    const operation = this.operation();
    if (!operation || this.isOperationCancelled()) return of(null);
    return this.upload
      .deleteOperation(operation.idOpeInd)
      .pipe(tap(() => this.isOperationCancelled.set(true)));
  }
}

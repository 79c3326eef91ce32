import { DialogRef } from '@angular/cdk/dialog';
import {
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { take } from 'rxjs';
import { ErrorIndividuEnum } from '../../core/error-handler/error-codes';
import { ERROR_PROVIDER } from '../../core/error-handler/error.provider';
import { DialogModalComponent } from '../../shared/dialog/dialog-modal.component';
import { SharedModule } from '../../shared/shared.module';
import { DASHBOARD_PROVIDER } from '../dashboard.provider';

/** Links an account elsewhere, with the identifier and the password that open it there. Gives the identifier. */
@Component({
  selector: 'app-connexion-visionagregee',
  imports: [DialogModalComponent, ReactiveFormsModule, SharedModule],
  templateUrl: './connexion-visionagregee.component.html',
  styles: `
    form {
      display: grid;
      gap: 20px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConnexionVisionagregeeComponent {
  private readonly dashboard = inject(DASHBOARD_PROVIDER);
  private readonly ref = inject<DialogRef<string>>(DialogRef);
  private readonly first = viewChild.required<ElementRef<HTMLInputElement>>('first');

  protected readonly formPassword = inject(NonNullableFormBuilder).group({
    identifiant: ['', Validators.required],
    password: ['', Validators.required],
  });
  protected readonly pending = signal(false);
  protected readonly validationError = signal(false);

  constructor() {
    inject(ERROR_PROVIDER)
      .getErrors([{ name: ErrorIndividuEnum.LINK_ACCOUNT_VIS_AGREG_ERROR }])
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.fail());
  }

  /** A failure is told before the attempt ends. */
  protected checkUserPassword(): void {
    if (this.formPassword.invalid || this.pending()) return;
    const { identifiant, password } = this.formPassword.getRawValue();
    this.pending.set(true);
    this.validationError.set(false);
    this.dashboard
      .linkAccountVisAgreg(identifiant, password)
      .pipe(take(1))
      .subscribe(() => {
        if (!this.validationError()) this.ref.close(identifiant);
      });
  }

  private fail(): void {
    this.formPassword.reset();
    this.pending.set(false);
    this.validationError.set(true);
    this.first().nativeElement.focus();
  }
}

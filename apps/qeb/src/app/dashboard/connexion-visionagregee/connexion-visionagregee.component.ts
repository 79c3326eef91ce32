import { DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, type ElementRef, inject, viewChild } from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { ErrorIndividuEnum } from '../../core/error-handler/error-codes';
import { DialogModalComponent } from '../../shared/dialog/dialog-modal.component';
import { ReadAsDirective } from '../../shared/forms/read-as.directive';
import { submission } from '../../shared/forms/submission';
import { SharedModule } from '../../shared/shared.module';
import { DASHBOARD_PROVIDER } from '../dashboard.provider';

/** Links an account elsewhere, with the identifier and the password that open it there. Gives the identifier. */
@Component({
  selector: 'app-connexion-visionagregee',
  imports: [DialogModalComponent, ReactiveFormsModule, ReadAsDirective, SharedModule],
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
  protected readonly sending = submission(ErrorIndividuEnum.LINK_ACCOUNT_VIS_AGREG_ERROR);

  protected checkUserPassword(): void {
    if (this.formPassword.invalid) return;
    const { identifiant, password } = this.formPassword.getRawValue();
    this.sending.send(
      () => this.dashboard.linkAccountVisAgreg(identifiant, password),
      () => this.ref.close(identifiant),
      () => this.fail(),
    );
  }

  private fail(): void {
    this.formPassword.reset();
    this.first().nativeElement.focus();
  }
}

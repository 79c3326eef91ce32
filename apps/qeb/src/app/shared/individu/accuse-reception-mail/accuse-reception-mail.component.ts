import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { StatutCoord } from '@zuv/models';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { REQUEST_FAILED } from '../../../core/error-handler/global-error-handler';
import { ACCUSE_RECEPTION_MAIL_PROVIDER } from '../../../core/individu/accuse-reception-mail/accuse-reception-mail.provider';
import { ExtendedDialogModalConfig } from '../../dialog/dialog-modal.config';
import { dialogOpener } from '../../dialog/dialog-opener';
import { submission } from '../../forms/submission';
import { TradComponent } from '../../glossim/trad.component';

/** Where the acknowledgement of an operation goes, and the way to another address. */
@Component({
  selector: 'app-accuse-reception-mail',
  imports: [TradComponent],
  template: `
    @if (email(); as email) {
      <p><trad key="ui.component.accuse_reception.sent_to" [interpolation]="{ email }" /></p>
    }
    <button type="button" class="btn btn-text" (click)="openEmailModal()">
      <trad [key]="email() ? 'ui.component.accuse_reception.change' : 'ui.component.accuse_reception.add'" />
    </button>
  `,
  styles: `
    .btn {
      margin-inline-start: -12px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccuseReceptionMailComponent {
  private readonly provider = inject(ACCUSE_RECEPTION_MAIL_PROVIDER);
  private readonly app = inject(APP_PROVIDER);
  private readonly dialog = dialogOpener();
  private readonly cancelling = submission();

  /** A new address waits for its code. */
  readonly validationOpened = output();

  protected readonly email = toSignal(this.provider.getIndividuEmail());

  protected openEmailModal(): void {
    this.open({ title: 'ui.component.accuse_reception.title' }).subscribe(isAccepted => {
      if (isAccepted) this.openValidationModal();
    });
  }

  /** Only an address that waits for its code has something to confirm. */
  private openValidationModal(): void {
    const profile = this.provider.individu?.individuProfilDto;
    if (profile?.statutEmail !== StatutCoord.A_INTEG) return;
    this.validationOpened.emit();
    this.open({
      dialog: 'validation',
      title: 'ui.component.accuse_reception.validation_title',
      tertiaryBtn: profile.idPcoEmail
        ? {
            label: 'ui.component.accuse_reception.cancel',
            appCloneurPerm: ['individuEmail.modifier'],
            do: () => this.openConfirmationAnnulation(),
          }
        : undefined,
    });
  }

  private openConfirmationAnnulation(): void {
    this.dialog.modal({
      msg: 'ui.component.annulation_operation.titre',
      primaryBtn: { label: 'ui.component.annulation_operation.confirm', do: () => this.cancelMail() },
      tertiaryBtn: { label: 'ui.component.annulation_operation.keep' },
    });
  }

  private cancelMail(): void {
    this.cancelling.send(
      () => this.provider.cancelMail(),
      () => this.app.showSnackBar({ message: 'ui.page.error.opsucces', opts: { duration: 5000 } }),
      () => this.app.showSnackBar(REQUEST_FAILED),
    );
  }

  private open(config: Partial<ExtendedDialogModalConfig>) {
    return this.dialog.open<boolean>(
      () => import('./email-dialog.component').then(m => m.EmailDialogComponent),
      new ExtendedDialogModalConfig(config),
    ).closed;
  }
}

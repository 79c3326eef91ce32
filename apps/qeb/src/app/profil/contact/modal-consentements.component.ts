import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { Consentement } from '@zuv/models';
import { DialogModalComponent } from '../../shared/dialog/dialog-modal.component';
import type { DialogModalConfig } from '../../shared/dialog/dialog-modal.config';
import { submission } from '../../shared/forms/submission';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';
import { SharedModule } from '../../shared/shared.module';
import { consentText } from '../consentements/consent-groups';
import { ProfilConsentements } from '../consentements/profil-consentements';

interface ConsentementsData extends DialogModalConfig {
  /** With their new answer. */
  changes: readonly Consentement[];
}

/** Lists what one answer for all changes, and sends it. */
@Component({
  selector: 'app-modal-consentements',
  imports: [DialogModalComponent, SharedModule, SubmitButtonComponent],
  template: `
    <zuv-dialog [config]="data">
      <form (submit)="$event.preventDefault(); send()">
        <p><trad key="profil#preferences.vont_changer" /></p>
        <ul class="rows">
          @for (consent of data.changes; track consent.codeProduit) {
            <li><trad [key]="titleOf(consent)" /></li>
          }
        </ul>
        <app-submit-button label="ui.button.confirm" [pending]="sending.pending()" />
      </form>
    </zuv-dialog>
  `,
  styles: `
    form {
      display: grid;
      gap: 12px;
    }
    li {
      min-height: 48px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModalConsentementsComponent {
  private readonly ref = inject(DialogRef);
  private readonly consents = inject(ProfilConsentements);

  protected readonly data = inject<ConsentementsData>(DIALOG_DATA);
  protected readonly sending = submission();

  protected titleOf({ gamme = '', nomProduit }: Consentement): string {
    return consentText(gamme.toLowerCase(), nomProduit, 'title');
  }

  /** The store tells of a refusal, on the page. */
  protected send(): void {
    const close = () => this.ref.close();
    this.sending.send(() => this.consents.updateListeConsentements(this.data.changes), close, close);
  }
}

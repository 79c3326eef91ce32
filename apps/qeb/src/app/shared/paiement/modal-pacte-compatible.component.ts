import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DialogModalComponent } from '../dialog/dialog-modal.component';
import { dialogOpener } from '../dialog/dialog-opener';
import { SharedModule } from '../shared.module';

export interface DispositifPacte {
  typeDispositif: string;
  libelleDispositifMetier: string;
  flagDeployePacte?: boolean;
  /** Of a voluntary payment: whether it is deducted from the income. */
  switchPacte?: boolean;
}

/** What paying into a retirement plan commits the saver to. It closes with "accept" or "abandon", or with nothing. */
@Component({
  selector: 'app-modal-pacte-compatible',
  imports: [DialogModalComponent, SharedModule],
  template: `
    <glossim ns="versement" [templateRef]="content" />
    <ng-template #content>
      <zuv-dialog [config]="{ title: 'versement#ui.page.versement.modal_pacte.alert_ope' }">
        @for (plan of dispositifsPerco; track $index) {
          <section>
            <p>
              <b>
                <trad key="versement#pacte.plan" [interpolation]="{ plan: plan.libelleDispositifMetier }" />
              </b>
            </p>
            <p><trad [key]="noteOf(plan)" /></p>
          </section>
        }
        <footer footer>
          <button type="button" class="btn btn-main" (click)="ref.close('accept')">
            <trad key="versement#pacte.accepter" />
          </button>
          <button type="button" class="btn btn-text" (click)="abandonner()">
            <trad key="ui.button.abandon" />
          </button>
        </footer>
      </zuv-dialog>
    </ng-template>
  `,
  styles:
    'section + section, p + p { margin-top: var(--qeb-2); } section + section { padding-top: var(--qeb-2); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModalPacteCompatibleComponent {
  protected readonly dispositifsPerco = inject<readonly DispositifPacte[]>(DIALOG_DATA);
  protected readonly ref = inject<DialogRef<'accept' | 'abandon'>>(DialogRef);
  private readonly dialog = dialogOpener();

  protected noteOf({ typeDispositif, flagDeployePacte, switchPacte }: DispositifPacte): string {
    const isContract = typeDispositif === 'ART 83';
    if (switchPacte === undefined || !(isContract || flagDeployePacte)) return 'versement#pacte.sans_choix';
    if (!switchPacte) return 'versement#pacte.non_deduit';
    return flagDeployePacte ? 'versement#pacte.deduit' : 'versement#pacte.contrat_deduit';
  }

  protected abandonner(): void {
    this.dialog.modal({
      title: 'versement#ui.page.versement.abondonner_saisie_modal.title',
      msg: 'versement#ui.page.versement.abondonner_saisie_modal.body',
      primaryBtn: { label: 'versement#ui.page.versement.choix.erase', do: () => this.ref.close('abandon') },
      secondaryBtn: { label: 'ui.button.cancel' },
    });
  }
}

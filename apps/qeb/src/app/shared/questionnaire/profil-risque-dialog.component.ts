import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DialogModalComponent } from '../dialog/dialog-modal.component';
import { DialogModalConfig } from '../dialog/dialog-modal.config';
import { TradComponent } from '../glossim/trad.component';

/** Asks for the consent to the questionnaire. His answer comes in a record: the cross closes with a bare false, which is no refusal. */
@Component({
  selector: 'app-profil-risque-dialog',
  imports: [DialogModalComponent, TradComponent],
  template: `
    <zuv-dialog [config]="config">
      <p>
        <trad
          [key]="
            isForPlan ? 'profil-epargnant#consentement.texte_plan' : 'profil-epargnant#consentement.texte'
          "
        />
      </p>
    </zuv-dialog>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfilRisqueDialogComponent {
  private readonly ref = inject<DialogRef<{ consent: boolean }>>(DialogRef);

  protected readonly isForPlan = !!inject<{ typeDispositif?: string } | null>(DIALOG_DATA)?.typeDispositif;
  protected readonly config = new DialogModalConfig({
    title: 'profil-epargnant#consentement.titre',
    primaryBtn: {
      label: 'profil-epargnant#consentement.accepter',
      do: () => this.ref.close({ consent: true }),
    },
    tertiaryBtn: {
      label: 'profil-epargnant#consentement.refuser',
      do: () => this.ref.close({ consent: false }),
    },
  });
}

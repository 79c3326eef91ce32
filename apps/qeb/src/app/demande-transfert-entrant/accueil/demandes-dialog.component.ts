import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { DemandeTransfertEntrant } from '@zuv/models';
import { DialogModalComponent } from '../../shared/dialog/dialog-modal.component';
import { DialogModalConfig } from '../../shared/dialog/dialog-modal.config';
import { SharedModule } from '../../shared/shared.module';

/** The transfers that the saver has asked for so far. */
@Component({
  selector: 'app-demandes-transfert-dialog',
  imports: [DialogModalComponent, SharedModule],
  template: `
    <zuv-dialog [config]="config">
      <ul class="rows">
        @for (demande of demandes; track demande.referenceDS) {
          <li>
            <p>
              <b>{{ demande.type | codeText: 'demande-transfert-entrant#request.type.' }}</b>
              <span class="small quiet">
                {{ demande.dateUpload | format: 'date' }} · {{ demande.referenceDS }}
              </span>
            </p>
            <span class="badge">{{ demande.statut | codeText: 'vuxo-core:requests#request.statut.' }}</span>
          </li>
        }
      </ul>
    </zuv-dialog>
  `,
  styles: `
    li {
      flex-wrap: wrap;
    }
    li > p {
      flex: 1 1 12rem;
    }
    b {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DemandesDialogComponent {
  protected readonly demandes = inject<readonly DemandeTransfertEntrant[]>(DIALOG_DATA);
  protected readonly config = new DialogModalConfig({
    title: 'demande-transfert-entrant#demandes.titre',
    secondaryBtn: { label: 'ui.button.close' },
  });
}

import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { Dette } from '@zuv/models';
import { DialogModalComponent } from '../../shared/dialog/dialog-modal.component';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { SharedModule } from '../../shared/shared.module';

/** What the saver owes, and to whom. */
@Component({
  selector: 'app-list-dettes',
  imports: [AmountTextPipe, DialogModalComponent, SharedModule],
  template: `
    <zuv-dialog
      [config]="{ title: 'ui.component.dettes.detail_dette', primaryBtn: { label: 'ui.button.close' } }"
    >
      <table class="funds funds-slim">
        <thead>
          <tr>
            <th><trad key="ui.component.blocage_en_cours.echeances" /></th>
            <th class="name"><trad key="ui.component.dettes.creancier" /></th>
            <th><trad key="ui.component.dettes.montant" /></th>
          </tr>
        </thead>
        <tbody>
          @for (dette of dettes; track $index) {
            <tr>
              <td>{{ (dette.dateEcheance | format: 'date') ?? '-' }}</td>
              <td class="name">{{ dette.nomCreancier }}</td>
              <td>{{ dette.montant | amountText }}</td>
            </tr>
          }
        </tbody>
      </table>
    </zuv-dialog>
  `,
  styles: '.funds .name { width: auto; overflow-wrap: anywhere; text-align: start; white-space: normal; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListDettesComponent {
  protected readonly dettes = inject<readonly Dette[]>(DIALOG_DATA);
}

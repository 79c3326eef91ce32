import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DialogModalComponent } from '../../shared/dialog/dialog-modal.component';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { SharedModule } from '../../shared/shared.module';
import type { BlocagesPlan } from '../calculs/situation';

/** Why savings can't be withdrawn: what blocks them, and the operations that are going to sell them. */
@Component({
  selector: 'app-list-blocages-rachat',
  imports: [AmountTextPipe, DialogModalComponent, SharedModule],
  template: `
    @let several = data.length > 1;
    <zuv-dialog [config]="{ title: several ? 'rachat#blocages.titre' : data[0]?.libelleDispositifMetier }">
      @for (plan of data; track $index) {
        @if (several) {
          <h2>{{ plan.libelleDispositifMetier }}</h2>
        }
        @if (plan.blocages?.length) {
          <p class="list-title" role="heading" [attr.aria-level]="several ? 3 : 2">
            <trad key="rachat#blocages.blocages" />
          </p>
          <ul>
            @for (blocage of plan.blocages; track $index) {
              <li>
                <span>{{ blocage.libelleFonds }}</span>
                <b class="num">{{ blocage.montant | amountText }}</b>
                <p class="small quiet">
                  {{ blocage.motif | codeText: 'rachat#blocages.motif.' }}
                  @if (blocage.dateFin | format: 'date'; as date) {
                    &ngsp;
                    <trad key="rachat#blocages.jusqu_au" [interpolation]="{ date }" />
                  }
                </p>
              </li>
            }
          </ul>
        }
        @if (plan.insOpeEnCours?.length) {
          <p class="list-title" role="heading" [attr.aria-level]="several ? 3 : 2">
            <trad key="rachat#blocages.operations" />
          </p>
          <ul>
            @for (line of plan.insOpeEnCours; track $index) {
              <li>
                <span>{{ line.libelleFonds }}</span>
                <b class="num">
                  <trad
                    key="ui.component.liste_avoirs.parts"
                    [interpolation]="{ parts: line.nombreDeParts | format: 'nb_parts' }"
                  />
                </b>
                <p class="small quiet">
                  <trad
                    key="rachat#blocages.operation"
                    [interpolation]="{ idOpeInd: line.idOpeInd, date: line.dateCreation | format: 'date' }"
                  />
                </p>
              </li>
            }
          </ul>
        }
      }
    </zuv-dialog>
  `,
  styles: `
    h2 {
      margin-top: var(--qeb-4);
      font: var(--mat-sys-title-medium);
    }
    .list-title {
      margin-top: var(--qeb-3);
    }
    li {
      display: grid;
      grid-template-columns: 1fr auto;
      gap: 0 var(--qeb-4);
      padding-block: var(--qeb-3);
      border-top: 1px solid var(--qeb-line);
    }
    li p {
      grid-column: 1 / -1;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListBlocagesRachatComponent {
  protected readonly data = inject<readonly BlocagesPlan[]>(DIALOG_DATA);
}

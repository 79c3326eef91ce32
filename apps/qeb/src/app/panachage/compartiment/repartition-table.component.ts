import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { Compartiment, RepartitionCible } from '@zuv/models';
import { fromPercents } from '@zuv/utils';
import { ProfilTextPipe } from '../../shared/dispositifs/profil-text.pipe';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { MessagePipe } from '../../shared/glossim/message.pipe';
import { SharedModule } from '../../shared/shared.module';
import { recapRows } from './lignes';

/** A target allocation on a recap. */
@Component({
  selector: 'app-repartition-table',
  imports: [AmountTextPipe, MessagePipe, ProfilTextPipe, SharedModule],
  template: `
    @let total = montant();
    <table class="funds funds-slim">
      <thead>
        <tr>
          <th scope="col"><trad key="panachage#recap.support" /></th>
          <th scope="col"><trad key="panachage#recap.part" /></th>
        </tr>
      </thead>
      <tbody>
        @for (row of rows(); track $index) {
          <tr>
            <td>
              {{ row.label | message }}
              @if (row.profil) {
                <small>
                  <trad
                    key="shared#allocation.profil"
                    [interpolation]="{ profil: row.profil | profilText }"
                  />
                </small>
              }
            </td>
            <td>
              {{ row.pourcentage | format: 'percent' }}&nbsp;%
              @if (total) {
                <small>{{ amounts()[$index] | amountText }}</small>
              }
            </td>
          </tr>
        }
        <tr class="strong">
          <td><trad key="panachage#recap.total" /></td>
          <td>
            {{ 100 | format: 'percent' }}&nbsp;%
            @if (total) {
              <small>{{ total | amountText }}</small>
            }
          </td>
        </tr>
      </tbody>
    </table>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RepartitionTableComponent {
  readonly compartiment = input.required<Compartiment>();
  readonly repartition = input.required<RepartitionCible>();
  /** What is spread; without it the lines are in percent alone. */
  readonly montant = input<number>();

  protected readonly rows = computed(() => recapRows(this.compartiment(), this.repartition()));
  protected readonly amounts = computed(() =>
    fromPercents(
      this.rows().map(({ pourcentage }) => pourcentage),
      this.montant() ?? 0,
    ),
  );
}

/*
 * Shows what the savings are worth and, when there is more than one part, a bar divided by plan
 * with a legend. `partsOfTotal` derives the parts from the cards and the linked account, and bar
 * and legend take amount and tint from the same parts. The bar is hidden from screen readers, as
 * the legend says the same in words. The total shown is an input of its own, while the percentages
 * refer to the sum of the parts, so the caller has to pass figures that agree.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { SharedModule } from '../../shared/shared.module';
import type { CarteDashboard } from '../cartes/cartes-dashboard';
import { partsOfTotal } from './parts';

/** A name doesn't fit under a part that is smaller, in percent. */
const SMALLEST_NAMED = 15;

/** What everything is worth, and how it divides over the plans. */
@Component({
  selector: 'app-total-epargne',
  imports: [SharedModule],
  template: `
    <p class="lead"><trad key="dashboard#dashboard.epargne.title.epargne" /></p>
    <p class="amt-xl" appPrice [price]="total()"></p>
    @if (parts().length > 1) {
      <div class="split" aria-hidden="true">
        @for (part of parts(); track part) {
          <i [class]="part.theme" [style.--v]="part.montant" [style.--tint.%]="part.teinte"></i>
        }
      </div>
      <ul class="key" [class.under-bar]="hasRoom()">
        @for (part of parts(); track part) {
          <li [class]="part.theme" [style.--v]="part.montant" [style.--tint.%]="part.teinte">
            <b>{{ part.pourcent || '< 1' }}&nbsp;%</b>
            @if (part.libelle) {
              {{ part.libelle }}
            } @else {
              <trad key="dashboard#dashboard.ailleurs.part" />
            }
          </li>
        }
      </ul>
    }
  `,
  styleUrl: './total-epargne.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TotalEpargneComponent {
  readonly total = input.required<number>();
  readonly cartes = input.required<readonly CarteDashboard[]>();
  /** Held on the linked account. */
  readonly ailleurs = input(0);

  /**
   * Nothing on the linked account means no part for it. A share that rounds to 0, such as 4 of
   * 1000, is shown as "< 1" by the template.
   */
  protected readonly parts = computed(() => partsOfTotal(this.cartes(), this.ailleurs()));
  /**
   * One small part is enough to lose the place under the bar: 60, 30 and 10 percent give false,
   * 50, 35 and 15 give true. The rounded figure is compared, so 14.6 percent still counts as 15.
   */
  protected readonly hasRoom = computed(() =>
    this.parts().every(({ pourcent }) => pourcent >= SMALLEST_NAMED),
  );
}

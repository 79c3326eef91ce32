import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { AmountTextPipe } from '../forms/amount/amount-text.pipe';
import { SharedModule } from '../shared.module';

/** What the company would add, as a level that the saver can't move. What it frames stands under it. */
@Component({
  selector: 'app-match',
  imports: [AmountTextPipe, SharedModule],
  template: `
    <app-icon name="gift_grey" />
    <div>
      <h3>
        <trad key="shared#match.titre" />
        <span class="num">{{ brut() | amountText }}</span>
      </h3>
      <span class="meter" aria-hidden="true" [style.--v.%]="level()"></span>
      <p class="small quiet">
        @if (failed()) {
          <trad key="shared#match.inconnu" />
        } @else {
          <trad key="shared#match.brut" [interpolation]="{ possible: possible() | amountText }" />
          @if (net()) {
            &ngsp;
            <trad key="shared#match.net" [interpolation]="{ net: net() | amountText }" />
          }
        }
      </p>
      <ng-content />
    </div>
  `,
  host: { class: 'match' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchComponent {
  /** Undefined while the estimate is missing. */
  readonly brut = input.required<number | undefined>();
  readonly net = input<number>();
  readonly possible = input.required<number>();
  readonly failed = input(false);

  protected readonly level = computed(() =>
    Math.min(((this.brut() ?? 0) * 100) / (this.possible() || 1), 100),
  );
}

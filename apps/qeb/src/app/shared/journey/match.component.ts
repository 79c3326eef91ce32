import { ChangeDetectionStrategy, Component, computed, input, linkedSignal } from '@angular/core';
import { AmountTextPipe } from '../forms/amount/amount-text.pipe';
import { SharedModule } from '../shared.module';

/** What the company would add, as a level that the saver can't move. What it frames stands under its estimate. */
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
        } @else if (ceiling() === undefined) {
          <trad key="shared#match.selon_repartition" />
        } @else {
          <trad key="shared#match.brut" [interpolation]="{ possible: ceiling() | amountText }" />
          @if (net()) {
            &ngsp;
            <trad key="shared#match.net" [interpolation]="{ net: net() | amountText }" />
          }
        }
      </p>
      @if (!failed()) {
        <ng-content />
      }
    </div>
  `,
  host: { class: 'match' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchComponent {
  /** Undefined while the estimate is missing. */
  readonly brut = input.required<number | undefined>();
  readonly net = input<number>();
  readonly possible = input.required<number | undefined>();
  readonly failed = input(false);

  /** It outlives the estimate that gave it, so that the words keep their place while the next is on its way. */
  protected readonly ceiling = linkedSignal<number | undefined, number | undefined>({
    source: this.possible,
    computation: (possible, before) => possible ?? before?.value,
  });
  protected readonly level = computed(() =>
    Math.min(((this.brut() ?? 0) * 100) / (this.ceiling() || 1), 100),
  );
}

import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { TradComponent } from '../../shared/glossim/trad.component';
import type { BlocagesPlan } from '../calculs/situation';

/** Names what can't be withdrawn, and leads to the reasons. Nothing when all of it can. */
@Component({
  selector: 'app-rachat-detail-non-eligible',
  imports: [AmountTextPipe, TradComponent],
  template: `
    @if (mtNonEligible() > 0) {
      <p class="small quiet">
        <trad [key]="text()" [interpolation]="{ montant: mtNonEligible() | amountText }" />
        @if (dispositif().length) {
          &ngsp;
          <button type="button" aria-haspopup="dialog" (click)="open()">
            <trad key="rachat#blocages.pourquoi" />
          </button>
        }
      </p>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    button {
      margin-block: calc(-1 * var(--qeb-3));
      padding: var(--qeb-3) 0;
      border: 0;
      background: none;
      text-decoration: underline;
      text-underline-offset: 0.2em;
      cursor: pointer;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RachatDetailNonEligibleComponent {
  private readonly dialog = dialogOpener();

  readonly mtNonEligible = input.required<number>();
  readonly dispositif = input.required<readonly BlocagesPlan[]>();
  /** What can be withdrawn besides. Without it, the amount is part of a total that stands above. */
  readonly mtEligible = input<number>();

  protected readonly text = computed(() => {
    const mtEligible = this.mtEligible();
    if (mtEligible === undefined) return 'rachat#blocages.dont';
    return mtEligible ? 'rachat#blocages.en_plus' : 'rachat#blocages.montant';
  });

  protected open(): void {
    this.dialog.open(
      () => import('./list-blocages-rachat.component').then(m => m.ListBlocagesRachatComponent),
      this.dispositif(),
    );
  }
}

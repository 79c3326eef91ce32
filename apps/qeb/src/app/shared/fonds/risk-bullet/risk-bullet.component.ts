import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { risqueFond } from '../../../core/utils/fonds/sort-fonds';
import { TranslatePipe } from '../../glossim/translate.pipe';

/** Risk of a fund on the scale of seven. The host says the plan's family: `<app-risk-bullet class="per" srri="4" />`. */
@Component({
  selector: 'app-risk-bullet',
  template: `
    @if (risk(); as risk) {
      <b>{{ risk }}</b>
    } @else {
      -
    }
  `,
  styles: `
    :host(.peg) b {
      background: var(--qeb-plan-savings-ink);
    }
    :host(.per) b {
      background: var(--qeb-plan-retirement-ink);
    }
    :host(.hes) b {
      background: var(--qeb-plan-other-ink);
    }
  `,
  host: { '[class.risk]': 'risk()', '[style.--risk]': 'risk()', role: 'img', '[attr.aria-label]': 'label()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RiskBulletComponent {
  private readonly translate = inject(TranslatePipe);

  /** "1" to "7"; anything else is a risk that was not communicated. */
  readonly srri = input<string | null>();

  protected readonly risk = computed(() => risqueFond({ SRRI: this.srri() ?? null }));
  protected readonly label = computed(() => {
    const srri = this.risk();
    return srri
      ? this.translate.transform('ui.component.fiche_fond.niveau_risque', { srri })
      : this.translate.transform('ui.component.fiche_fond.risque_inconnu');
  });
}

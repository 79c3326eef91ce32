import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { risqueFond } from '../../core/utils/fonds/sort-fonds';
import { TranslatePipe } from '../glossim/translate.pipe';

/** Risk of a fund on the scale of seven. The host says the plan's family: `<app-risk-bullet class="per" srri="4" />`. */
@Component({
  selector: 'app-risk-bullet',
  template: `
    @if (risk(); as risk) {
      <i></i>
      <i></i>
      <i></i>
      <i></i>
      <i></i>
      <i></i>
      <b [style.order]="risk - 1">{{ risk }}</b>
    } @else {
      -
    }
  `,
  // Long lists are full of these: a text out of sight or a see-through mark would be a layer of its own to the browser.
  styles: `
    /* One markup for all risks: the number takes its place among the marks. */
    i:nth-of-type(1) {
      order: 1;
    }
    i:nth-of-type(2) {
      order: 2;
    }
    i:nth-of-type(3) {
      order: 3;
    }
    i:nth-of-type(4) {
      order: 4;
    }
    i:nth-of-type(5) {
      order: 5;
    }
    i:nth-of-type(6) {
      order: 6;
    }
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
  host: { class: 'risk', role: 'img', '[attr.aria-label]': 'label()' },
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

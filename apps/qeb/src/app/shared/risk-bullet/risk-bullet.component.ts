import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { risqueFond } from '../../core/utils/fonds/sort-fonds';
import { TranslatePipe } from '../glossim/translate.pipe';

/** Risk of a fund on the scale of seven. The host says the plan's family: `<app-risk-bullet class="per" srri="4" />`. */
@Component({
  selector: 'app-risk-bullet',
  imports: [TranslatePipe],
  template: `
    @if (risk(); as risk) {
      <span class="sr">{{ 'ui.component.fiche_fond.niveau_risque' | translate: { srri: risk } }}</span>
      @for (mark of marks; track mark) {
        @if (mark === risk) {
          <b aria-hidden="true">{{ mark }}</b>
        } @else {
          <i></i>
        }
      }
    } @else {
      <span class="sr">{{ 'ui.component.fiche_fond.risque_inconnu' | translate }}</span>
      <span aria-hidden="true">-</span>
    }
  `,
  styles: `
    :host {
      position: relative;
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
  host: { class: 'risk' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RiskBulletComponent {
  /** "1" to "7"; anything else is a risk that was not communicated. */
  readonly srri = input<string | null>();

  protected readonly risk = computed(() => risqueFond({ SRRI: this.srri() ?? null }));
  protected readonly marks = [1, 2, 3, 4, 5, 6, 7];
}

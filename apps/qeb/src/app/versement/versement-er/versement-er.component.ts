import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';

/** What it means to deduct a payment, before the saver is asked whether he wants to. */
@Component({
  selector: 'app-versement-er',
  imports: [RouterLink, SharedModule, StepComponent],
  template: `
    <app-step question="versement#retraite.question" (next)="journey.next()">
      <section class="card pair">
        <div>
          <h3><trad key="versement#retraite.deduire" /></h3>
          <p class="quiet"><trad key="versement#retraite.deduire_texte" /></p>
        </div>
        <div>
          <h3><trad key="versement#retraite.ne_pas_deduire" /></h3>
          <p class="quiet"><trad key="versement#retraite.ne_pas_deduire_texte" /></p>
        </div>
      </section>
      <div class="card list">
        <div class="rows">
          <a routerLink="../donnees-fiscales">
            <app-icon name="files" />
            <span><trad key="versement#retraite.donnees_fiscales" /></span>
            <app-icon class="i-s" name="chevron_next" />
          </a>
          <a routerLink="../calculette">
            <app-icon name="action_plus_minus_multiply_equal" />
            <span><trad key="versement#retraite.calculette" /></span>
            <app-icon class="i-s" name="chevron_next" />
          </a>
        </div>
      </div>
    </app-step>
  `,
  styles: 'h3 { margin-bottom: var(--qeb-2); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VersementErComponent {
  protected readonly journey = inject(Journey);
}

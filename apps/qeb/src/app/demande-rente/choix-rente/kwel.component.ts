import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TradComponent } from '../../shared/glossim/trad.component';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { DEMANDERENTE_PROVIDER } from '../demande-rente.provider';
import { RenteViagereNoticeComponent } from './rente-viagere-notice.component';

/** A federation's contract leaves no choice: its annuity has a reversion. */
@Component({
  selector: 'app-choix-rente-kwel',
  imports: [RenteViagereNoticeComponent, StepComponent, TradComponent],
  template: `
    <app-step question="demande-rente#choix.imposee" label="ui.button.suivant" (next)="journey.next()">
      <section class="card spaced">
        @if (contrat(); as contrat) {
          <p>
            <trad
              key="demande-rente#demande_rente.main_page.choix_rente.kwel.intro"
              [interpolation]="{ nomEntreprise: contrat.nomEntreprise }"
            />
          </p>
        }
        <p><trad key="demande-rente#demande_rente.main_page.choix_rente.kwel.garanties" /></p>
        <app-rente-viagere-reversible-notice />
      </section>
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KwelComponent {
  protected readonly journey = inject(Journey);
  protected readonly contrat = inject(DEMANDERENTE_PROVIDER).contrat;
}

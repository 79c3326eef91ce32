import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TradComponent } from '../../shared/glossim/trad.component';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { DEMANDERENTE_PROVIDER } from '../demande-rente.provider';
import { OuiNonComponent } from '../oui-non.component';
import { RenteViagereNoticeComponent } from './rente-viagere-notice.component';

/** A group's contract leaves one choice: the reversion. */
@Component({
  selector: 'app-choix-rente-voth',
  imports: [OuiNonComponent, RenteViagereNoticeComponent, StepComponent, TradComponent],
  template: `
    <app-step question="demande-rente#choix.question" (next)="journey.next()">
      <section class="card spaced">
        @if (rente.contrat(); as contrat) {
          <p>
            <trad
              key="demande-rente#choix.groupe"
              [interpolation]="{ nomEntreprise: contrat.nomEntreprise }"
            />
          </p>
        }
        <app-oui-non
          question="demande-rente#choix.reversion"
          [value]="rente.bodyParam().flagReversion"
          (answer)="rente.updateChoixRente({ flagReversion: $event })"
        >
          <app-rente-viagere-reversible-notice />
          <p class="small quiet"><trad key="demande-rente#choix.sans_reversion" /></p>
        </app-oui-non>
      </section>
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VothComponent {
  protected readonly journey = inject(Journey);
  protected readonly rente = inject(DEMANDERENTE_PROVIDER);
}

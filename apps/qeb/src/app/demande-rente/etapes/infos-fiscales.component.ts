import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TradComponent } from '../../shared/glossim/trad.component';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { CardInfoComponent } from '../../shared/ui/card-info/card-info.component';
import { DEMANDERENTE_PROVIDER } from '../demande-rente.provider';
import { OuiNonComponent } from '../oui-non.component';

/** The two answers that decide what is levied on the annuity. */
@Component({
  selector: 'app-infos-fiscales',
  imports: [CardInfoComponent, OuiNonComponent, StepComponent, TradComponent],
  template: `
    <app-step question="demande-rente#fiscal.question" [blocked]="reason" (next)="journey.next()">
      @let answers = rente.bodyParam();
      <section class="card spaced">
        <app-oui-non
          question="demande-rente#fiscal.residence"
          [value]="answers.flagResFisc"
          (answer)="rente.updateInfosFiscales({ flagResFisc: $event })"
        >
          @if (answers.flagResFisc === false) {
            <app-card-info><trad body key="demande-rente#fiscal.residence_note" /></app-card-info>
          }
        </app-oui-non>
        <app-oui-non
          question="demande-rente#fiscal.cfe"
          [value]="answers.flagAdherentCfe"
          (answer)="rente.updateInfosFiscales({ flagAdherentCfe: $event })"
        >
          @if (answers.flagAdherentCfe) {
            <app-card-info><trad body key="demande-rente#fiscal.cfe_note" /></app-card-info>
          }
        </app-oui-non>
      </section>
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InfosFiscalesComponent {
  protected readonly rente = inject(DEMANDERENTE_PROVIDER);
  protected readonly journey = inject(Journey);

  /** Who hurries must not declare what isn't so. */
  protected readonly reason = () =>
    this.rente.bodyParam().flagResFisc === undefined && 'demande-rente#fiscal.residence_manquante';
}

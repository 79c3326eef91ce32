import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ConfirmOperationEnum } from '@zuv/models';
import { ErrorIndividuEnum } from '../../core/error-handler/error-codes';
import { PANACHAGE_PROVIDER } from '../../core/panachage/panachage.provider';
import { buildPostArbitrage } from '../../core/panachage/repartition-cible';
import { CompartimentPipe } from '../../shared/dispositifs/compartiment.pipe';
import { RiskWarningComponent } from '../../shared/fonds/risk-warning.component';
import { TradComponent } from '../../shared/glossim/trad.component';
import { ConsentComponent } from '../../shared/journey/consent.component';
import { Journey } from '../../shared/journey/journey';
import type { RecapLine } from '../../shared/journey/recap-lines.component';
import { StepComponent, type StepSummary } from '../../shared/journey/step.component';
import { securedSubmission } from '../../shared/securisation/secured-submission';
import { CompartimentCardComponent } from '../compartiment/compartiment-card.component';
import { RepartitionTableComponent } from '../compartiment/repartition-table.component';
import { routedCompartiment } from '../compartiment/routed-compartiment';
import { montantArbitre, syntheseOf } from './perimetre';

/** The new allocation, the consent, and the post. */
@Component({
  selector: 'app-contrat-arbitrage-recap',
  imports: [
    CompartimentCardComponent,
    ConsentComponent,
    RepartitionTableComponent,
    RiskWarningComponent,
    StepComponent,
    TradComponent,
  ],
  template: `
    <app-step
      question="versement#recap.question"
      label="ui.button.confirm"
      [summary]="summary"
      [permissions]="['individuOperation.valider']"
      [pending]="sending.pending()"
      (next)="onSubmit()"
    >
      <app-compartiment-card [of]="found">
        <app-repartition-table
          [compartiment]="found.compartiment"
          [repartition]="repartitionCible"
          [montant]="montant"
        />
      </app-compartiment-card>
      <p class="legal"><trad [key]="'panachage#recap.effet.' + perimetre" /></p>
      <section class="card">
        <h3><trad key="versement#recap.accord" /></h3>
        <app-consent><trad key="arbitrage#contrat.consentement" /></app-consent>
        <app-risk-warning />
      </section>
    </app-step>
  `,
  styles: 'h3 { margin-bottom: var(--qeb-2); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ArbitrageRecapComponent {
  private readonly panachage = inject(PANACHAGE_PROVIDER);
  private readonly journey = inject(Journey);

  protected readonly found = routedCompartiment();
  protected readonly repartitionCible = this.panachage.repartitionCible!;
  protected readonly perimetre = this.repartitionCible.perimetre!;
  protected readonly montant = montantArbitre(this.found.compartiment, this.perimetre);
  private readonly lines: RecapLine[] = [
    { label: 'arbitrage#contrat.contrat', value: this.found.affiliation.numeroContrat },
    {
      label: 'arbitrage#accueil.compartiment',
      value: inject(CompartimentPipe).transform(this.found.compartiment),
    },
    { label: 'panachage#perimetre.libelle', value: `panachage#perimetre.${this.perimetre}` },
  ];
  protected readonly summary: StepSummary = {
    title: 'arbitrage#resume.titre',
    lines: this.lines,
    total: this.montant ? { label: 'arbitrage#synthese.total', amount: this.montant } : undefined,
  };
  protected readonly sending = securedSubmission(ErrorIndividuEnum.ARBITRAGE_VALIDATION_ERROR);

  protected onSubmit(): void {
    const { cible, affiliation } = this.found;
    this.sending.send({
      kind: ConfirmOperationEnum.ARBITRAGE,
      summary: { lines: this.lines },
      request: credential =>
        this.panachage.postRepartition(cible, {
          ...buildPostArbitrage(this.repartitionCible),
          ...credential,
        }),
      // The first page reads anew what may be switched, and says why nothing may.
      refused: () => this.journey.go(''),
      done: result => this.journey.finish(syntheseOf(result, this.perimetre, affiliation.nomEntreprise)),
    });
  }
}

import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { PANACHAGE_PROVIDER } from '../../core/panachage/panachage.provider';
import { CompartmentAllocation } from '../../shared/allocation/compartment-allocation';
import { CompartmentFormComponent } from '../../shared/allocation/compartment-form.component';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { CompartimentCardComponent } from '../compartiment/compartiment-card.component';
import { ComplementComponent } from '../compartiment/complement.component';
import { startOf } from '../compartiment/lignes';
import { routedCompartiment } from '../compartiment/routed-compartiment';
import { montantArbitre } from './perimetre';

/** The compartment spread anew over its managed part and its free funds. */
@Component({
  selector: 'app-arbitrage-repartition',
  imports: [CompartimentCardComponent, CompartmentFormComponent, ComplementComponent, StepComponent],
  template: `
    <app-step
      [question]="'panachage#repartition.question.' + choixPerimetre"
      [summary]="summary()"
      [blocked]="form.split.blocker"
      (next)="next()"
    >
      <app-compartiment-card [of]="found">
        <app-compartment-form typeDispositif="ART 83" [allocation]="form" />
      </app-compartiment-card>
      <app-complement side [allocation]="form" />
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ArbitrageRepartitionComponent {
  private readonly panachage = inject(PANACHAGE_PROVIDER);
  private readonly journey = inject(Journey);

  protected readonly found = routedCompartiment();
  protected readonly choixPerimetre = this.panachage.choixPerimetre;
  private readonly montant = montantArbitre(this.found.compartiment, this.choixPerimetre);
  private readonly start = startOf(
    this.panachage.repartitionCible,
    this.montant ? this.found.compartiment : undefined,
  );

  protected readonly form = new CompartmentAllocation({
    compartiment: () => this.found.compartiment,
    total: () => this.montant ?? 100,
    unit: this.montant ? 'euros' : 'pourcentage',
    partial: true,
    start: () => this.start,
  });
  protected readonly summary = computed(() =>
    this.form.split.summary(this.montant ? 'panachage#encours' : undefined, 'ART 83'),
  );

  protected next(): void {
    const { affiliation, cible } = this.found;
    const saisie = {
      numContrat: affiliation.numeroContrat,
      codeCompartiment: cible.codeCompartiment,
      choixPerimetre: this.choixPerimetre,
      lignes: this.form.lignes(),
    };
    const isEuro = this.form.split.unit() === 'euros';
    this.panachage.saveReparitionCible(this.panachage.buildRepartitionCibleArbitrage(saisie, isEuro));
    this.journey.next();
  }
}

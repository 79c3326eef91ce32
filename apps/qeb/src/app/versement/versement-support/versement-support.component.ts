import { ChangeDetectionStrategy, Component, computed, inject, input, untracked } from '@angular/core';
import { Categorie } from '@zuv/models';
import { hasCompartiments } from '../../core/versement-rachat/dispositif-choisi';
import { VERSEMENT_PROVIDER } from '../../core/versement-rachat/versement.provider';
import { RepartitionContratComponent } from './repartition-contrat.component';
import { RepartitionFondsComponent } from './repartition-fonds.component';
import { VersementSupportPerComponent } from './versement-support-per.component';

/** The split of one plan's amount, in the form that its kind of plan takes. */
@Component({
  selector: 'app-versement-support',
  imports: [RepartitionContratComponent, RepartitionFondsComponent, VersementSupportPerComponent],
  template: `
    @if (plan().dispositifArt83) {
      <app-repartition-contrat [plan]="plan()" />
    } @else if (hasCompartiments(plan())) {
      <app-versement-support-per [plan]="plan()" />
    } @else {
      <app-repartition-fonds [plan]="plan()" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VersementSupportComponent {
  private readonly versement = inject(VERSEMENT_PROVIDER);

  /** The plan's code, from the address. */
  readonly idDisp = input.required<string>();

  /** As it was when the screen opened. */
  protected readonly plan = computed(() => {
    const code = this.idDisp();
    return untracked(() => this.versement.getDispositifById(code)!);
  });
  protected readonly hasCompartiments = hasCompartiments;

  constructor() {
    this.versement.loadAlertes([Categorie.VERSEMENT_FONDS_POPIN]);
  }
}

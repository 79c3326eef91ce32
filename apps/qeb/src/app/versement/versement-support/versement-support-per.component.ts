import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { PanachagePerimetreEnum } from '@zuv/models';
import { map } from 'rxjs';
import { PANACHAGE_PROVIDER } from '../../core/panachage/panachage.provider';
import { pourcentagesCible } from '../../core/panachage/repartition-cible';
import { netOf } from '../../core/versement-rachat/dispositif-choisi';
import type { DispositifChoisi } from '../../core/versement-rachat/versement.model';
import { VERSEMENT_PROVIDER } from '../../core/versement-rachat/versement.provider';
import { CompartmentAllocation } from '../../shared/allocation/compartment-allocation';
import { CompartmentFormComponent } from '../../shared/allocation/compartment-form.component';
import { CompartimentPipe } from '../../shared/dispositifs/compartiment.pipe';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { VersementPlanCardComponent } from '../versement-plan-card.component';
import { splitChain } from './split-chain';

/** What the fees leave of a payment into one compartment of an insurer-managed plan: as it is invested today, or anew. */
@Component({
  selector: 'app-versement-support-per',
  imports: [
    AmountTextPipe,
    CompartimentPipe,
    CompartmentFormComponent,
    LoadedDirective,
    VersementPlanCardComponent,
    SharedModule,
    StepComponent,
  ],
  templateUrl: './versement-support-per.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VersementSupportPerComponent {
  private readonly versement = inject(VERSEMENT_PROVIDER);
  private readonly panachage = inject(PANACHAGE_PROVIDER);

  readonly plan = input.required<DispositifChoisi>();

  protected readonly chain = splitChain(this.plan);
  /** Undefined, which is a failure, when the insurer doesn't know the pocket that was chosen. */
  protected readonly compartiment = rxResource({
    params: this.plan,
    stream: ({ params: { idContratPER, listDispos } }) =>
      this.panachage.getAffiliations(true).pipe(
        map(affiliations => affiliations.find(({ idContrat }) => idContrat === idContratPER)?.compartiments),
        map(all =>
          all?.find(({ codeCompartiment }) => codeCompartiment === listDispos[0]?.codePocheEpargneRetraite),
        ),
      ),
  });
  private readonly loaded = computed(() =>
    this.compartiment.hasValue() ? this.compartiment.value() : undefined,
  );
  protected readonly form: CompartmentAllocation = new CompartmentAllocation({
    compartiment: this.loaded,
    total: () => netOf(this.plan()),
    start: () => {
      const { isReparti, lignesCompartiment = [], repartitionCible } = this.plan();
      return {
        shareOf: line => {
          if (!isReparti) return 0;
          return repartitionCible?.modified
            ? lignesCompartiment.find(({ key }) => key === line.key)?.pourcentage
            : line.pourcentage;
        },
        profilDeRisque: repartitionCible?.investissementAHorizon?.profilDeRisque,
        isApplied: this.form.isLone() || (isReparti && !repartitionCible?.modified),
      };
    },
  });
  protected readonly split = this.form.split;
  protected readonly summary = computed(() =>
    this.split.summary('versement#placement.net', this.plan().typeDispositif),
  );

  protected next(): void {
    const plan = this.plan();
    const lignes = this.form.lignes();
    const repartitionCible = {
      ...this.panachage.buildRepartitionCibleVersement(
        {
          numContrat: plan.numeroContratPER ?? plan.codeDispositifMetier,
          codeCompartiment: this.loaded()!.codeCompartiment,
          choixPerimetre: PanachagePerimetreEnum.FLUX,
          montantVersement: netOf(plan),
          isVersementUnique: this.versement.frequenceVersement === 'unique',
          lignes,
        },
        this.split.unit() === 'euros',
      ),
      modified: !this.form.isApplied(),
      montantBrutVersement: plan.montantSaisi,
      montantNetVersement: netOf(plan),
      montantFraisVersement: plan.montantFrais,
      tauxFraisVersement: plan.pourcentageFrais,
    };
    const percents = pourcentagesCible(lignes, this.split.limit());
    const lignesCompartiment = this.split.shares().map(({ line: { key, fond }, amount }) => ({
      key,
      ...(fond ? { libelleFonds: fond.libelleFonds } : { profilDeRisque: this.form.profilDeRisque() }),
      montant: amount,
      pourcentage: percents.find(one => one.key === key)?.pourcentage ?? 0,
    }));
    this.panachage.saveReparitionCible(repartitionCible);
    this.chain.next({ ...plan, repartitionCible, lignesCompartiment, isReparti: true, isPercent: true });
  }
}

/*
 * Spreads the net amount of a payment over the funds of one compartment and saves the result as
 * the target allocation. The compartment is loaded by its two routed names and feeds the form,
 * which starts from a stored allocation, from a new one, or from the compartment as it is
 * invested. On next() the form's lines become a target, which is completed with the amounts, the
 * fees and the perimeter, and is saved for the payment and recap steps.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { PanachagePerimetreEnum } from '@zuv/models';
import { netOf } from '../../core/versement-rachat/dispositif-choisi';
import { CompartmentAllocation } from '../../shared/allocation/compartment-allocation';
import { CompartmentFormComponent } from '../../shared/allocation/compartment-form.component';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { motifRejet } from '../arbitrage/perimetre';
import { CompartimentCardComponent } from '../compartiment/compartiment-card.component';
import { CompartimentInconnuComponent } from '../compartiment/compartiment-inconnu.component';
import { ComplementComponent } from '../compartiment/complement.component';
import { isModified, startOf } from '../compartiment/lignes';
import { routedNames } from '../compartiment/routed-compartiment';
import { AMOUNT_STEP, VersementCompartiment } from './versement-compartiment';

const { FLUX, FLUX_STOCK } = PanachagePerimetreEnum;

/** What the fees leave of the payment, over the compartment: as it is invested today, or anew. */
@Component({
  selector: 'app-versement-repartition',
  imports: [
    AmountTextPipe,
    CompartimentCardComponent,
    CompartimentInconnuComponent,
    CompartmentFormComponent,
    ComplementComponent,
    LoadedDirective,
    SharedModule,
    StepComponent,
  ],
  templateUrl: './versement-repartition.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VersementRepartitionComponent {
  private readonly payment = inject(VersementCompartiment);
  private readonly panachage = this.payment.panachage;
  private readonly journey = inject(Journey);
  private readonly names = routedNames();
  /**
   * The allocation kept for these same two names, if there is one. It is read once, before the
   * compartment has loaded, and gives the form and the perimeter box their first state.
   */
  private readonly stored = this.payment.repartitionFor(...this.names);

  protected readonly plan = this.payment.plan;
  protected readonly amountStep = AMOUNT_STEP;
  protected readonly motifRejet = motifRejet;
  protected readonly compartiment = rxResource({
    stream: () => this.panachage.loadCompartiment(...this.names),
  });
  /**
   * Null while the compartment is loading and after a failed load, so the form and the summary
   * need not know the states of the resource.
   */
  protected readonly found = computed(() =>
    this.compartiment.hasValue() ? this.compartiment.value() : null,
  );

  /**
   * The start callback reads form itself, which works only once the field is assigned. Until the
   * compartment has loaded, the missing options make isFixed true before form is touched.
   */
  protected readonly form: CompartmentAllocation = new CompartmentAllocation({
    compartiment: () => this.found()?.compartiment,
    total: () => netOf(this.plan),
    partial: true,
    // A compartment is paid into as it is while its allocation can't be changed, and until she changes one whose
    // profile isn't known.
    start: () => {
      // Without options.flux the compartment is taken as it is, even if an allocation was stored.
      // With it, a stored allocation wins, and the lack of a profile matters only when nothing is
      // stored.
      const isFixed = !this.found()?.options.flux || (!this.stored && this.form.lacksProfil());
      return isFixed ? { ...startOf(), isApplied: true } : startOf(this.stored);
    },
  });
  protected readonly summary = computed(() =>
    this.found() ? this.form.split.summary('versement#placement.net', this.plan.typeDispositif) : undefined,
  );
  /** The allocation is for the holdings too. */
  protected readonly perimetre = signal(this.stored?.perimetre === FLUX_STOCK);

  protected next(): void {
    const { form, plan } = this;
    const [numContrat, codeCompartiment] = this.names;
    const target = this.panachage.buildRepartitionCibleVersement(
      {
        numContrat,
        codeCompartiment,
        montantVersement: netOf(plan),
        isVersementUnique: this.payment.versement.frequenceVersement === 'unique',
        lignes: form.lignes(),
      },
      form.split.unit() === 'euros',
    );
    // An allocation applied as it stands counts as unmodified without any comparison. Otherwise
    // the target is compared with the compartment.
    const modified = !form.isApplied() && isModified(this.found()!.compartiment, target);
    // The spread comes first, so the fields below it win over those of the target. A ticked box
    // gives FLUX_STOCK even if no line was changed. Unticked, a change gives FLUX, and no change
    // leaves the perimeter undefined, for which the recap shows no effect text. The save has to
    // come before the move, as the route looks for repartitionCible to call this step done.
    this.panachage.saveReparitionCible({
      ...target,
      perimetre: this.perimetre() ? FLUX_STOCK : modified ? FLUX : undefined,
      modified,
      montantBrutVersement: plan.montantSaisi,
      montantNetVersement: netOf(plan),
      montantFraisVersement: plan.montantFrais,
      tauxFraisVersement: plan.pourcentageFrais,
    });
    this.journey.next();
  }
}

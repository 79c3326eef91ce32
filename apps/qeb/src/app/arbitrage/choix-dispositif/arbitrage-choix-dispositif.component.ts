/*
 * Splits the amount of the sale between the target plans, before the funds of each are chosen. The
 * source and its possible targets come from the provider's entries, and the sub-plans of one plan
 * are merged into one line. The allocation starts with the whole amount on the source's own plan.
 * Arriving here clears the stored split; Continue stores a new one, whose order is also the order
 * in which the fund steps follow.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { removeDuplicates } from '@zuv/utils';
import { isEpargneRetraite } from '../../core/utils/plan-family';
import { getSourceAmount } from '../../core/utils/source-amount';
import { Allocation } from '../../shared/allocation/allocation';
import { AllocationFormComponent } from '../../shared/allocation/allocation-form.component';
import { LineTemplateDirective } from '../../shared/allocation/line-template.directive';
import { infosDeblocage } from '../../shared/dispositifs/infos-deblocage/infos-deblocage';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { HelpWidgetComponent } from '../../shared/help/help-widget/help-widget.component';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { ARBITRAGE_PROVIDER } from '../arbitrage.provider';
import { cheminCible } from '../choix-cible/chemin-cible';

/** The saver spreads the amount over the plans that his source may go to. Each visit starts afresh. */
@Component({
  selector: 'app-arbitrage-choix-dispositif',
  imports: [
    AllocationFormComponent,
    AmountTextPipe,
    HelpWidgetComponent,
    LineTemplateDirective,
    SharedModule,
    StepComponent,
  ],
  template: `
    <app-step
      [question]="{
        key: 'arbitrage#dispositifs.question',
        interpolation: { montant: montantSaisi | amountText },
      }"
      [displayBar]="false"
      [summary]="summary()"
      [blocked]="split.blocker"
      (next)="next()"
    >
      <section class="card block">
        <header>
          <div>
            <h3><trad key="arbitrage#accueil.plans" /></h3>
            <p>
              <trad [key]="lines.length ? 'arbitrage#dispositifs.detail' : 'arbitrage#dispositifs.aucun'" />
            </p>
          </div>
          <app-help-widget faqType="K9RW_ARB_ZUV_CIBLE" />
        </header>
        <app-allocation-form [allocation]="split" [switchable]="false">
          <ng-template let-line place="below" [appLineOf]="split">
            @if (line.locksLonger) {
              <div class="note note-warning">
                <app-icon name="danger" />
                <div>
                  <p><trad key="arbitrage#dispositifs.retraite" /></p>
                  <button
                    type="button"
                    class="link"
                    (click)="openInfosDeblocageModal(line.typeDispositif, line.label)"
                  >
                    <trad key="arbitrage#dispositifs.deblocage" />
                  </button>
                </div>
              </div>
            }
          </ng-template>
        </app-allocation-form>
      </section>
    </app-step>
  `,
  styleUrl: '../options.scss',
  styles: '.note { margin-top: var(--qeb-2); padding-bottom: var(--qeb-1); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ArbitrageChoixDispositifComponent {
  private readonly arbitrage = inject(ARBITRAGE_PROVIDER);
  private readonly journey = inject(Journey);
  protected readonly openInfosDeblocageModal = infosDeblocage();

  private readonly entries = this.arbitrage.entries();
  /**
   * A source plan must already be chosen; its type then ensures that there is a first sub-plan.
   */
  private readonly plan = this.arbitrage.planSource![0];

  /**
   * The amount stored by the source step, already capped there at what the kept maturities are
   * worth.
   */
  protected readonly montantSaisi = getSourceAmount(this.entries.source!.fondsSource) ?? 0;
  /** A line stands for all the sub-plans of one plan: its code names it. */
  protected readonly lines = removeDuplicates(this.entries.fondsCibles ?? [], 'codeDispositifMetier').map(
    cible => ({
      idDispositif: cible.codeDispositifMetier,
      label: cible.libelleDispositifMetier,
      facts: [cible.libelleEntreprise],
      typeDispositif: cible.typeDeDispositif,
      locksLonger:
        isEpargneRetraite(cible.typeDeDispositif) && !isEpargneRetraite(this.plan.typeDeDispositif),
    }),
  );
  /**
   * The starting entry is keyed by plan code, as the lines use that code for `idDispositif` and
   * have no fund. For a sale of 500, the source's own plan starts with 500 and the others with no
   * entry.
   */
  protected readonly split = new Allocation({
    total: () => this.montantSaisi,
    lines: () => this.lines,
    initial: () => ({ entries: { [this.plan.codeDispositifMetier]: this.montantSaisi } }),
  });
  protected readonly summary = computed(() => this.split.summary('arbitrage#resume.total'));

  constructor() {
    // Field initializers run before this body, so `entries` was read before the clearing. A saver
    // who leaves without Continue therefore has no split stored.
    this.arbitrage.setRepartition(undefined);
  }

  protected next(): void {
    // Here `idDispositif` holds a plan code, not the identifier of a sub-plan. It goes back under
    // its real name, by which the fund step looks up the plan's amount.
    const repartition = this.split
      .shares()
      .map(({ line, amount }) => ({ codeDispositifMetier: line.idDispositif, montant: amount }));
    // Storing must come before the navigation: the fund step reads the split once, as it is built.
    this.arbitrage.setRepartition(repartition);
    // At least one share is needed to have a first plan to open. The step's `blocked` input is
    // bound to the allocation's blocker.
    this.journey.go(cheminCible(repartition[0]!));
  }
}

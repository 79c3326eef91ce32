import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { netOf } from '../../core/versement-rachat/dispositif-choisi';
import type { DispositifChoisi } from '../../core/versement-rachat/versement.model';
import { VERSEMENT_PROVIDER } from '../../core/versement-rachat/versement.provider';
import { Allocation } from '../../shared/allocation/allocation';
import { AllocationFormComponent } from '../../shared/allocation/allocation-form.component';
import { lineKey } from '../../shared/allocation/allocation.model';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { paymentRefusals } from '../obstacles';
import { VersementPlanCardComponent } from '../versement-plan-card.component';
import { splitChain } from './split-chain';

/** What the fees leave of a payment into an "ART 83" contract, over the contract's supports. */
@Component({
  selector: 'app-repartition-contrat',
  imports: [AllocationFormComponent, AmountTextPipe, VersementPlanCardComponent, SharedModule, StepComponent],
  template: `
    <app-step
      [question]="{
        key: 'versement#placement.question',
        interpolation: { montant: split.total() | amountText },
      }"
      [label]="refusal() ? null : 'ui.button.continuer'"
      [summary]="refusal() ? undefined : summary()"
      [blocked]="split.blocker"
      [backTo]="chain.backTo()"
      (back)="chain.back()"
      (next)="nextArt83()"
    >
      @if (refusal(); as reason) {
        <p class="note note-warning">
          <app-icon name="danger" />
          <trad [key]="reason" />
        </p>
      } @else {
        <app-plan-card [plan]="plan()">
          <p about>
            <trad
              key="versement#placement.contrat"
              [interpolation]="{
                brut: plan().montantSaisi | amountText,
                frais: plan().montantFrais | amountText,
              }"
            />
          </p>
          <app-allocation-form
            [allocation]="split"
            [typeDispositif]="plan().typeDispositif"
            typeParcours="VV"
            [showPercent]="true"
          />
        </app-plan-card>
      }
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RepartitionContratComponent {
  private readonly codeTypeVersement = inject(VERSEMENT_PROVIDER).codeTypeVersement;
  private readonly refusalOf = paymentRefusals();

  readonly plan = input.required<DispositifChoisi>();

  protected readonly chain = splitChain(this.plan);
  /** A contract without any fund takes no payment either. */
  protected readonly refusal = computed(() =>
    this.refusalOf(this.plan().supports?.length ? this.plan().typeVersements : [], this.codeTypeVersement),
  );
  private readonly lines = computed(() => {
    const { supports = [], listDispos } = this.plan();
    return supports.map(support => ({
      support,
      idDispositif: listDispos[0]!.idDispositif,
      label: support.libelleFonds,
      fond: {
        idFonds: support.idFonds,
        libelle: support.libelleFonds,
        libelleFonds: support.libelleFonds,
        SRRI: support.risque,
      },
    }));
  });
  protected readonly split = new Allocation({
    total: () => netOf(this.plan()),
    lines: this.lines,
    oddCent: 'last',
    initial: () => ({
      entries: Object.fromEntries(this.lines().map(line => [lineKey(line), line.support.montantSupport])),
    }),
  });
  protected readonly summary = computed(() =>
    this.split.summary('versement#placement.net', this.plan().typeDispositif),
  );

  protected nextArt83(): void {
    const supports = this.lines().map(line => {
      const { amount = 0, percent = 0 } = this.split.shareOf(line) ?? {};
      return { ...line.support, montantSupport: amount, pourcentageSupport: percent };
    });
    this.chain.next({
      ...this.plan(),
      supports,
      isReparti: true,
      isPercent: this.split.unit() === 'pourcentage',
    });
  }
}

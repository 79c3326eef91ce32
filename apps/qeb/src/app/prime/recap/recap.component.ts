/*
 * Shows the answer for a last look, sends it, and hands a record of it to the confirmation. The
 * bonus, the chosen plans and the instructions are read once from the provider while the page is
 * built, so the earlier steps must have filled it by then. Only the matching is asked for here,
 * and its estimate feeds both the plan cards and the record. Sending goes from `confirm` through
 * the warning to `validate`, then on to the end, or back to the choice of plans after a refusal.
 */
import { ChangeDetectionStrategy, Component, computed, inject, viewChild } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { ConfirmOperationEnum } from '@zuv/models';
import { sumAmounts } from '@zuv/utils';
import { ErrorSecurityEnum } from '../../core/error-handler/error-codes';
import type { Instruction } from '../../core/operation/bo/bo.model';
import { RiskWarningComponent } from '../../shared/fonds/risk-warning.component';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { ReglementComponent } from '../../shared/individu/reglement/reglement.component';
import { ConsentComponent } from '../../shared/journey/consent.component';
import { Journey } from '../../shared/journey/journey';
import type { RecapLine } from '../../shared/journey/recap-lines.component';
import { StepComponent, type StepSummary } from '../../shared/journey/step.component';
import { explainOptionForm } from '../../shared/operation/option-form/refusal';
import { pacteAlert } from '../../shared/paiement/pacte-alert';
import { OrderByPipe } from '../../shared/pipes/lists.pipe';
import { ThemeDispositifPipe } from '../../shared/pipes/theme.pipe';
import { securedSubmission } from '../../shared/securisation/secured-submission';
import { SharedModule } from '../../shared/shared.module';
import { PRIME_PROVIDER } from '../prime.provider';
import { supportsPath } from '../supports-choice/path';
import type { SynthesePrime } from '../synthese/synthese.component';
import { PrimeRecapPlanComponent } from './prime-recap-plan.component';

/** The whole answer, as it will be sent. */
@Component({
  selector: 'app-prime-recap',
  imports: [
    AmountTextPipe,
    ConsentComponent,
    OrderByPipe,
    PrimeRecapPlanComponent,
    ReglementComponent,
    RiskWarningComponent,
    SharedModule,
    StepComponent,
  ],
  templateUrl: './recap.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RecapComponent {
  private readonly prime = inject(PRIME_PROVIDER);
  private readonly journey = inject(Journey);
  private readonly themes = inject(ThemeDispositifPipe);
  private readonly warn = pacteAlert();
  protected readonly sending = securedSubmission(ErrorSecurityEnum.SECURITY_CHECK_PASSWORD);

  protected readonly bulletin = this.prime.bulletin()!;
  protected readonly bo = this.prime.bo()!;
  protected readonly dispositifs = this.prime.dispositifsChoisis();
  private readonly instructions = this.prime.instructions();
  /**
   * The way back is the funds of the last chosen plan.
   */
  protected readonly backTo = supportsPath(this.dispositifs.at(-1));

  private readonly simulation = rxResource({
    // Undefined leaves the resource idle: no request goes out when there is no matching or nothing
    // is invested.
    params: () => (this.bulletin.abd && this.instructions.length > 0) || undefined,
    stream: () => this.prime.postSimulationAbondement(this.instructions),
  });
  /** Net, by instruction. Undefined until the estimate is there; `inconnu` once it has failed. */
  protected readonly abondements = computed(() => {
    // An empty map says that no matching is due, undefined that it is not known. The plan cards
    // tell the two apart in `isIncomplete`.
    if (!this.bulletin.abd) return new Map<Instruction, number>();
    // Tested before the read, because reading the value of a failed resource throws.
    if (!this.simulation.hasValue()) return undefined;
    const { instructions } = this.simulation.value();
    // Answer and request are paired by position alone, so the order of `instructions` must not
    // change in between. The keys are the very objects that were sent, and the plan cards look
    // them up with those of `plan.instructions`.
    return new Map(instructions.map((line, place) => [this.instructions[place]!, line.mtAbondementNet]));
  });
  protected readonly inconnu = computed(() => !!this.simulation.error());
  protected readonly abondementNet = computed(() => sumAmounts([...(this.abondements()?.values() ?? [])]));

  private readonly reglement = viewChild(ReglementComponent);
  /**
   * What is paid out comes first and has no line when it is zero; `confirmedLines` builds on that
   * order.
   */
  private readonly lines: RecapLine[] = [
    ...(this.bo.collected ? [{ label: 'shared#option_form.percevez', amount: this.bo.collected }] : []),
    ...this.dispositifs.map(plan => ({ label: plan.libelleDispositifMetier, amount: plan.montantSaisi })),
  ];
  /**
   * Zero amounts are dropped from the bar only: a plan at zero keeps its line in the list.
   */
  protected readonly summary: StepSummary = {
    title: 'shared#option_form.votre_choix',
    lines: this.lines,
    total: { label: 'prime#details.net', amount: this.bo.montantMax },
    bar: [
      { amount: this.bo.collected, tint: 38 },
      ...this.dispositifs.map(plan => ({
        amount: plan.montantSaisi,
        theme: this.themes.transform(plan.typeDispositif),
      })),
    ].filter(({ amount }) => amount),
  };

  protected confirm(): void {
    this.warn(this.dispositifs, {
      // Nothing is sent unless the warning calls this back.
      accept: () => this.validate(),
      abandon: () => this.journey.go('/dashboard'),
    });
  }

  private validate(): void {
    const { operation, optionsPaiement } = this.bulletin;
    this.sending.send({
      kind: ConfirmOperationEnum.BO_PERCEPTION,
      summary: { lines: this.lines },
      request: credential => this.prime.postBulletinOptions(credential),
      explain: explainOptionForm,
      refused: () =>
        this.journey.chooseAgain(this.prime.getBulletinOptions(operation.idOpeInd), 'dispositifs'),
      // The gross matching is 0 in the record when the estimate has failed or is still on its way,
      // so a missing estimate does not hold the answer back. `satisfies` checks the object against
      // what the confirmation page takes as its `record`.
      done: () =>
        this.journey.finish({
          operation,
          optionsPaiement,
          abondement: this.simulation.hasValue() ? this.simulation.value().mtAbondementBrut : 0,
          lines: this.confirmedLines(),
        } satisfies SynthesePrime),
    });
  }

  /** The first line is what he receives: a cheque brings less. */
  private confirmedLines(): RecapLine[] {
    // Read only once the answer has gone through, and undefined if the payment block is not on the
    // page. With 300 paid out and a cheque of 295, the lines are 300, 295, then the plans; without
    // a cheque they stay as they were.
    const amount = this.reglement()?.montantCheque();
    const [percu, ...plans] = this.lines;
    return amount && percu
      ? [percu, { label: 'shared#reglement.montant_cheque', amount }, ...plans]
      : this.lines;
  }
}

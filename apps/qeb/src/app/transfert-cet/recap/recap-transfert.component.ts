/*
 * Shows the choice in the form in which it is sent, then sends it with the saver's credential. The
 * campaign, the days and the chain of plans must be in the store when the page is built.
 * `validate` hands over callbacks for the request, a refusal and a success; the last passes a
 * record to the confirmation.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ConfirmOperationEnum } from '@zuv/models';
import { ErrorSecurityEnum } from '../../core/error-handler/error-codes';
import { isEpargneRetraite } from '../../core/utils/plan-family';
import { dureeBlocageText, PlanHeadComponent } from '../../shared/dispositifs/plan-head.component';
import { ProfilTextPipe } from '../../shared/dispositifs/profil-text.pipe';
import { RiskWarningComponent } from '../../shared/fonds/risk-warning.component';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { ConsentComponent } from '../../shared/journey/consent.component';
import { Journey } from '../../shared/journey/journey';
import { RecapLinesComponent } from '../../shared/journey/recap-lines.component';
import { StepComponent } from '../../shared/journey/step.component';
import { explainOptionForm } from '../../shared/operation/option-form/refusal';
import { securedSubmission } from '../../shared/securisation/secured-submission';
import { SharedModule } from '../../shared/shared.module';
import { daysSummary } from '../days-summary';
import { inOneUnit, pathOfPlan } from '../jours';
import type { SyntheseTransfert } from '../synthese/synthese-transfert.component';
import { TRANSFERT_CET_PROVIDER } from '../transfert-cet.provider';

/** The whole choice as it will be sent, read once: a success empties the slice while this page still shows. */
@Component({
  selector: 'app-recap-transfert',
  imports: [
    AmountTextPipe,
    ConsentComponent,
    PlanHeadComponent,
    ProfilTextPipe,
    RecapLinesComponent,
    RiskWarningComponent,
    SharedModule,
    StepComponent,
  ],
  templateUrl: './recap-transfert.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RecapTransfertComponent {
  private readonly cet = inject(TRANSFERT_CET_PROVIDER);
  private readonly journey = inject(Journey);
  protected readonly sending = securedSubmission(ErrorSecurityEnum.SECURITY_CHECK_PASSWORD);

  protected readonly dureeBlocageText = dureeBlocageText;
  protected readonly opTrsf = this.cet.opeCet()!;
  /**
   * The same conversion as in `answerOf`, so the page shows the values that are sent. With 500 and
   * 300 euros for 4 days and 100 percent for 2 others, it shows 41.67, 25 and 33.33 percent.
   */
  protected readonly repartition = inOneUnit(this.cet.maRepartition());
  /**
   * Undefined when no plan that gets days is a retirement plan.
   */
  protected readonly retraite = this.repartition.find(({ plan }) => isEpargneRetraite(plan.typeDispositif))
    ?.plan;
  /**
   * The outer call injects, so it needs a field initializer; the inner one sums up the stored days
   * at once.
   */
  protected readonly summary = daysSummary()(this.cet.transferttReparti()!);
  /**
   * Back leads to the last plan of the chain, which must have at least one.
   */
  protected readonly backTo = pathOfPlan(this.cet.steps().at(-1)!);

  protected validate(): void {
    const { lines, total } = this.summary;
    const synthese: SyntheseTransfert = { operation: this.opTrsf, lines, total };
    this.sending.send({
      kind: ConfirmOperationEnum.BULLETIN_OPTION,
      summary: { lines: [...lines, total] },
      // Builds the answer from the store at the time of the call, not from the fields above, so
      // the store must still hold the same choice.
      request: credential => this.cet.postBulletinOptionsTransfert(credential),
      explain: explainOptionForm,
      // Loading again also tells whether the form has closed meanwhile; if so, `getTransfertOp`
      // clears the slice.
      refused: () => this.journey.chooseAgain(this.cet.getTransfertOp(this.opTrsf.idOpeInd), 'saisie'),
      done: () => this.journey.finish(synthese),
    });
  }
}

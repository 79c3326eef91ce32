/*
 * Presents the finished choice for a last reading and sends it once a credential is available. Its
 * fields are plain values computed during construction from the provider's recapitulation, so
 * later changes in the provider do not alter them. The same filtered lines serve the summary on
 * the page and the submission. The secured submission drives the sending and receives callbacks
 * for the request, the wording of a refusal, the return to the choice and the end of the journey.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ConfirmOperationEnum } from '@zuv/models';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { ErrorIndividuEnum } from '../../core/error-handler/error-codes';
import { managedLook } from '../../shared/allocation/plan-lines';
import { PlanHeadComponent } from '../../shared/dispositifs/plan-head.component';
import { RiskWarningComponent } from '../../shared/fonds/risk-warning.component';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { MessagePipe } from '../../shared/glossim/message.pipe';
import { ReglementComponent } from '../../shared/individu/reglement/reglement.component';
import { ConsentComponent } from '../../shared/journey/consent.component';
import { Journey } from '../../shared/journey/journey';
import { type RecapLine, RecapLinesComponent } from '../../shared/journey/recap-lines.component';
import { StepComponent, type StepSummary } from '../../shared/journey/step.component';
import { explainOptionForm } from '../../shared/operation/option-form/refusal';
import { ThemeDispositifPipe } from '../../shared/pipes/theme.pipe';
import { securedSubmission } from '../../shared/securisation/secured-submission';
import { SharedModule } from '../../shared/shared.module';
import { AMED_PROVIDER } from '../amed.provider';
import { pathOf } from '../fonds/path';
import { dispoLabel } from '../regles';

/** The whole choice, read once: a refusal may empty the slice while this page still shows. */
@Component({
  selector: 'app-amed-validation',
  imports: [
    AmountTextPipe,
    ConsentComponent,
    MessagePipe,
    PlanHeadComponent,
    RecapLinesComponent,
    ReglementComponent,
    RiskWarningComponent,
    SharedModule,
    StepComponent,
  ],
  templateUrl: './amed-validation.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AmedValidationComponent {
  private readonly amed = inject(AMED_PROVIDER);
  private readonly journey = inject(Journey);
  private readonly themes = inject(ThemeDispositifPipe);
  /**
   * Without a loaded individual the flag is false, and the labels below are then made as for an
   * unjustified retirement.
   */
  private readonly flagRetraiteJustifiee = !!inject(APP_PROVIDER).individu?.flagRetraiteJustifiee;
  protected readonly managedLook = managedLook();
  protected readonly sending = securedSubmission(ErrorIndividuEnum.OPERATION_AMED_ERROR);

  /**
   * Going back leads to the last step that the provider lists for this choice.
   */
  protected readonly backTo = pathOf(this.amed.steps().at(-1));
  protected readonly isEuro = this.amed.isRecapInEuro();
  /**
   * Fields are initialized in the order of their declaration, so this has to stay above those that
   * read `recap`.
   */
  private readonly recap = this.amed.getRecap();
  protected readonly isRounded = this.recap.isRounded;
  protected readonly montantRembourser = this.recap.collected;
  protected readonly maintien = this.recap.maintien;
  /**
   * Each step keeps its own properties and gains a theme and an availability label, both depending
   * on the type of its plan. The flags and lines below rely on these additions.
   */
  protected readonly validationObject = this.recap.steps.map(step => ({
    ...step,
    theme: this.themes.transform(step.carte.typeDispositif),
    dispo: dispoLabel(step.type, step.carte.typeDispositif, this.flagRetraiteJustifiee),
  }));
  protected readonly hasReblocage = this.validationObject.some(({ type }) => type === 'reblocage');
  /**
   * One step with a label other than `disp` is enough to set this.
   */
  protected readonly hasLocked = this.validationObject.some(({ dispo }) => dispo !== 'disp');

  /**
   * Lines with an amount of 0 or none are dropped. With 300 collected, 0 under `maintien` and one
   * step of 200, two lines remain, 300 and 200. The total in the summary is read from the provider
   * and not added up from these lines.
   */
  private readonly lines: RecapLine[] = [
    { label: 'shared#option_form.percevez', amount: this.montantRembourser },
    { label: 'amed#option.maintien', amount: this.maintien },
    ...this.validationObject.map(({ type, carte, montant }) => ({
      label: { key: `amed#saisie.${type}`, interpolation: { plan: carte.libelleCarte } },
      amount: montant,
    })),
  ].filter(({ amount }) => amount);
  protected readonly summary: StepSummary = {
    title: 'shared#option_form.votre_choix',
    lines: this.lines,
    total: { label: 'amed#validation.total', amount: this.amed.montantSource() },
  };

  protected validate(): void {
    // The identifier is taken before anything is sent, because `refused` needs it at a time when
    // the slice may be empty.
    const { idOpeInd } = this.amed.opeAmed()!;
    this.sending.send({
      kind: ConfirmOperationEnum.BULLETIN_OPTION,
      summary: { lines: this.lines },
      // The operation is executed only when this callback receives the credential, not when `send`
      // is called with the options.
      request: credential => this.amed.executeAmed(credential),
      explain: explainOptionForm,
      // After a refusal the operation is fetched again by its identifier, and the journey returns
      // to `saisie` with that fresh answer.
      refused: () => this.journey.chooseAgain(this.amed.getAmed(idOpeInd), 'saisie'),
      done: synthese => this.journey.finish(synthese),
    });
  }
}

/*
 * Shows what a switch inside a contract will change, then sends it. The texts and lines are built
 * once from the journey's entries while the component is constructed, so the earlier steps must
 * have stored the contract and the management choice by then. On validation the same entries
 * become the order, which goes out with the credential through the secured submission. Success
 * ends the journey with a record for the confirmation, and a refusal sends the journey to its
 * empty path.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ConfirmOperationEnum } from '@zuv/models';
import { APP_PROVIDER } from '../../core/app/app.provider';
import type { SupportChoisi } from '../../core/arbitrage/arbitrage.model';
import { ErrorIndividuEnum } from '../../core/error-handler/error-codes';
import { PlanHeadComponent } from '../../shared/dispositifs/plan-head.component';
import { RiskWarningComponent } from '../../shared/fonds/risk-warning.component';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { AccuseReceptionMailComponent } from '../../shared/individu/accuse-reception-mail/accuse-reception-mail.component';
import { ConsentComponent } from '../../shared/journey/consent.component';
import { Journey } from '../../shared/journey/journey';
import { type RecapLine, RecapLinesComponent } from '../../shared/journey/recap-lines.component';
import { StepComponent } from '../../shared/journey/step.component';
import { securedSubmission } from '../../shared/securisation/secured-submission';
import { SharedModule } from '../../shared/shared.module';
import { ArbitragePerProvider } from './arbitrage-per.provider';
import { type ArbitragePerEnvoye, getArbitragePost } from './ordre-per';

/**
 * Keyed by codeTypeArbitrage. "GES" is also the type that getGestionChoisie gives to a mode
 * without a choice of type; a code not listed here yields no text.
 */
const TYPES: Readonly<Record<string, string | undefined>> = {
  ARB: 'arbitrage#contrat.type_arb',
  GES: 'arbitrage#contrat.type_ges',
  PAR: 'arbitrage#contrat.type_par',
};

/** What changes in the compartment; the saver agrees, and sends it. */
@Component({
  selector: 'app-jyx-recap',
  imports: [
    AccuseReceptionMailComponent,
    ConsentComponent,
    PlanHeadComponent,
    RecapLinesComponent,
    RiskWarningComponent,
    SharedModule,
    StepComponent,
  ],
  templateUrl: './jyx-recap.component.html',
  styles: '.note { margin-top: var(--qeb-3); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JyxRecapComponent {
  private readonly amountText = inject(AmountTextPipe);
  private readonly app = inject(APP_PROVIDER);
  private readonly arbitrage = inject(ArbitragePerProvider);
  private readonly journey = inject(Journey);
  protected readonly sending = securedSubmission(ErrorIndividuEnum.ARBITRAGE_VALIDATION_ERROR);

  private readonly entries = this.arbitrage.entries;
  private readonly gestion = this.entries.gestionFinanciereChoisie!;

  protected readonly choix = this.arbitrage.choix!;
  protected readonly typeText = TYPES[this.gestion.codeTypeArbitrage];
  /**
   * The filter drops lines without a value. getGestionChoisie leaves the profile's label null
   * under "LS" and "GE", so the profile line shows under "DR" alone.
   */
  protected readonly lines: RecapLine[] = [
    { label: 'arbitrage#accueil.compartiment', value: this.choix.nomCompartiment },
    { label: 'arbitrage#contrat.gestion', value: this.gestion.libelleInvestissement },
    { label: 'arbitrage#contrat.profil', value: this.gestion.libelleProfilInvestissement },
  ].filter(({ value }) => value);
  /**
   * linesOf uses amountText during this initialisation, so that field has to stay above. A side
   * without supports yields no lines and its title is dropped as well.
   */
  protected readonly supports = [
    { title: 'arbitrage#contrat.vendus', lines: this.linesOf(this.entries.stocksPerForm) },
    { title: 'arbitrage#contrat.achetes', lines: this.linesOf(this.entries.supportsEligiblesPerForm) },
  ].filter(({ lines }) => lines.length);

  protected validate(): void {
    const { contrat, compartiment } = this.choix;
    const post = getArbitragePost(compartiment.codeCompartiment, this.gestion, this.entries);
    const email = this.app.individu?.individuProfilDto?.email ?? undefined;
    // Shared by the submission's summary and the confirmation. With no profile, this.lines has two
    // items, the summary three with the contract, and the confirmation four with the company in
    // front.
    const lines = [{ label: 'arbitrage#contrat.contrat', value: contrat.nomContrat }, ...this.lines];
    this.sending.send({
      kind: ConfirmOperationEnum.ARBITRAGE,
      summary: { lines },
      // A function, because the credential is handed over by the submission. It is spread first,
      // so a field of the same name in the order or the email would take precedence over it.
      request: credential =>
        this.arbitrage.postArbitragesPer(contrat.idContrat, contrat.numeroAffilieRetraite, {
          ...credential,
          ...post,
          email,
        }),
      refused: () => this.journey.go(''),
      // The record carries its own copy of the reference and lines, so the confirmation does not
      // read the entries. The satisfies check ties its shape at compile time to what
      // JyxSyntheseComponent takes as input.
      done: ({ idOpeInd }) =>
        this.journey.finish(
          {
            reference: idOpeInd,
            lines: [{ label: 'arbitrage#accueil.entreprise', value: contrat.nomEntreprise }, ...lines],
          } satisfies ArbitragePerEnvoye,
          'jyx-synthese',
        ),
    });
  }

  protected tagValidationEmail(): void {
    this.app.setTc_vars({ name: 'validation_email', chapter1: 'modifier', level2: 3 });
  }

  /**
   * The default covers a list that was never stored, which gives an empty array and lets the
   * filter on supports remove that side.
   */
  private linesOf(supports: readonly SupportChoisi[] = []): RecapLine[] {
    return supports.map(({ libelleSupport, pourcentage }) => ({
      label: libelleSupport,
      value: this.amountText.transform(pourcentage, 'pourcentage'),
    }));
  }
}

/*
 * Shows a payment that is ready to be made and sends it once the saver confirms. The confirmation
 * goes through the pact alert, then through a secured submission that posts the operation. The
 * answer either ends the journey with a synthesis or, for a card, leads on to the provider.
 * Allocation, mode and payment lines are read once from VersementCompartiment, when the component
 * is created, so the earlier steps must have filled them by then. The reference kept after a
 * recorded card payment decides what the main button does next.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { ConfirmOperationEnum, type VersementEnregistre } from '@zuv/models';
import { ErrorSecurityEnum } from '../../core/error-handler/error-codes';
import { RiskWarningComponent } from '../../shared/fonds/risk-warning.component';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { TradComponent } from '../../shared/glossim/trad.component';
import { Journey } from '../../shared/journey/journey';
import { RecapLinesComponent } from '../../shared/journey/recap-lines.component';
import { StepComponent } from '../../shared/journey/step.component';
import { cardHandOver } from '../../shared/paiement/card-hand-over';
import { pacteAlert } from '../../shared/paiement/pacte-alert';
import { PlafondBoxesComponent } from '../../shared/paiement/plafond-boxes.component';
import { reglementLines } from '../../shared/paiement/reglement-lines';
import { referenceOf, type Synthese } from '../../shared/paiement/synthese/synthese';
import { securedSubmission } from '../../shared/securisation/secured-submission';
import { CompartimentCardComponent } from '../compartiment/compartiment-card.component';
import { RepartitionTableComponent } from '../compartiment/repartition-table.component';
import { routedCompartiment } from '../compartiment/routed-compartiment';
import { AMOUNT_STEP, VersementCompartiment } from './versement-compartiment';

/** Everything about to be paid, the consents of a large debit, the post, and for a card the way to its provider. */
@Component({
  selector: 'app-contrat-versement-recap',
  imports: [
    AmountTextPipe,
    CompartimentCardComponent,
    FailureNoteComponent,
    PlafondBoxesComponent,
    RecapLinesComponent,
    RepartitionTableComponent,
    RiskWarningComponent,
    StepComponent,
    TradComponent,
  ],
  template: `
    <app-step
      question="versement#recap.question"
      [label]="label()"
      [summary]="summary"
      [permissions]="['individuOperation.valider']"
      [pending]="sending.pending() || card.pending()"
      (next)="confirm()"
    >
      <app-compartiment-card [of]="found">
        <app-repartition-table
          [compartiment]="found.compartiment"
          [repartition]="repartitionCible"
          [montant]="repartitionCible.montantNetVersement"
        />
      </app-compartiment-card>
      @if (repartitionCible.perimetre; as perimetre) {
        <p class="legal"><trad [key]="'panachage#recap.effet.' + perimetre" /></p>
      }
      <section class="card">
        <h3><trad key="versement#etapes.paiement" /></h3>
        <app-recap [lines]="reglement" />
        <app-plafond-boxes [montant]="plan.montantSaisi" [mode]="mode" />
        <app-risk-warning />
      </section>
      <p side class="small quiet">
        <trad
          key="versement#placement.contrat"
          [interpolation]="{ brut: plan.montantSaisi | amountText, frais: plan.montantFrais | amountText }"
        />
      </p>
      <app-failure-note side [text]="card.failed() ? 'versement#carte.prestataire_echec' : ''" />
    </app-step>
  `,
  styles: 'h3 { margin-bottom: var(--qeb-2); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VersementRecapComponent {
  private readonly payment = inject(VersementCompartiment);
  private readonly versement = this.payment.versement;
  private readonly journey = inject(Journey);
  private readonly warnOfPact = pacteAlert();

  protected readonly found = routedCompartiment();
  protected readonly plan = this.payment.plan;
  /**
   * The assertion relies on the allocation step having saved its target. The template reads
   * montantNetVersement and perimetre from it without a check, so rendering would fail on an
   * undefined value.
   */
  protected readonly repartitionCible = this.payment.panachage.repartitionCible!;
  protected readonly mode = this.versement.modeReglementVersement!;
  protected readonly summary = this.payment.summary('versement#recap.vous_payez');
  /**
   * Field initialisers run from top to bottom, so found, versement and mode must stay declared
   * above this one. A contract without a mandate passes undefined as its IBAN.
   */
  protected readonly reglement = reglementLines(
    this.mode,
    this.found.affiliation.optionsVersement.mandat?.iban,
    this.versement,
  );

  protected readonly sending = securedSubmission(ErrorSecurityEnum.SECURITY_CHECK_PASSWORD);
  /** A card payment that is recorded: the main button now asks for the provider again, and posts nothing. */
  private readonly unpaid = signal<string | undefined>(undefined);
  protected readonly card = cardHandOver();
  protected readonly label = computed(() => (this.unpaid() ? 'versement#carte.payer' : 'ui.button.confirm'));

  /**
   * With a reference at hand the operation is already recorded, so only the provider is called.
   * Going through the post again would send the same payment twice.
   */
  protected confirm(): void {
    const reference = this.unpaid();
    if (reference) return this.payByCard(reference);
    // The alert takes a list of plans, here just the one. Nothing is posted before accept is
    // called, and abandon leaves for the dashboard with nothing sent.
    this.warnOfPact([this.plan], {
      accept: () => this.confirmAlertePacte(),
      abandon: () => this.journey.go('/dashboard'),
    });
  }

  private confirmAlertePacte(): void {
    this.sending.send({
      kind: ConfirmOperationEnum.VERSEMENT,
      summary: { lines: [this.summary.total!, ...this.reglement] },
      // The credential comes from the secured submission and has to travel with the post.
      request: credential => this.payment.post(this.found, credential),
      explain: ({ error }) => this.versement.ceilingRefusal(error),
      // A refused payment isn't sent again as it stands: the saver is taken back to choose from
      // the amount step, and versement.load() is handed over for that.
      refused: () => this.journey.chooseAgain(this.versement.load(), AMOUNT_STEP),
      // With 'CBQIN' the operation is recorded but not yet paid, so its reference goes to the
      // provider and the journey stays open. The other modes end here with the synthesis.
      done: operation =>
        this.mode === 'CBQIN'
          ? this.payByCard(referenceOf(operation))
          : this.journey.finish(this.syntheseOf(operation)),
    });
  }

  private payByCard(reference: string): void {
    // The reference is kept before the provider is called. If that call fails, the label is
    // already 'versement#carte.payer' and the next click comes back here with the same reference.
    this.unpaid.set(reference);
    this.card.redirect(() => this.payment.callPrestaCB(this.found, reference));
  }

  private syntheseOf(operation: VersementEnregistre): Synthese {
    const { idContrat, numAffilie } = this.found.affiliation;
    const { periodicite, motifLcbft, idEntrepriseChoisie: idEnt } = this.versement;
    // The recorded operation is spread last, so a field it shares with the three identifiers wins
    // over them. isLCBFT needs both a motif and a direct debit: a motif with 'CHQIN' gives false.
    return {
      operation: { idContrat, numAffilie, idEnt, ...operation },
      montant: this.plan.montantSaisi,
      mode: this.mode,
      periodicite,
      isLCBFT: !!motifLcbft && this.mode === 'PRELEV',
    };
  }
}

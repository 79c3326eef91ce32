import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { ConfirmOperationEnum, IbanFlux, Tcc, type VersementEnregistre } from '@zuv/models';
import { sumAmounts } from '@zuv/utils';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';
import { ErrorSecurityEnum } from '../../core/error-handler/error-codes';
import { accountOf } from '../../core/individu/iban-change/comptes';
import { isEpargneSalariale } from '../../core/utils/plan-family';
import { abondementOf } from '../../core/versement-rachat/dispositif-choisi';
import type { DispositifChoisi } from '../../core/versement-rachat/versement.model';
import { VERSEMENT_PROVIDER } from '../../core/versement-rachat/versement.provider';
import { RiskWarningComponent } from '../../shared/fonds/risk-warning.component';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { ConsentComponent } from '../../shared/journey/consent.component';
import { Journey } from '../../shared/journey/journey';
import { type RecapLine, RecapLinesComponent } from '../../shared/journey/recap-lines.component';
import { StepComponent } from '../../shared/journey/step.component';
import { OperationTimelineModule } from '../../shared/operation-timeline/operation-timeline.module';
import { cardHandOver } from '../../shared/paiement/card-hand-over';
import { pacteAlert } from '../../shared/paiement/pacte-alert';
import { PlafondBoxesComponent } from '../../shared/paiement/plafond-boxes.component';
import { reglementLines } from '../../shared/paiement/reglement-lines';
import { securedSubmission } from '../../shared/securisation/secured-submission';
import { SharedModule } from '../../shared/shared.module';
import { RETOUR_CB } from '../card-return';
import { summaryOf } from '../summary';
import { referenceOf, type Synthese } from '../../shared/paiement/synthese/synthese';
import { recapOf } from './recap-plan';
import { VersementRecapPlanComponent } from './versement-recap-plan.component';

const TENEURS: Record<string, string> = {
  [Tcc.HUX]: 'QIRVEL Titres',
  [Tcc.JYX]: 'QIRVEL Assurances',
  [Tcc.WUZ]: 'La Banque Sorelle',
  [Tcc.FYQ]: 'Corvane TC',
};

const getTeneurCompte = (tcc = '') => TENEURS[tcc] ?? 'Corvane ZUV';

/** Everything about to be paid, the consents, the post, and for a card the way to its provider. */
@Component({
  selector: 'app-versement-recap',
  imports: [
    AmountTextPipe,
    ConsentComponent,
    FailureNoteComponent,
    OperationTimelineModule,
    PlafondBoxesComponent,
    RecapLinesComponent,
    VersementRecapPlanComponent,
    RiskWarningComponent,
    SharedModule,
    StepComponent,
  ],
  templateUrl: './versement-recap.component.html',
  styles: 'h3 { margin-bottom: var(--qeb-2); } .then { margin-bottom: var(--qeb-4); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VersementRecapComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly versement = inject(VERSEMENT_PROVIDER);
  private readonly journey = inject(Journey);
  private readonly tcc = inject(CONFIG_PROVIDER).configTCC;
  private readonly warnOfPact = pacteAlert();

  protected readonly plans = this.versement.dispositifsChoisis;
  protected readonly montantVersement = this.versement.montantVersement;
  protected readonly mode = this.versement.modeReglementVersement!;
  protected readonly isSeuilVVOrigineFond = !!this.versement.motifOrigineFonds;
  protected readonly summary = summaryOf(this.plans, 'versement#recap.vous_payez');
  protected readonly deducted = this.plans.filter(({ natureVVDF }) => natureVVDF);
  protected readonly hasConsents =
    this.deducted.length > 0 ||
    this.isSeuilVVOrigineFond ||
    this.versement.getPlafondVVErreurSaisie(this.montantVersement, this.mode) ||
    this.versement.getPlafondVVBlanchiment(this.montantVersement, this.mode);
  /** Ending of the texts that a schedule has of its own. */
  protected readonly suffix = this.versement.periodicite ? '_programme' : '';
  protected readonly totals = this.totalsOf(this.plans);
  protected readonly reglement = this.reglementLines();
  /** What follows, without days: the back end sets them when it records the payment. */
  protected readonly suite = [
    'confirmation',
    this.versement.periodicite ? 'echeances' : this.mode,
    'achat',
    'fin',
  ];
  protected readonly hasDispositifVVMaxQuartDeRemuneration = this.plans.some(({ typeDispositif }) =>
    isEpargneSalariale(typeDispositif),
  );
  protected readonly teneur = getTeneurCompte(this.tcc);

  protected readonly sending = securedSubmission(ErrorSecurityEnum.SECURITY_CHECK_PASSWORD);
  /** A card payment that is recorded: the main button now asks for the provider again, and posts nothing. */
  private readonly unpaid = signal<string | undefined>(undefined);
  protected readonly card = cardHandOver();
  protected readonly label = computed(() => (this.unpaid() ? 'versement#carte.payer' : 'ui.button.confirm'));

  protected confirm(): void {
    const reference = this.unpaid();
    if (reference) this.payByCard(reference);
    else
      this.warnOfPact(this.plans, {
        accept: () => this.confirmAlertePacte(),
        abandon: () => this.journey.go('/dashboard'),
      });
  }

  private confirmAlertePacte(): void {
    this.sending.send({
      kind: ConfirmOperationEnum.VERSEMENT,
      summary: {
        lines: [{ label: 'versement#recap.vous_payez', amount: this.montantVersement }, ...this.reglement],
      },
      request: credential => this.versement.postVersement(credential),
      explain: ({ error }) => this.versement.ceilingRefusal(error),
      refused: () => this.journey.chooseAgain(this.versement.load(), 'versement-dispositif'),
      done: operation =>
        this.mode === 'CBQIN'
          ? this.payByCard(referenceOf(operation))
          : this.journey.finish(this.syntheseOf(operation)),
    });
  }

  private payByCard(reference: string): void {
    const { versement, card } = this;
    this.unpaid.set(reference);
    versement.keepPaiementCb(reference);
    if (versement.flagArt83) return card.redirect(() => versement.callPrestaCBJyx(reference, RETOUR_CB));
    const request = () => versement.callPrestaCB(reference, RETOUR_CB);
    if (versement.getPrestaCB() !== 'ATOS') return card.redirect(request);
    if (!versement.isVantrelActive)
      return card.offer(request, () => this.journey.go(RETOUR_CB.nonPaye, { status: 'abandoned' }));
    card.embed(request, formToken => {
      versement.keepPaiementCb(reference, formToken);
      this.app.navigate(['/versement/paiement-cb'], null, { replaceUrl: true });
    });
  }

  private syntheseOf(operation: VersementEnregistre): Synthese {
    const { choixOperation, periodicite, piecesRib, motifLcbft } = this.versement;
    return {
      operation,
      montant: this.montantVersement,
      abondement: this.totals.brut,
      mode: this.mode,
      choixOperation,
      periodicite,
      piecesRib,
      isLCBFT: !!motifLcbft,
    };
  }

  /** Nothing that an unknown matching belongs to. */
  private totalsOf(plans: readonly DispositifChoisi[]) {
    const investis = plans.map(plan => recapOf(plan, !!this.suffix).totalInvestit);
    return { investi: investis.includes(undefined) ? 0 : sumAmounts(investis), ...abondementOf(plans) };
  }

  private reglementLines(): RecapLine[] {
    const { flagArt83, individu } = this.versement;
    const account = flagArt83 ? this.versement.initVersement()?.mandat : accountOf(individu, IbanFlux.PREL);
    return reglementLines(this.mode, account?.iban, this.versement);
  }
}

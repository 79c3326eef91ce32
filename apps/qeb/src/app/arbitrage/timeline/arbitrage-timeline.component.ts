import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ConfirmOperationEnum } from '@zuv/models';
import { frenchDay } from '@zuv/utils';
import { ErrorIndividuEnum } from '../../core/error-handler/error-codes';
import { SeuilPipe } from '../../shared/fonds/seuil/seuil.pipes';
import { RiskWarningComponent } from '../../shared/fonds/risk-warning.component';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { TranslatePipe } from '../../shared/glossim/translate.pipe';
import { ConsentComponent } from '../../shared/journey/consent.component';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { OperationTimelineModule } from '../../shared/operation-timeline/operation-timeline.module';
import { securedSubmission } from '../../shared/securisation/secured-submission';
import { SharedModule } from '../../shared/shared.module';
import { ARBITRAGE_PROVIDER } from '../arbitrage.provider';
import { dansSixMois, resumeOf } from '../recap/resume';
import type { ArbitrageEnvoye } from '../synthese/arbitrage-envoye';

/** How the switch will unfold; the saver agrees, and sends it. */
@Component({
  selector: 'app-arbitrage-timeline',
  imports: [
    AmountTextPipe,
    ConsentComponent,
    OperationTimelineModule,
    SeuilPipe,
    RiskWarningComponent,
    SharedModule,
    StepComponent,
  ],
  templateUrl: './arbitrage-timeline.component.html',
  styles: '.note { margin-top: var(--qeb-5); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ArbitrageTimelineComponent {
  private readonly arbitrage = inject(ARBITRAGE_PROVIDER);
  private readonly journey = inject(Journey);
  protected readonly sending = securedSubmission(ErrorIndividuEnum.ARBITRAGE_VALIDATION_ERROR);

  protected readonly ordre = this.arbitrage.ordre()!;
  protected readonly seuil = this.ordre.arbitragePostData.seuil;
  protected readonly summary = resumeOf(this.ordre);
  protected readonly currentDate = frenchDay();
  protected readonly dateDans6Mois = dansSixMois(this.currentDate);
  protected readonly dateRachatPartEstimee = this.arbitrage.entries().datesSource?.dateProchaineVL;
  protected readonly libelleSource = this.ordre.source.pilote
    ? inject(TranslatePipe).transform('arbitrage#resume.pilote', {
        plan: this.arbitrage.planSource![0].libelleDispositifMetier,
      })
    : this.ordre.ventes[0]!.fond.libelleFonds;

  protected validate(): void {
    const { ordre, libelleSource, summary } = this;
    this.sending.send({
      kind: ConfirmOperationEnum.ARBITRAGE,
      summary: {
        lines: [{ label: 'arbitrage#resume.vendu', value: libelleSource }, ...(summary.lines ?? [])],
      },
      request: credential =>
        this.arbitrage.postArbitragesEtendus({ ...ordre.arbitragePostData, ...credential }),
      // The first page says who may not switch, and the next one reads anew what is left to switch.
      refused: () => this.journey.go(''),
      done: synthese =>
        this.journey.finish({
          synthese,
          libelleSource,
          nomEntreprise: this.arbitrage.getNomEntreprise(synthese.idEnt),
          montantDemande: ordre.montant,
          nbPartsDemande: ordre.nbParts,
          seuil: this.seuil,
        } satisfies ArbitrageEnvoye),
    });
  }
}

import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import type { DemandeService, PositionFonds } from '@zuv/models';
import { isFraisDeGestion } from '../../../core/operation/operation-facts';
import { casGestionsRachatEnCours, type OperationAffichee } from '../../../core/operation/operation.model';
import { opRachatToTimeline } from '../../../core/operation/timelines';
import { OperationTimelineModule } from '../../operation-timeline/operation-timeline.module';
import { SharedModule } from '../../shared.module';
import { dateDeFin, detailReglement } from '../reglement-rachat';
import { DetailFrameComponent, type DetailView } from './detail-frame.component';

/** A withdrawal, also one that is only simulated. */
@Component({
  selector: 'app-details-rachat',
  imports: [DetailFrameComponent, OperationTimelineModule, RouterLink, SharedModule],
  templateUrl: './details-rachat.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailsRachatComponent {
  readonly operation = input.required<OperationAffichee>();
  readonly ds = input<DemandeService>();
  readonly warningIban = input<boolean>();
  readonly warningIbanInter = input<boolean>();
  readonly isAlertOfac = input<boolean>();
  readonly mtRetentionRachat = input<number>();
  readonly fond = input<PositionFonds | null>();
  readonly modeReglement = input<string | null>();
  readonly fromSimulation = input<boolean>();
  readonly afficherStatut = input<boolean>();

  protected readonly view: DetailView = {
    facts: [
      'entreprise',
      'libelle',
      'motif',
      'demande',
      'numerisation',
      'comptabilisation',
      'brut',
      'frais',
      'typeFonds',
      'reference',
      'reglementsPrevus',
      'imposable',
      'canal',
      'contrat',
    ],
  };

  /**
   * What is only simulated has no reference, no status and no papers, and can't be cancelled. The planned days of
   * payment show only while they can be promised.
   */
  protected readonly shown = computed((): OperationAffichee => {
    const isDated = this.operation().statut !== 'ANNULE' && this.reglement().dated;
    const undated = isDated ? {} : { datePrevReglementCCB: null, datePrevReglementFCP: null };
    const unsent = {
      idOpeInd: undefined,
      statut: undefined,
      idDS: null,
      avis: [],
      operationAnnulable: false,
    };
    return { ...this.operation(), ...undated, ...(this.fromSimulation() && unsent) };
  });
  protected readonly isEstimated = computed(
    () => !!this.fromSimulation() || (!this.operation().montantNet && !isFraisDeGestion(this.operation())),
  );
  protected readonly displayTimeline = computed(() => {
    const { casDeGestion, statut } = this.operation();
    return casGestionsRachatEnCours.includes(casDeGestion ?? '') && statut !== 'ANNULE';
  });
  protected readonly statutOperationTimeline = computed(() =>
    opRachatToTimeline(this.operation(), this.ds(), this.warningIban(), this.mtRetentionRachat()),
  );

  private readonly alertes = computed(() => ({
    isAlertOfac: this.isAlertOfac(),
    warningIbanInter: this.warningIbanInter(),
    isOpException: this.operation().isOpException,
    isAssu: this.operation().metier === 'ASSU',
  }));
  protected readonly reglement = computed(() =>
    detailReglement(this.statutOperationTimeline(), this.alertes()),
  );
  protected readonly dateDeFin = computed(() => dateDeFin(this.statutOperationTimeline(), this.alertes()));
}

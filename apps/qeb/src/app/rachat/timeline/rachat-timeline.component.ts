import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import type { Operation } from '@zuv/models';
import { frenchDay } from '@zuv/utils';
import { forkJoin } from 'rxjs';
import { OPERATIONS_PROVIDER } from '../../core/operation/operations/operations.provider';
import { netParAvoirsOf } from '../../core/rachat/synthese';
import { ExternalContentDirective } from '../../shared/directives/external-content.directive';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { ConsentComponent } from '../../shared/journey/consent.component';
import { StepComponent, type StepSummary } from '../../shared/journey/step.component';
import { operationOpener } from '../../shared/operation-detail/operation-opener';
import { OperationTimelineModule } from '../../shared/operation-timeline/operation-timeline.module';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { type DonneeTimeline, undated } from '../calculs/recap';
import { RACHAT_PROVIDER } from '../rachat.provider';
import { DeuxTempsComponent } from '../widgets/deux-temps.component';
import { chosenSummary } from '../widgets/summary';
import { rachatValidation } from '../widgets/validation';

const TIMELINE = 'ui.component.operation_timeline.';

/** What will happen to each operation of the withdrawal, and its validation. */
@Component({
  selector: 'app-rachat-timeline',
  imports: [
    AmountTextPipe,
    ConsentComponent,
    DeuxTempsComponent,
    ExternalContentDirective,
    LoadedDirective,
    OperationTimelineModule,
    SharedModule,
    StepComponent,
  ],
  templateUrl: './rachat-timeline.component.html',
  styles: `
    header .btn {
      margin-inline-end: calc(-1 * var(--qeb-3));
    }
    section .note {
      margin-top: var(--qeb-4);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RachatTimelineComponent {
  protected readonly rachat = inject(RACHAT_PROVIDER);
  private readonly operations = inject(OPERATIONS_PROVIDER);
  private readonly chosen = chosenSummary();

  protected readonly detail = operationOpener();
  protected readonly validation = rachatValidation();
  protected readonly currentDate = frenchDay();
  protected readonly isRachatExceptionel = this.rachat.rachatExceptionnel();
  protected readonly undated = undated;
  protected readonly entries = this.rachat.getDonneesTimeline;
  protected readonly presenceSeuil = computed(() => this.entries().some(({ hasSeuil }) => hasSeuil));
  /** Unless a check holds back the available savings too. */
  protected readonly net = computed(() =>
    this.entries().some(({ hasAlerteSeuilRachat }) => hasAlerteSeuilRachat)
      ? undefined
      : netParAvoirsOf(this.entries().map(({ operation }) => operation)),
  );

  protected readonly ofac = rxResource({
    stream: () =>
      forkJoin({ isAlert: this.operations.isAlertOfac(), seuil: this.operations.getSeuilCreanceOfac() }),
  });
  protected readonly blocked = computed(() => !this.ofac.hasValue() && 'rachat#timeline.attendue');

  protected readonly summary = computed((): StepSummary => ({
    title: this.chosen().title,
    lines: [this.chosen().total!],
    total: { label: 'rachat#recap.net', amount: this.rachat.simulationResponse()?.montantNet },
  }));

  protected headingOf({ isRachatDispo }: DonneeTimeline): string {
    if (this.isRachatExceptionel) return 'rachat#timeline.exceptionnel';
    return `${TIMELINE}remboursement${isRachatDispo ? '_dispo' : '_justif'}`;
  }

  /** Why nobody can tell the day of payment. */
  protected waitsFor({ hasSeuil, attendPieces }: DonneeTimeline, waitsForOfac: boolean): string | null {
    if (attendPieces) return 'rachat#timeline.date_pieces';
    if (waitsForOfac) return 'rachat#timeline.date_declaration';
    return hasSeuil ? 'rachat#timeline.date_seuil' : null;
  }

  protected dateKeyOf({ isFullEntPay, isFullCCB }: DonneeTimeline): string {
    if (isFullEntPay) return `${TIMELINE}date_ent_pay_previsionnel`;
    return isFullCCB ? `${TIMELINE}date_ccb_previsionnel` : 'rachat#timeline.date_prevue';
  }

  protected reglementOf(entry: DonneeTimeline): string {
    if (entry.hasAlerteSeuilRachat) return 'rachat#timeline.retention';
    if (entry.containsEntPay) return `${TIMELINE}label_ent_pay${entry.isFullEntPay ? '' : '_partiel'}`;
    if (entry.isFullCCB) return 'rachat#timeline.ccb';
    return entry.isCCBAndFCP ? 'rachat#timeline.ccb_et_fonds' : 'rachat#timeline.fonds';
  }

  protected openDetail(operation: Operation): void {
    const simulated = {
      ...operation,
      type: 'RACH_AE',
      statut: 'FIN_SAISIE',
      evenementMotifDto: operation.typeAvoirs === 'INDISPO' ? {} : null,
      typeAvoirs: this.isRachatExceptionel ? 'DISPO' : operation.typeAvoirs,
      isOpException: this.isRachatExceptionel,
    };
    this.detail.open(simulated, { fromSimulation: true, modeReglement: this.rachat.modeReglement() });
  }

  protected validate(): void {
    const { lines = [], total } = this.summary();
    this.validation.validate([...lines, total!]);
  }
}

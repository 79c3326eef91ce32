import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { DispositifChoisi } from '../../core/versement-rachat/versement.model';
import { VERSEMENT_PROVIDER } from '../../core/versement-rachat/versement.provider';
import { managedLook } from '../../shared/allocation/plan-lines';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { dureeBlocageText } from '../../shared/dispositifs/plan-head.component';
import type { RepartitionPercola } from '../../shared/dispositifs/repartition-percola/repartition-percola.component';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { MessagePipe } from '../../shared/glossim/message.pipe';
import { RecapLinesComponent } from '../../shared/journey/recap-lines.component';
import { SharedModule } from '../../shared/shared.module';
import { VersementPlanCardComponent } from '../versement-plan-card.component';
import { recapOf } from './recap-plan';

/** One plan on the recap: its placements, its fee, its matching, and what is invested. */
@Component({
  selector: 'app-recap-plan',
  imports: [AmountTextPipe, MessagePipe, VersementPlanCardComponent, RecapLinesComponent, SharedModule],
  templateUrl: './versement-recap-plan.component.html',
  styles: '.supports { margin: var(--qeb-3) -12px -12px; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VersementRecapPlanComponent {
  private readonly versement = inject(VERSEMENT_PROVIDER);
  private readonly dialog = dialogOpener();
  protected readonly managedLook = managedLook();

  readonly plan = input.required<DispositifChoisi>();

  protected readonly blocage = computed(() => dureeBlocageText(this.plan()));
  protected readonly recap = computed(() =>
    recapOf(
      { ...this.plan(), listDispos: this.versement.getProfilRisque(this.plan().listDispos) },
      !!this.versement.periodicite,
    ),
  );
  /** Ending of the texts that a schedule has of its own. */
  protected readonly suffix = this.versement.periodicite ? '_programme' : '';

  /** The dialog lists the supports that are the contract's own, which it knows by their lack of an identifier. */
  protected openConsultationRepar(): void {
    const { typeDispositif, supports = [] } = this.plan();
    const supportsPercola = supports.map(support => ({ ...support, idFonds: undefined }));
    this.dialog.open(
      () =>
        import('../../shared/dispositifs/repartition-percola/repartition-percola.component').then(
          m => m.RepartitionPercolaComponent,
        ),
      {
        listDispos: [{ typeDispositif, positionsSalarieFondsDto: supportsPercola }],
      } satisfies RepartitionPercola,
    );
  }
}

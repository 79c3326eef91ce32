import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { DateVl } from '@zuv/models';
import type { OperationAffichee } from '../../../core/operation/operation.model';
import { opArbitrageToTimeline } from '../../../core/operation/timelines';
import { SharedModule } from '../../shared.module';
import { DetailTimelineArbitrageComponent } from '../detail-timeline-arbitrage.component';
import { DetailFrameComponent, type DetailView } from './detail-frame.component';

/** A switch between funds. */
@Component({
  selector: 'app-details-arbitrage',
  imports: [DetailFrameComponent, DetailTimelineArbitrageComponent, SharedModule],
  template: `
    <app-detail-frame [operation]="operation()" [view]="view">
      @if (operation().statut !== 'ANNULE') {
        <h2><trad key="journal#ui.page.journal.op.stat" /></h2>
        <qeb-detail-timeline-arbitrage
          [operation]="operation()"
          [statutOperationTimeline]="statutOperationTimeline()"
        />
      }
    </app-detail-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailsArbitrageComponent {
  readonly operation = input.required<OperationAffichee>();
  readonly fondVl = input<DateVl[]>();

  protected readonly view: DetailView = {
    facts: [
      'entreprise',
      'libelle',
      'demande',
      'comptabilisation',
      'brut',
      'abondement',
      'frais',
      'reference',
      'canal',
      'contrat',
    ],
    withMatching: true,
  };
  protected readonly statutOperationTimeline = computed(() =>
    opArbitrageToTimeline(this.fondVl(), this.operation()),
  );
}

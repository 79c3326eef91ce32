import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { RouterLink } from '@angular/router';
import type { OperationAffichee } from '../core/operation/operation.model';
import type { RachatTimeline } from '../core/operation/timelines';
import { libelleReglement } from '../shared/operation-detail/reglement-rachat';
import { OperationTimelineModule } from '../shared/operation-timeline/operation-timeline.module';
import { SharedModule } from '../shared/shared.module';
import { EnCoursHeadComponent } from './en-cours-head.component';

/** One withdrawal under way: when it is paid, and what its payment waits for. */
@Component({
  selector: 'app-remboursement',
  imports: [EnCoursHeadComponent, OperationTimelineModule, RouterLink, SharedModule],
  templateUrl: './remboursement.component.html',
  styles: `
    .date {
      margin-top: var(--qeb-1);
      font-weight: 600;
    }
    .note .btn {
      margin-top: var(--qeb-3);
    }
    .fondNonQuotidien::after {
      content: '*';
    }
  `,
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RemboursementComponent {
  readonly operation = input.required<OperationAffichee>();
  readonly statut = input.required<RachatTimeline>();
  /** Until it is known, no day is given: the payment may be held. */
  readonly isAlertOfac = input<boolean>();
  readonly warningIbanInter = input<boolean>();
  readonly isOpening = input(false);

  readonly detail = output();

  protected readonly kind = computed(() => {
    if (this.operation().isOpException) return 'exceptionnel';
    return this.statut().isRachatDispo ? 'dispo' : 'justif';
  });
  protected readonly reglement = computed(() =>
    libelleReglement(this.statut(), {
      isAlertOfac: this.isAlertOfac(),
      warningIbanInter: this.warningIbanInter(),
    }),
  );
  /** The payment waits for the saver, or for a check: no day can be promised. */
  protected readonly isHeld = computed(() =>
    ['label_creance', 'label_iban', 'label_retention'].includes(this.reglement()),
  );

  protected readonly dateKey = computed(() => {
    const { emissionReglement, isFullEntPay, isCCB, isSeuil, datePrevReglement } = this.statut();
    if (emissionReglement) return 'emission';
    if (!datePrevReglement || isSeuil || this.isHeld() || this.isAlertOfac() === undefined) return null;
    return `${isFullEntPay ? 'ent_pay_' : isCCB ? 'ccb_' : ''}previsionnel`;
  });
  protected readonly isNonQuotidien = computed(() => {
    const { hasFondNonQuotidien, emissionReglement, isFullEntPay, isCCB } = this.statut();
    return hasFondNonQuotidien && !emissionReglement && !isFullEntPay && !isCCB;
  });
}

import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { isEpargneRetraite, isRetraiteCollective } from '../../../core/utils/plan-family';
import { familyOfType, planLook } from '../../dispositifs/plan-look';
import { SharedModule } from '../../shared.module';
import type { PlanShare } from './breakdown';

/** One sub-plan of a breakdown: its name, a row for each fund, its total. */
@Component({
  selector: 'app-plan-share',
  imports: [NgTemplateOutlet, SharedModule],
  templateUrl: './plan-share.component.html',
  styleUrl: './plan-share.component.scss',
  host: { '[class]': 'look().theme' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlanShareComponent {
  readonly share = input.required<PlanShare>();
  /** The saver has a retirement contract. */
  readonly isIndividuAssu = input(false);
  readonly remuneration = input<number>();

  private readonly type = computed(() => this.share().plan.typeDispositif);

  protected readonly look = computed(() => planLook(familyOfType(this.type())));

  /** Only retirement plans have pockets. */
  protected readonly poche = computed(() => {
    const { naturePoche } = this.share().plan;
    return isEpargneRetraite(this.type()) && ['VVDF', 'VVNDF', 'ES', 'CO'].includes(naturePoche ?? '')
      ? `journal#ui.page.journal.op.dispo_pacte_${naturePoche}`
      : null;
  });

  protected readonly gestion = computed(() => {
    const { modeDeGestion } = this.share().plan;
    if (modeDeGestion === 'Piloté') return 'journal#ui.page.journal.op.gestion_pilotee';
    const isTold = this.isIndividuAssu() && !isRetraiteCollective(this.type());
    return modeDeGestion === 'Libre' && isTold ? 'journal#ui.page.journal.op.gestion_libre' : null;
  });
}

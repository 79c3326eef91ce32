import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { isEpargneRetraite } from '../../core/utils/plan-family';
import type { Message } from '../glossim/message';
import { MessagePipe } from '../glossim/message.pipe';
import { IconComponent } from '../ui/icon/icon.component';
import { planLook } from './plan-look';

/** Until when new money is locked in a plan. */
export function dureeBlocageText(plan: { typeDispositif: string; dureeBlocage?: number | null }): Message {
  if (isEpargneRetraite(plan.typeDispositif)) return 'shared#plan.bloque_retraite';
  const count = plan.dureeBlocage;
  return count ? { key: 'shared#plan.bloque_ans', interpolation: { count } } : 'shared#plan.disponible';
}

/** The head of a plan's card in a journey: its tile, its name and one line. What it frames stands at the right. */
@Component({
  selector: 'header[appPlanHead]',
  imports: [IconComponent, MessagePipe],
  template: `
    <span class="mark"><app-icon [name]="icon()" /></span>
    <div>
      <h3>{{ appPlanHead() }}</h3>
      @if (line(); as line) {
        <p>{{ line | message }}</p>
      }
    </div>
    <ng-content />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlanHeadComponent {
  /** The plan's name. */
  readonly appPlanHead = input.required<string>();
  readonly codeRegroupement = input.required<string>();
  readonly line = input<Message>();

  protected readonly icon = computed(() => planLook(this.codeRegroupement()).icon);
}

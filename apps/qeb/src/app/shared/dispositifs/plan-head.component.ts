import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { isEpargneRetraite } from '../../core/utils/plan-family';
import type { Message } from '../glossim/message';
import { MessagePipe } from '../glossim/message.pipe';
import { HelpWidgetComponent } from '../help/help-widget/help-widget.component';
import { IconComponent } from '../ui/icon/icon.component';
import { familyOfType, planLook } from './plan-look';

/** Until when new money is locked in a plan; empty where the back end doesn't say. */
export function dureeBlocageText(plan: { typeDispositif: string; dureeBlocage?: number | null }): Message {
  if (isEpargneRetraite(plan.typeDispositif)) return 'shared#plan.bloque_retraite';
  const count = plan.dureeBlocage;
  if (count === 0) return 'shared#plan.disponible';
  return count ? { key: 'shared#plan.bloque_ans', interpolation: { count } } : '';
}

/** Which of several plans a step is about, counted from 0; nothing for a single one. */
export function rangText(place: number, total: number, key = 'shared#plan.rang'): Message | undefined {
  return total > 1 ? { key, interpolation: { rang: place + 1, total } } : undefined;
}

/**
 * The head of a plan's card in a journey: its tile, its name, one line, its help.
 * What it frames stands at the right, or under the name when it is marked `about`.
 */
@Component({
  selector: 'header[appPlanHead]',
  imports: [HelpWidgetComponent, IconComponent, MessagePipe],
  template: `
    <span class="mark"><app-icon [name]="icon()" /></span>
    <div>
      <h3>{{ appPlanHead() }}</h3>
      @if (line(); as line) {
        <p>{{ line | message }}</p>
      }
      <ng-content select="[about]" />
    </div>
    <ng-content />
    @if (faqType(); as faqType) {
      <app-help-widget [faqType]="faqType" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlanHeadComponent {
  /** The plan's name. */
  readonly appPlanHead = input.required<string>();
  /** The plan's family, which chooses its tile; without one its type does. */
  readonly codeRegroupement = input<string>();
  readonly typeDispositif = input<string>();
  readonly line = input<Message>();
  readonly faqType = input<string>();

  protected readonly icon = computed(
    () => planLook(this.codeRegroupement() ?? familyOfType(this.typeDispositif())).icon,
  );
}

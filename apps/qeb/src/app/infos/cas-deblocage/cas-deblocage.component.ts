import { ChangeDetectionStrategy, Component, computed, input, linkedSignal, signal } from '@angular/core';
import { filterCasDeblocage } from '../../shared/dispositifs/infos-deblocage/cas-deblocage';
import { SharedModule } from '../../shared/shared.module';
import { ContentBlockComponent } from '../../shared/ui/content-block/content-block.component';
import type { Families, FamilySuffix } from '../families';
import { FamilySwitchComponent } from '../family-switch.component';

/** The classes by which each family's table marks its rows. */
const PLAN_TYPES: Record<FamilySuffix, readonly string[]> = {
  '': ['all', 'pee', 'perco', 'percol'],
  '-jyx': ['all', 'perent', 'perobl'],
};

/** When savings can be paid out before their time, and on which terms. */
@Component({
  selector: 'app-cas-deblocage',
  imports: [ContentBlockComponent, FamilySwitchComponent, SharedModule],
  templateUrl: './cas-deblocage.component.html',
  styles: `
    .cases {
      padding-block: var(--qeb-2);
    }
    .cases ::ng-deep div.all {
      margin-top: -1px;
      padding-block: var(--qeb-3);
      border-top: 1px solid var(--qeb-line);
      color: var(--qeb-ink-2);
    }
    .cases ::ng-deep strong {
      color: var(--qeb-ink);
    }
    /* Cuts the rule above whichever case the filter leaves first. */
    .cases ::ng-deep .prose {
      overflow: hidden;
    }
  `,
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CasDeblocageComponent {
  readonly families = input.required<Families>();

  /** Chosen once: turning the phone doesn't load the table again. */
  protected readonly loadMobile = window.innerWidth > 768 ? '-desktop' : '-mobile';
  protected readonly loadJyx = linkedSignal(() => this.families().first);
  protected readonly datas = computed(() => ({ ...this.families() }));

  protected readonly planTypes = computed(() => PLAN_TYPES[this.loadJyx()]);
  /** Kept over a change of family; a type of the other family hides nothing. */
  protected readonly planType = signal('all');
  protected readonly filter = computed(() => {
    const type = this.planTypes().includes(this.planType()) ? this.planType() : 'all';
    const display = this.loadMobile === '-desktop' ? 'table-row' : 'block';
    return (html: string) => filterCasDeblocage(html, type, display).html;
  });

  protected onSwitch(isZuv: boolean): void {
    this.loadJyx.set(isZuv ? '' : '-jyx');
  }
}

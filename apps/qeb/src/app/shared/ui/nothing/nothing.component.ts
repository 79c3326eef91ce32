import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { IconComponent } from '../icon/icon.component';
import { TradComponent } from '../../glossim/trad.component';
import { RingsComponent } from '../rings/rings.component';

const KINDS = {
  failed: {
    icon: 'cloud_off',
    role: 'alert',
    title: 'ui.component.nothing.failed',
    text: '',
    button: 'ui.button.reessayer',
  },
  empty: { icon: '', role: null, title: 'ui.component.nothing.empty', text: '', button: '' },
  unmatched: {
    icon: 'search_off',
    // A "status" that arrives with its text is often not said.
    role: 'alert',
    title: 'ui.component.nothing.unmatched',
    text: 'ui.component.nothing.unmatched_text',
    button: '',
  },
};

/**
 * Stands where data would be, when there is none. Every load ends in data or in one of these.
 *
 *     <app-nothing kind="failed" (press)="load()" />
 *     <app-nothing kind="empty" title="journal#…" text="journal#…"><a class="btn" …>…</a></app-nothing>
 *     <app-nothing kind="unmatched" button="journal#…" (press)="clearFilters()" />
 *
 * Each kind has texts of its own; say what failed or will appear where the page knows better.
 */
@Component({
  selector: 'app-nothing',
  imports: [IconComponent, RingsComponent, TradComponent],
  template: `
    @if (look().icon; as icon) {
      <app-icon [name]="icon" />
    } @else {
      <app-rings />
    }
    <p class="title"><trad [key]="title() || look().title" /></p>
    @if (text() ?? look().text; as text) {
      <p><trad [key]="text" /></p>
    }
    @if (button() ?? look().button; as button) {
      <button type="button" class="btn" (click)="press.emit()"><trad [key]="button" /></button>
    }
    <ng-content />
  `,
  styles: `
    .title {
      color: var(--qeb-ink);
      font: var(--mat-sys-title-large);
      text-wrap: balance;
    }
  `,
  // the browser would show the key of the title as a tooltip
  host: { class: 'state', '[attr.role]': 'look().role', '[attr.title]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NothingComponent {
  readonly kind = input.required<keyof typeof KINDS>();
  /** Keys of the texts; an empty one leaves its text out. */
  readonly title = input<string>();
  readonly text = input<string>();
  readonly button = input<string>();

  readonly press = output();

  protected readonly look = computed(() => KINDS[this.kind()]);
}

import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import type { Interpolation } from '@zuv/comp';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { SharedModule } from '../shared.module';

/** What a page tells its back bar. Pages replace the record while they live. */
export interface NavInformation {
  text: { key: string; interpolation?: Interpolation; /** Some pages put it here. */ backLink?: string };
  /** Where the arrow leads; without it to the page before. */
  backLink?: string;
  /** For the page itself, which shows the bar or not. */
  displayBar?: boolean;
  /** Colour theme of a plan's page, such as "pink". */
  theme?: string;
  /** A panel of the page that a help button opens, such as "#help-modal"; the panel has the attribute `popover`. */
  action?: string;
}

/** The top of a page: back arrow and title. What stands at its right goes inside: `<app-subnav …>…</app-subnav>`. */
@Component({
  selector: 'app-subnav',
  imports: [SharedModule],
  template: `
    @if (!hideBackArrow()) {
      <button
        type="button"
        class="btn btn-icon"
        [attr.aria-label]="'ui.button.retour' | translate"
        (click)="back()"
      >
        <app-icon name="arrow_long_prev" />
      </button>
    }
    <h1><trad [key]="navInfo().text.key" [interpolation]="navInfo().text.interpolation" /></h1>
    <ng-content />
    @if (navInfo().action; as panel) {
      <button
        type="button"
        class="btn btn-icon help"
        [attr.popovertarget]="panel.slice(1)"
        [attr.aria-label]="'ui.component.faq.help' | translate"
      >
        <app-icon name="menu_help" />
      </button>
    }
  `,
  styleUrl: './subnav.component.scss',
  host: { '[attr.data-theme]': 'navInfo().theme' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SubnavComponent {
  private readonly app = inject(APP_PROVIDER);

  readonly navInfo = input.required<NavInformation>();
  readonly hideBackArrow = input(false);
  /** The arrow leads nowhere by itself: the page has levels of its own, and listens to `stepBack`. */
  readonly hasOwnSteps = input(false);

  readonly stepBack = output();

  private readonly backLink = computed(() => this.navInfo().backLink || this.navInfo().text.backLink);

  protected back(): void {
    const link = this.backLink();
    if (this.hasOwnSteps()) this.stepBack.emit();
    else if (link) this.app.navigate([link.startsWith('/') ? link : `/${link}`]);
    else this.app.back();
  }
}

import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { HelpWidgetComponent } from '../../help/help-widget/help-widget.component';
import { SubnavComponent } from '../../subnav/subnav.component';

/**
 * The head of a plan's pages, in the plan's colour. What follows it overlaps it a little.
 *
 *     <app-plan-head title="…" backLink="/dispositif/PEG"> the main figure </app-plan-head>
 *     <div class="page"> cards </div>
 */
@Component({
  selector: 'app-plan-head',
  imports: [HelpWidgetComponent, SubnavComponent],
  template: `
    <div class="page">
      <app-subnav [navInfo]="{ text: { key: title() }, backLink: backLink() }">
        @if (faqType(); as topic) {
          <app-help-widget [faqType]="topic" />
        }
      </app-subnav>
      <ng-content />
    </div>
  `,
  styles: `
    :host {
      display: block;
      margin-bottom: -48px;
      padding-bottom: 72px;
      background: var(--qeb-head);
    }
    app-help-widget {
      margin-inline: auto -12px;
    }
    @media (min-width: 960px) {
      :host {
        margin-bottom: -72px;
        padding-bottom: 112px;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlanPageHeadComponent {
  /** A text or its key. */
  readonly title = input.required<string>();
  /** Without it the arrow leads to the page before. */
  readonly backLink = input<string>();
  /** Topic of the help. */
  readonly faqType = input<string>();
}

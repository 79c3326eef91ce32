/*
 * Builds its menu from the child routes of the route that shows it, and opens the chosen one in
 * the outlet. A new child route therefore gets its link without a change here.
 */
import { ChangeDetectionStrategy, Component, inject, ViewEncapsulation } from '@angular/core';
import { ActivatedRoute, RouterLink, RouterOutlet } from '@angular/router';

/** Every widget in every state, to be looked at on a phone and on a desk. */
@Component({
  selector: 'app-samples',
  imports: [RouterLink, RouterOutlet],
  template: `
    <nav class="page" aria-label="Samples">
      @for (family of families; track family) {
        <a class="go" [routerLink]="family">{{ family }}</a>
      }
    </nav>
    <main class="page"><router-outlet /></main>
  `,
  styles: `
    app-samples {
      nav,
      .row {
        display: flex;
        flex-wrap: wrap;
        align-items: center;
        gap: 12px 20px;
      }
      main {
        padding-bottom: 48px;
      }
      main > * > h1 {
        margin-block: 12px 20px;
      }
    }
  `,
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SamplesComponent {
  /**
   * Works only on a route that has `children`. `filter(Boolean)` drops the redirect's empty path,
   * which would otherwise give a link without text.
   */
  protected readonly families = inject(ActivatedRoute)
    .routeConfig!.children!.map(route => route.path)
    .filter(Boolean);
}

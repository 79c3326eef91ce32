/*
 * Shows the communications of one category in a slider, either within a single illustrated card or
 * as separate cards. The category input becomes a stream that selects the matching list from the
 * dashboard provider.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import type { Categorie } from '@zuv/models';
import { switchMap } from 'rxjs';
import { AlertesSliderComponent } from '../../shared/alertes/alertes-slider/alertes-slider.component';
import { RingsComponent } from '../../shared/ui/rings/rings.component';
import { DASHBOARD_PROVIDER } from '../dashboard.provider';

/** Articles and offers, in one of the two places that the page has for them. */
@Component({
  selector: 'app-communications',
  imports: [AlertesSliderComponent, RingsComponent],
  template: `
    @if (alertes(); as alertes) {
      @if (isIllustrated()) {
        <section class="card">
          <app-rings [count]="11" />
          <app-alertes-slider cardClassNames="" [alertes]="alertes" />
        </section>
      } @else {
        <app-alertes-slider [alertes]="alertes" [options]="{ slidesPerView: 'auto', spaceBetween: 20 }" />
      }
    }
  `,
  styleUrl: './communications.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CommunicationsComponent {
  private readonly dashboard = inject(DASHBOARD_PROVIDER);

  readonly categorie = input.required<Categorie>();
  /** In a card with a drawing, rather than in one card each. */
  readonly isIllustrated = input(false);

  /**
   * `switchMap` drops the former category's list when the input changes. `getCommunications` holds
   * back empty lists, so a category without any leaves the signal undefined at first, and neither
   * the card nor its rings are drawn.
   */
  protected readonly alertes = toSignal(
    toObservable(this.categorie).pipe(switchMap(categorie => this.dashboard.getCommunications(categorie))),
  );
}

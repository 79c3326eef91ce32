/*
 * Shows the bonus alerts in a slider of centred cards, and nothing until the first list arrives. A
 * list of exactly one sets the class `is-alone` on the host, for the stylesheet to use.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { AlertesSliderComponent } from '../../shared/alertes/alertes-slider/alertes-slider.component';
import { DASHBOARD_PROVIDER } from '../dashboard.provider';

/** Bonuses that wait for the saver's choice. */
@Component({
  selector: 'app-primes',
  imports: [AlertesSliderComponent],
  template: `
    @if (alertes(); as alertes) {
      <app-alertes-slider
        cardClassNames="card prime"
        [alertes]="alertes"
        [options]="{ slidesPerView: 'auto', spaceBetween: 20, centeredSlides: true }"
      />
    }
  `,
  host: { '[class.is-alone]': 'alertes()?.length === 1' },
  styleUrl: './primes.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrimesComponent {
  /**
   * Each alert is copied before its `codeMaquette` is replaced by the title, so the objects that
   * the provider emitted stay unchanged.
   */
  protected readonly alertes = toSignal(
    inject(DASHBOARD_PROVIDER)
      .getAlertePrime()
      // the analytics know a bonus by its title alone
      .pipe(map(alertes => alertes.map(alerte => ({ ...alerte, codeMaquette: alerte.title })))),
  );
}

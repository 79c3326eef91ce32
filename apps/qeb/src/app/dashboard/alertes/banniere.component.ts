/*
 * Hands the dashboard's alerts to the traffic-info component, together with the kinds it may show
 * on this platform. `requireSync` obliges `isPlatformSmartphone()` to emit as soon as it is
 * subscribed to; otherwise creating the component throws.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { TraficInfoComponent } from '../../shared/alertes/trafic-info/trafic-info.component';
import { DASHBOARD_PROVIDER } from '../dashboard.provider';

/** What the saver should know. */
@Component({
  selector: 'app-banniere',
  imports: [TraficInfoComponent],
  template: `
    @if (alertes(); as alertes) {
      <app-trafic [alerte]="alertes" [alerteTypeFilter]="kinds()" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BanniereComponent {
  /** A phone has no block for dangers alone: they stand among the others. */
  protected readonly kinds = toSignal(
    inject(APP_PROVIDER)
      .isPlatformSmartphone()
      .pipe(map(isPhone => (isPhone ? 'danger,info,warning' : 'info,warning'))),
    { requireSync: true },
  );
  /**
   * Undefined until the first list arrives, which keeps the template empty. An empty list is
   * truthy and does render the child.
   */
  protected readonly alertes = toSignal(inject(DASHBOARD_PROVIDER).getAlerteDashboard());
}

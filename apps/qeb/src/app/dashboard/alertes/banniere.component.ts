import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TraficInfoComponent } from '../../shared/trafic-info/trafic-info.component';
import { DASHBOARD_PROVIDER } from '../dashboard.provider';

/** What the saver should know. */
@Component({
  selector: 'app-banniere',
  imports: [TraficInfoComponent],
  template: `
    @if (alertes(); as alertes) {
      <app-trafic [alerte]="alertes" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BanniereComponent {
  protected readonly alertes = toSignal(inject(DASHBOARD_PROVIDER).getAlerteDashboard());
}

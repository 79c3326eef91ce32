import { NgModule } from '@angular/core';
import { DashboardProviderImpl } from './dashboard-provider.impl';
import { DashboardRoutingModule } from './dashboard-routing.module';
import { DASHBOARD_PROVIDER } from './dashboard.provider';
import { EcheancesProviderService } from './echeances/echeances-provider.impl';
import { ECHEANCES_PROVIDER } from './echeances/echeances.provider';

/** The home page, and what lies behind it. */
@NgModule({
  imports: [DashboardRoutingModule],
  providers: [
    { provide: DASHBOARD_PROVIDER, useClass: DashboardProviderImpl },
    { provide: ECHEANCES_PROVIDER, useClass: EcheancesProviderService },
  ],
})
export class DashboardModule {}

/*
 * Token under which the dashboard's data provider is injected; the type-only import adds no
 * run-time dependency on the implementation.
 */
import type { DashboardProviderImpl } from './dashboard-provider.impl';
import { InjectionToken } from '@angular/core';

export const DASHBOARD_PROVIDER = new InjectionToken<DashboardProviderImpl>('DASHBOARD_PROVIDER');

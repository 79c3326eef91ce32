/*
 * Renders the banner with one alert of type `DANGER`, on a phone and elsewhere, and expects its
 * title once in both cases. The two runs take different paths: the phone's filter includes
 * `danger`, the other one leaves it out.
 */
import { TestBed } from '@angular/core/testing';
import type { Alerte } from '@zuv/models';
import { of } from 'rxjs';
import { provideTexts } from '../../../testing/texts';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';
import { DASHBOARD_PROVIDER } from '../dashboard.provider';
import { BanniereComponent } from './banniere.component';

it.each([true, false])('tells of a refused payment, once (on a phone: %s)', async isPhone => {
  const refusal = { type: 'DANGER', title: 'Versement refusé', body: '', data: '{}' } as Alerte;
  TestBed.configureTestingModule({
    providers: [
      provideTexts(),
      { provide: APP_PROVIDER, useValue: { isPlatformSmartphone: () => of(isPhone) } },
      { provide: CONFIG_PROVIDER, useValue: { idTc: '0-XIQ1' } },
      { provide: DASHBOARD_PROVIDER, useValue: { getAlerteDashboard: () => of([refusal]) } },
    ],
  });
  const fixture = TestBed.createComponent(BanniereComponent);
  await fixture.whenStable();
  const titles = (fixture.nativeElement as HTMLElement).querySelectorAll('summary b');
  // Comparing the whole array catches both faults: a missing title gives an empty array, a
  // repeated one gives two entries.
  expect(Array.from(titles, title => title.textContent)).toEqual(['Versement refusé']);
});

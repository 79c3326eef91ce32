import { TestBed } from '@angular/core/testing';
import { provideTexts } from '../../../../testing/texts';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { PerfPasseesComponent } from './perf-passees.component';

const ONE = { codeDonnee: 'BIP_PERF_1Y_N', valeur: 2.5 };
const FIVE = { codeDonnee: 'PERF365_GLIS_5Y_N', valeur: -1 };
const OTHER = { codeDonnee: 'OTHER', valeur: 9 };

it.each([
  [[], ''],
  [[ONE, OTHER], 'Performance sur 1 an 2,50 %'],
  [[ONE, OTHER, FIVE], 'Performance sur 1 an 2,50 %, par an sur 5 ans −1,00 %'],
])('separates performances by commas: %o', async (performances, line) => {
  TestBed.configureTestingModule({
    providers: [provideTexts(), { provide: APP_PROVIDER, useValue: { activeLng: 'fr-FR' } }],
  });
  const fixture = TestBed.createComponent(PerfPasseesComponent);
  fixture.componentRef.setInput('performances', performances);
  await fixture.whenStable();
  const { textContent } = fixture.nativeElement as HTMLElement;
  expect(textContent!.replace(/\s+/g, ' ').trim()).toBe(line);
});

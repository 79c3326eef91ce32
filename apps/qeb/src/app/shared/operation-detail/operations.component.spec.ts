import { TestBed } from '@angular/core/testing';
import type { Operation } from '@zuv/models';
import { provideTexts } from '../../../testing/texts';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { OPERATIONS_PROVIDER } from '../../core/operation/operations/operations.provider';
import { OperationOpener } from './opener';
import type { OperationDetail } from './operation-detail.model';
import { OperationsComponent } from './operations.component';

const WITHDRAWAL = { type: 'RACH_AE', casDeGestion: 'PARTIEL', datePrevReglementFCP: '2026-03-19' };
const HELD = { reglements: [{ statut: 'CREANCE' }] } as OperationDetail['opzuvDefined'];

async function textOf(detail: OperationDetail): Promise<string> {
  TestBed.configureTestingModule({
    providers: [
      provideTexts(),
      { provide: APP_PROVIDER, useValue: { activeLng: 'fr-FR', hasPermissions: () => true } },
      { provide: OPERATIONS_PROVIDER, useValue: {} },
      { provide: OperationOpener, useValue: { opening: () => null } },
    ],
  });
  const fixture = TestBed.createComponent(OperationsComponent);
  fixture.componentRef.setInput('detail', detail);
  await fixture.whenStable();
  return (fixture.nativeElement as HTMLElement).textContent;
}

it.each<[string, OperationDetail, boolean]>([
  ['a withdrawal under way', { opzuvDefined: WITHDRAWAL }, true],
  ['one that a creditor holds', { opzuvDefined: { ...WITHDRAWAL, ...HELD } }, false],
  ['one of a saver who must be checked', { opzuvDefined: WITHDRAWAL, isAlertOfac: true }, false],
  ['a cancelled one', { opzuvDefined: { ...WITHDRAWAL, statut: 'ANNULE' } }, false],
  ['a scheduled one', { opzuvDefined: { ...WITHDRAWAL, casDeGestion: 'PROG' } }, true],
  ['a payment under way', { opzuvDefined: { ...WITHDRAWAL, type: 'SOUS' } }, true],
  ['a cancelled payment', { opzuvDefined: { ...WITHDRAWAL, type: 'SOUS', statut: 'ANNULE' } }, false],
])('%s has a planned day of payment only while one is known', async (_case, detail, expected) => {
  expect((await textOf(detail)).includes('Date de règlement prévue')).toBe(expected);
});

it('an operation that nobody here has named is told by its code, never by a key', async () => {
  const text = await textOf({
    opzuvDefined: { type: 'PRET', codeLibelleComm: 'PRETSOUPLE', statut: 'SUSPENDU', idOpeInd: 'OI-1' },
  });
  expect(text).toMatch(/SUSPENDU.*OI-1/);
  expect(text).not.toMatch(/\w\.\w/);
});

it('a sale whose day isn’t known is told without one', async () => {
  const text = await textOf({
    opzuvDefined: {
      type: 'ARB',
      instructions: [{ indicateurArbitrage: 'Source' }] as Operation['instructions'],
    },
  });
  expect(text).toContain('Vente à venir');
});

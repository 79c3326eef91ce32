import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { provideTexts } from '../../../../testing/texts';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { FondRecyclageProvider } from '../../../core/dispositifs/fond-recyclage/fond-recyclage.provider';
import { AuthState } from '../../../core/security/auth.state';
import { SecurityService } from '../../../core/security/security.service';
import { DialogOpener } from '../../dialog/dialog-opener';
import { AlerteFondRecyclageComponent } from './alerte-fond-recyclage.component';

const UN = { libelleFonds: 'Fonds un', libelle: 'Un', dateFinTrtII: '2026-03-24' };
const DEUX = { libelle: 'Deux', dateFinTrtII: '2026-03-31' };

async function open(data: unknown) {
  const recorded = new Subject<void>();
  const generateEvtAcquitementRecyclage = vi.fn(() => recorded);
  TestBed.configureTestingModule({
    providers: [
      provideTexts([AuthState]),
      { provide: SecurityService, useValue: {} },
      { provide: APP_PROVIDER, useValue: { activeLng: 'fr-FR' } },
      { provide: FondRecyclageProvider, useValue: { generateEvtAcquitementRecyclage } },
    ],
  });
  const app = TestBed.inject(ApplicationRef);
  const results: unknown[] = [];
  TestBed.inject(DialogOpener)
    .open(app.injector, () => Promise.resolve(AlerteFondRecyclageComponent), data, { disableClose: true })
    .closed.subscribe(result => results.push(result));
  await app.whenStable();
  const panel = document.querySelector<HTMLElement>('[role=dialog]')!;
  const [proceed, abandon] = panel.querySelectorAll<HTMLButtonElement>('footer button');
  const click = async (element: HTMLElement) => {
    element.click();
    await app.whenStable();
  };
  return {
    panel,
    proceed: proceed!,
    abandon: abandon!,
    results,
    recorded,
    click,
    box: panel.querySelector('input')!,
    funds: () =>
      (
        generateEvtAcquitementRecyclage.mock.calls as unknown as [
          { listeBnEvtDetail: { valeurAvant: string }[] }[],
        ][]
      )
        .at(-1)![0]
        .map(({ listeBnEvtDetail }) => listeBnEvtDetail.map(({ valeurAvant }) => valeurAvant)),
  };
}

it('names several funds, and goes on once the saver has ticked and the back end has recorded', async () => {
  const { panel, proceed, box, click, funds, recorded, results } = await open([UN, DEUX]);
  expect(Array.from(panel.querySelectorAll('li'), line => line.textContent.trim())).toEqual([
    expect.stringMatching(/^24\/03\/2026 - .*Fonds un$/),
    expect.stringMatching(/^31\/03\/2026 - /),
  ]);
  expect(proceed.disabled).toBe(true);
  await click(box);
  await click(proceed);
  expect([proceed.ariaBusy, results]).toEqual(['true', []]);
  expect(funds()).toEqual([
    ['Fonds un', '2026-03-24'],
    ['Deux', '2026-03-31'],
  ]);
  recorded.next();
  expect(results).toEqual([true]);
});

it('gives the button back after a failure; abandoning confirms nothing', async () => {
  const { panel, proceed, abandon, box, click, recorded, results } = await open(UN);
  expect(panel.textContent).toContain('Fonds un sont suspendues jusqu’au 24/03/2026');
  await click(box);
  await click(proceed);
  recorded.complete();
  await TestBed.inject(ApplicationRef).whenStable();
  expect([proceed.disabled, results]).toEqual([false, []]);
  await click(abandon);
  expect(results).toEqual([undefined]);
});

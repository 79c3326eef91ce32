/*
 * Drives the alert form through its rendered fields and buttons, with a fake provider in place of
 * the back end. Each test calls render, which builds the component for one fund and returns
 * helpers that act and then wait until the view is stable. The tests cover the accepted range, the
 * list that is posted, the edition without reports, and loads or saves that fail.
 */
import { TestBed } from '@angular/core/testing';
import type { AlerteFonds } from '@zuv/models';
import { type Observable, of, Subject, throwError } from 'rxjs';
import { provideTexts } from '../../../../testing/texts';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { CONFIG_PROVIDER } from '../../../core/config/config.provider';
import { AlerteVlProvider } from '../../../core/alerte/alerte-vl/alerte-vl.provider';
import { AlerteVlComponent } from './alerte-vl.component';

const CEILING: AlerteFonds = {
  id: '1',
  idFonds: 'F',
  sens: 'PLAFOND',
  type: 'VL',
  valeur: '15',
  statut: 'EN_COURS',
};
const REPORT: AlerteFonds = { id: '2', idFonds: 'F', type: 'REPORT', statut: 'EN_COURS' };

async function render({
  current = of([]),
  vl = 12.5,
  edition = 'xiq',
}: { current?: Observable<AlerteFonds[]>; vl?: number; edition?: string } = {}) {
  // Kept outside the provider so that deleteAll can emit on the same subject to which the
  // component subscribes when it is built.
  const deleted = new Subject<void>();
  const provider = {
    getAlertesFond: vi.fn(() => current),
    postAlerteFond: vi.fn((): Observable<unknown> => of(true)),
    deletedAlerte: () => deleted,
  };
  TestBed.configureTestingModule({
    providers: [
      provideTexts(),
      { provide: APP_PROVIDER, useValue: { activeLng: 'fr-FR' } },
      { provide: CONFIG_PROVIDER, useValue: { configTCC: edition } },
      { provide: AlerteVlProvider, useValue: provider },
    ],
  });
  const fixture = TestBed.createComponent(AlerteVlComponent);
  fixture.componentRef.setInput('fond', { idFonds: 'F', vl });
  await fixture.whenStable();
  const widget = fixture.nativeElement as HTMLElement;
  // Relies on the order in the template: the ceiling comes first, the floor second.
  const [above, below] = widget.querySelectorAll<HTMLInputElement>('input[inputmode]');
  const save = widget.querySelector<HTMLButtonElement>('.btn-main')!;
  return {
    provider,
    widget,
    save,
    // The third entry is undefined when there is no switch at all, and false when there is one
    // that is off.
    values: () => [
      above!.value,
      below!.value,
      widget.querySelector<HTMLInputElement>('[role=switch]')?.checked,
    ],
    fill: async (ceiling: string, floor: string) => {
      [above!.value, below!.value] = [ceiling, floor];
      // Assigning value from code fires no event, so the form learns of the text only through this
      // one.
      for (const field of [above!, below!]) field.dispatchEvent(new Event('input'));
      await fixture.whenStable();
    },
    press: async () => {
      save.click();
      await fixture.whenStable();
    },
    deleteAll: async () => {
      deleted.next();
      await fixture.whenStable();
    },
  };
}

// Both limits are inclusive: 12,5 passes as a ceiling and as a floor, while a ceiling of 12 or a
// floor of 13 lies on the wrong side of 12.5. A floor of 0 passes beside a ceiling but is not
// enough alone.
it.each([
  ['12,5', '', true],
  ['12', '', false],
  ['', '12,5', true],
  ['', '13', false],
  ['20', '-1', false],
  ['20', '0', true],
  // Neither asks for anything.
  ['', '0', false],
  ['', '', false],
])('takes a ceiling of "%s" and a floor of "%s" at 12.5: %s', async (ceiling, floor, taken) => {
  const { fill, save } = await render();
  await fill(ceiling, floor);
  expect(save.disabled).toBe(!taken);
});

it('shows what is set, sets it anew, and empties itself after a deletion', async () => {
  const { values, fill, press, provider, save, deleteAll } = await render({ current: of([REPORT, CEILING]) });
  expect(values()).toEqual(['15,00', '', true]);
  // The floor of 0 is left out of the list below, and 16,50 goes out as the string 16.5. The
  // report is sent again because its switch was on from the start.
  await fill('16,50', '0');
  await press();
  expect(provider.postAlerteFond.mock.calls).toEqual([
    [
      [
        { idFonds: 'F', sens: 'PLAFOND', type: 'VL', valeur: '16.5' },
        { idFonds: 'F', type: 'REPORT' },
      ],
    ],
  ]);
  // It came to nothing: the button is back.
  expect(save.disabled).toBe(false);
  await deleteAll();
  expect(values()).toEqual(['', '', false]);
});

// The form has no report control here, so the REPORT alert that is set neither shows nor gets
// posted.
it('knows no reports in the edition "wuz"', async () => {
  const { values, fill, press, provider } = await render({ current: of([REPORT]), edition: 'wuz' });
  expect(values()).toEqual(['', '', undefined]);
  await fill('16', '');
  await press();
  expect(provider.postAlerteFond.mock.calls).toEqual([[[expect.objectContaining({ valeur: '16' })]]]);
});

it('changes nothing before it knows what is set, and offers another try when that fails', async () => {
  const current = new Subject<AlerteFonds[]>();
  const { fill, save, widget, provider } = await render({ current });
  // A ceiling of 16 is valid at 12.5, so only the unfinished load can keep the button disabled.
  await fill('16', '');
  expect(save.disabled).toBe(true);
  // Completing without a value counts as a failure too, not just an error.
  current.complete();
  await vi.waitFor(() => expect(widget.querySelector('app-nothing')).not.toBeNull());
  widget.querySelector('button')!.click();
  // The first call came from ngOnInit, the second from the button just clicked.
  expect(provider.getAlertesFond).toHaveBeenCalledTimes(2);
});

it('keeps what was entered before it knew what is set, and fills in the rest', async () => {
  const current = new Subject<AlerteFonds[]>();
  const { values, widget } = await render({ current });
  const below = widget.querySelectorAll('input')[1]!;
  below.value = '11';
  below.dispatchEvent(new Event('input'));
  // The floor of 9 must lose against the 11 already typed, whereas the untouched ceiling and
  // switch take what arrives.
  current.next([CEILING, { ...CEILING, sens: 'PLANCHER', valeur: '9' }, REPORT]);
  await vi.waitFor(() => expect(values()).toEqual(['15,00', '11,00', true]));
});

it('names the limit as exactly as it is checked, and says when a save fails', async () => {
  const { fill, press, widget, provider } = await render({ vl: 12.3456 });
  // 12 lies below 12.3456, and the message must give all four decimals: a rounded 12,35 would
  // misstate the limit.
  await fill('12', '');
  widget.querySelector('input')!.dispatchEvent(new Event('blur'));
  await vi.waitFor(() => expect(widget.textContent).toContain('12,3456'));

  // Only the next call fails; later ones would succeed again.
  provider.postAlerteFond.mockReturnValueOnce(throwError(() => ({ status: 503 })));
  await fill('16', '');
  await press();
  expect(widget.querySelector('.note-danger')).not.toBeNull();
});

import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { TestBed } from '@angular/core/testing';
import { DateTime } from 'luxon';
import { Subject } from 'rxjs';
import { provideTexts } from '../../../../testing/texts';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { AuthState } from '../../../core/security/auth.state';
import { SecurityService } from '../../../core/security/security.service';
import { CalendarPeriodDatePickerComponent } from './calendar-period-date-picker.component';

const day = (iso: string) => DateTime.fromISO(iso);
const events = { action1: vi.fn(), action2: vi.fn() };

async function render() {
  TestBed.configureTestingModule({
    providers: [
      provideTexts([AuthState]),
      { provide: SecurityService, useValue: {} },
      { provide: APP_PROVIDER, useValue: { activeLng: 'fr-FR' } },
      { provide: DialogRef, useValue: { config: {} } },
      {
        provide: DIALOG_DATA,
        useValue: {
          title: 'Export',
          primaryBtn: { label: 'Relevé' },
          secondaryBtn: { label: 'PDF' },
          events,
        },
      },
    ],
  });
  const fixture = TestBed.createComponent(CalendarPeriodDatePickerComponent);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  return {
    picker: fixture.componentInstance,
    spinning: () => page.querySelector('.spin')?.closest('button')!.textContent.trim(),
    error: () => page.querySelector('.error')?.textContent.trim(),
    press: async (label: string) => {
      Array.from(page.querySelectorAll('button'))
        .find(button => button.textContent.trim() === label)!
        .click();
      await fixture.whenStable();
    },
    stable: () => fixture.whenStable(),
  };
}

describe('period picker', () => {
  beforeEach(() => {
    vi.clearAllMocks();
    vi.useFakeTimers({ toFake: ['Date'], now: new Date('2024-02-29T10:00') });
  });
  afterEach(() => vi.useRealTimers());

  it('offers the last 24 months, and no end before the start', async () => {
    const { picker } = await render();
    const starts = ['2022-03-01', '2022-03-02', '2024-02-29', '2024-03-01'];
    expect(starts.map(iso => picker['startDateFilter'](day(iso)))).toEqual([false, true, true, false]);

    expect(picker['endDateFilter'](day('2024-02-10'))).toBe(false);
    picker['dateStart'].set(day('2024-02-10'));
    const ends = ['2024-02-09', '2024-02-10', '2024-02-29', '2024-03-01'];
    expect(ends.map(iso => picker['endDateFilter'](day(iso)))).toEqual([false, true, true, false]);
  });

  it('asks for both days, in their order, before it acts', async () => {
    const { picker, press, error } = await render();
    picker['dateStart'].set(day('2024-02-10'));
    await press('Relevé');
    expect(error()).toContain('Choisissez une date');
    expect(events.action1).not.toHaveBeenCalled();

    picker['dateEnd'].set(day('2024-01-05'));
    await press('PDF');
    expect(error()).toContain('la fin après le début');

    picker['dateStart'].set(day('2024-01-05'));
    await press('PDF');
    expect(error()).toBeUndefined();
    expect(events.action2.mock.calls).toEqual([['05/01/2024', '05/01/2024']]);
  });

  it('acts once at a time, and frees its button when the work fails', async () => {
    const { picker, press, spinning, stable } = await render();
    const work = new Subject<void>();
    events.action1.mockReturnValue(work);
    picker['dateStart'].set(day('2024-02-10'));
    picker['dateEnd'].set(day('2024-02-11'));
    await press('Relevé');
    await press('Relevé');
    await press('PDF');
    expect(spinning()).toBe('Relevé');
    expect(events.action1).toHaveBeenCalledOnce();
    expect(events.action2).not.toHaveBeenCalled();

    work.error(new Error('refused'));
    await stable();
    expect(spinning()).toBeUndefined();
    await press('Relevé');
    expect(events.action1).toHaveBeenCalledTimes(2);
  });
});

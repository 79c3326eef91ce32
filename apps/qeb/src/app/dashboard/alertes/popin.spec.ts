/*
 * Checks that the pop-in opens one dialog when none is open, and none when one is. The component
 * subscribes in its constructor and `of` emits at once, so creating it is enough.
 */
import { TestBed } from '@angular/core/testing';
import { EMPTY, of } from 'rxjs';
import { DialogOpener } from '../../shared/dialog/dialog-opener';
import { DASHBOARD_PROVIDER } from '../dashboard.provider';
import { PopinComponent } from './popin.component';

it.each([
  ['opens over the home page', false, 1],
  ['covers nothing that the saver has opened', true, 0],
])('the pop-in %s', (_what, isOpen, times) => {
  // `EMPTY` completes without a value, so `acqAlertePopin` is not called and needs no stub.
  const open = vi.fn(() => ({ closed: EMPTY, close: vi.fn() }));
  TestBed.configureTestingModule({
    providers: [
      { provide: DialogOpener, useValue: { isOpen, open } },
      {
        provide: DASHBOARD_PROVIDER,
        useValue: { getAlertePopin: () => of({ title: 'Abondement', body: '' }) },
      },
    ],
  });
  TestBed.createComponent(PopinComponent);
  expect(open).toHaveBeenCalledTimes(times);
});

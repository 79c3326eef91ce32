import { DOCUMENT } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavigationError, Router } from '@angular/router';
import { SnackBarLoader } from '../core/app/snack-bar.loader';
import { openLater } from './failed-page';

const gone = new TypeError('Failed to fetch dynamically imported module: https://site.example/chunk-a.js');

it.each([
  ['opens from the new version when its code is gone', gone, true, 'reload', true, true],
  ['is tried again when it is the first', gone, false, 'navigate', true, true],
  ['does not load for ever', gone, false, 'reload', true, false],
  ['leaves an offline saver the one he has', gone, true, 'navigate', false, false],
  ['gives way to the sign-out, offline too', gone, true, 'navigate', false, true, '/logout'],
  ['is not helped by another try when it is faulty', new TypeError('x'), true, 'navigate', true, false],
])('a page that fails %s', (_what, error, navigated, type, onLine, reloads, url = '/dashboard?x=1') => {
  const location = { hash: '', reload: vi.fn() };
  const performance = { getEntriesByType: () => [{ type }] };
  const show = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: DOCUMENT, useValue: { location, defaultView: { navigator: { onLine }, performance } } },
      { provide: Router, useValue: { navigated } },
      { provide: SnackBarLoader, useValue: { show } },
    ],
  });
  TestBed.runInInjectionContext(() => openLater(new NavigationError(2, url, error)));
  expect(location.reload).toHaveBeenCalledTimes(reloads ? 1 : 0);
  expect(location.hash).toBe(reloads ? url : '');
  expect(show).toHaveBeenCalledTimes(reloads ? 0 : 1);
});

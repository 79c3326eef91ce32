import { Location } from '@angular/common';
import { DOCUMENT } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavigationError, Router } from '@angular/router';
import { LateFiles } from '../core/app/late-files';
import { openLater } from './failed-page';

it.each([
  ['is offered with a page loaded anew, which keeps what it was handed', '/connexion/password', false],
  ['takes the open page away when it is the sign-out', '/logout', true],
])('a page that fails %s', (_what, url, isImmediate) => {
  const location = { reload: vi.fn() };
  const replaceState = vi.fn();
  const tellMissing = vi.fn();
  const state = { login: '10000001' };
  TestBed.configureTestingModule({
    providers: [
      { provide: DOCUMENT, useValue: { location } },
      { provide: Location, useValue: { replaceState } },
      { provide: Router, useValue: { currentNavigation: () => ({ extras: { state } }) } },
      { provide: LateFiles, useValue: { tellMissing } },
    ],
  });
  TestBed.runInInjectionContext(() => openLater(new NavigationError(2, url, new TypeError('lost'))));
  expect(location.reload).toHaveBeenCalledTimes(isImmediate ? 1 : 0);

  if (!isImmediate) tellMissing.mock.lastCall![1]();
  expect(replaceState).toHaveBeenCalledExactlyOnceWith(url, '', state);
  expect(location.reload).toHaveBeenCalledOnce();
});

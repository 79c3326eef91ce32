import { TestBed } from '@angular/core/testing';
import { provideRouter, type Route, Router } from '@angular/router';
import { ReplaySubject, Subject } from 'rxjs';
import { APP_PROVIDER } from '../core/app/app.provider';
import type { NavigationData } from '../core/app/app-navigation';
import { defaultGuard } from '../core/security/guards';
import { shownPage } from './shown-page';

it.each([
  [true, 'next'],
  [false, 'first'],
])('keeps a page’s frame until the next one is let in (%s)', async (isLetIn, expected) => {
  const navigationData$ = new ReplaySubject<NavigationData>(1);
  const decision = new Subject<boolean>();
  const page = (path: string): Route => ({ path, data: { title: path }, children: [] });
  const children = [page('first'), { ...page('next'), canActivate: [() => decision] }];
  TestBed.configureTestingModule({
    providers: [
      provideRouter([{ path: '', canActivateChild: [defaultGuard], children }]),
      {
        provide: APP_PROVIDER,
        useValue: {
          navigationData$,
          setNavigationData: (data: NavigationData) => navigationData$.next(data),
        },
      },
    ],
  });
  const router = TestBed.inject(Router);
  await router.navigateByUrl('/first');
  let shown: string | undefined;
  TestBed.runInInjectionContext(shownPage).subscribe(({ title }) => (shown = title));

  const navigation = router.navigateByUrl('/next');
  await vi.waitFor(() => expect(decision.observed).toBe(true));
  expect(shown).toBe('first');

  decision.next(isLetIn);
  await navigation;
  expect(shown).toBe(expected);
});

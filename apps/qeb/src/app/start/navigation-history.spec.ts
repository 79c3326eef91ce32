import { Location } from '@angular/common';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, type Routes } from '@angular/router';
import { APP_PROVIDER } from '../core/app/app.provider';
import { log } from '../core/utils/log';
import { NavigationHistory } from './navigation-history';

@Component({ template: '' })
class Page {}

const routes: Routes = [
  { path: 'prime', canActivate: [() => TestBed.inject(Router).parseUrl('/journal')], component: Page },
  { path: '**', component: Page },
];

function application() {
  vi.spyOn(log, 'info').mockReturnValue();
  const history: string[] = [];
  const app = {
    history,
    isAuthenticated: true,
    redirectUrl: null as string | null,
    get currentUrl() {
      return TestBed.inject(Location).path();
    },
    get previousUrl() {
      return history.at(-1);
    },
    pushState: (path: string) => history.push(path),
    popState: () => history.pop(),
    clearHistory: () => history.splice(0),
    setRedirectUrl: (path: string | null) => (app.redirectUrl = path),
  };
  TestBed.configureTestingModule({
    providers: [provideRouter(routes), { provide: APP_PROVIDER, useValue: app }],
  });
  TestBed.inject(NavigationHistory).follow();
  const visit = async (...pages: string[]) => {
    for (const page of pages) {
      await TestBed.inject(Router).navigateByUrl(page);
    }
  };
  return { app, history, visit };
}

describe('navigation history', () => {
  it.each([
    ['keeps the pages that were left', ['/a', '/b', '/c?x=1', '/d'], ['/a', '/b', '/c?x=1']],
    ['drops a page on the way back to it', ['/a', '/b', '/c', '/b'], ['/a']],
    ['keeps a page once when the next one redirects', ['/a', '/prime'], ['/a']],
    ['begins anew on the home page', ['/a', '/b', '/dashboard', '/c'], ['/dashboard']],
    ['begins anew at the sign-in, which is no way back', ['/a', '/b', '/connexion', '/c'], []],
  ])('%s', async (_what, pages, left) => {
    const { history, visit } = application();
    await visit(...pages);
    expect(history).toEqual(left);
  });

  it.each(['/sso?authToken=T', '/connexion?token=T', '/connexion/password-reset/T'])(
    'takes the token out of %s',
    async page => {
      const { app, visit } = application();
      await visit(page);
      expect(app.currentUrl).toBe('/connexion');
    },
  );

  it('forgets the redirect target when its page is left, and puts the home page behind it', async () => {
    const { app, history, visit } = application();
    app.redirectUrl = '/versement?x=é';
    await visit('/versement?x=é', '/journal');
    expect(app.redirectUrl).toBeNull();
    expect(history).toEqual(['/dashboard', '/versement?x=%C3%A9']);
  });

  it('keeps the redirect target while its page was only refused', async () => {
    const { app, visit } = application();
    app.redirectUrl = '/prime';
    await visit('/prime', '/connexion', '/connexion/password');
    expect(app.redirectUrl).toBe('/prime');
  });
});

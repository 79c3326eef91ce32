import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideStore, Store } from '@ngxs/store';
import { KEEP_ON_NAVIGATION } from '@zuv/services';
import {
  GlobalReinit,
  GlossimChangeLanguageAction,
  GlossimSetLanguageAction,
  GlossimToggleAction,
} from './glossim.action';
import { GLOSSIM_STORED_LANGUAGE } from './glossim.config';
import { GLOSSIM_INITIAL_STATE } from './glossim.model';
import { GlossimModule } from './glossim.module';
import { GLOSSIM_PROVIDER } from './glossim.provider';
import { GlossimState } from './glossim.state';

class Config {
  backEndApiURI = 'https://api';
  production = true;
  basicAuth = null;
  web = false;
}

const FRENCH = {
  default: { 'ui.button.close': 'Fermer', 'ui.hello': 'Bonjour {{ nom }}, {{absent}}!' },
  prime: { a: 'A', b: 'B' },
  'prime-xiq': { b: 'B de l’édition' },
};

let stored: string | null;
let drawn: number;

@Component({ template: '' })
class Page {
  constructor() {
    drawn++;
  }
}

beforeEach(() => {
  stored = null;
  drawn = 0;
  TestBed.configureTestingModule({
    imports: [GlossimModule.forRoot(Config)],
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      provideStore([GlossimState]),
      provideRouter([{ path: 'page', component: Page }]),
      { provide: GLOSSIM_STORED_LANGUAGE, useValue: async () => stored },
    ],
  });
});

const glossim = () => TestBed.inject(GLOSSIM_PROVIDER);
const state = () => TestBed.inject(Store).selectSnapshot(state => state.GlossimState);
const tick = () => new Promise(resolve => setTimeout(resolve));

/** Answers the one request for this file. */
async function answer(file: string, texts: object, status = 200): Promise<void> {
  await tick();
  const load = TestBed.inject(HttpTestingController).expectOne(`https://api/public/i18n/${file}.json`);
  expect(load.request.context.get(KEEP_ON_NAVIGATION)).toBe(true);
  load.flush(texts, { status, statusText: String(status) });
  await tick();
}

async function load(...namespaces: (keyof typeof FRENCH)[]): Promise<void> {
  glossim().loadNamespaces(namespaces, () => undefined);
  for (const namespace of namespaces) {
    await answer(`fr-FR/${namespace}`, FRENCH[namespace]);
  }
}

describe('texts', () => {
  it.each([
    ['ui.button.close', 'Fermer'],
    ['default#ui.button.close', 'Fermer'],
    ['connexion#connexion.unknown', 'connexion.unknown'],
    ['Retraite # 2', 'Retraite # 2'],
    ['Plan C#1', 'Plan C#1'],
    ['constructor', 'constructor'],
  ])('%s gives %s', async (key, text) => {
    await load('default');
    expect(glossim().translateKey(key)).toBe(text);
  });

  it('fills places, escapes values only where HTML is shown, and leaves nothing for a missing one', async () => {
    await load('default');
    expect(glossim().translateKey('ui.hello', { nom: "L'<b>" })).toBe("Bonjour L'<b>, !");
    expect(glossim().translateHtml('ui.hello', { nom: "L'<b>" })).toBe('Bonjour L&#x27;&lt;b&gt;, !');
    expect(glossim().translateHtml('Plan <img>')).toBe('Plan &lt;img&gt;');
  });

  it.each([
    ['fr-FR', ['0 jour', '1 jour', '1.5 jour', '2 jours']],
    ['en-GB', ['0 jours', '1 jour', '1.5 jours', '2 jours']],
  ])('takes the singular where %s wants it, and only for a number', async (lng, texts) => {
    await glossim().changeLanguage(lng);
    glossim().loadNamespaces([], () => undefined);
    await answer(`${lng}/default`, {
      days: '{{count}} jours',
      days_one: '{{count}} jour',
      n: '{{count}} fonds',
    });
    expect([0, 1, 1.5, 2].map(count => glossim().translateKey('days', { count }))).toEqual(texts);
    expect(glossim().translateKey('days', { count: '1' })).toBe('1 jours');
    expect(glossim().translateKey('n', { count: 1 })).toBe('1 fonds');
  });

  it('gives the raw text by namespace, and nothing without one', async () => {
    await load('default');
    expect(glossim().loadKey('default', 'ui.hello')).toBe(FRENCH.default['ui.hello']);
    expect(glossim().loadKey('default', 'ui.unknown')).toBeUndefined();
  });
});

describe('loading', () => {
  it('shares one load between all who wait, and calls back at once when there is nothing to load', async () => {
    await load('default');
    const done = vi.fn();
    glossim().loadNamespaces(['vuxo-core:country'], done);
    const promise = glossim()._i18n.loadNamespaces('vuxo-core:country');
    await answer('fr-FR/vuxo-core/country', { 'code.FRA': 'France' });
    await promise;
    expect(done).toHaveBeenCalledOnce();
    glossim().loadNamespaces(['vuxo-core:country'], done);
    expect(done).toHaveBeenCalledTimes(2);
  });

  it('asks three times for a file that is lost, then says so, and asks again for the next one', async () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'setInterval', 'clearInterval', 'Date'] });
    const http = TestBed.inject(HttpTestingController);
    const answerOnce = async (texts: object, status = 200) => {
      await vi.advanceTimersByTimeAsync(500);
      http.expectOne('https://api/public/i18n/fr-FR/default.json').flush(texts, { status, statusText: 'x' });
    };
    const done = vi.fn();
    glossim().loadNamespaces([], done);
    const page = expect(glossim()._i18n.loadNamespaces('default')).rejects.toThrow('default');
    for (let tries = 0; tries < 3; tries++) await answerOnce({}, 503);
    await page;
    expect(done).toHaveBeenCalledExactlyOnceWith(false);

    glossim().loadNamespaces([], done);
    await answerOnce({}, 503);
    await answerOnce({ a: 'A' });
    await vi.advanceTimersByTimeAsync(0);
    vi.useRealTimers();
    expect(done).toHaveBeenLastCalledWith(true);
    expect(glossim().translateKey('a')).toBe('A');
  });

  it('takes a missing file as one without texts', async () => {
    glossim().loadNamespaces(['prime-wuz'], () => undefined);
    await answer('fr-FR/prime-wuz', {}, 404);
    expect(glossim().getResourceBundle('prime-wuz')).toEqual({});
    expect(glossim().translateKey('prime-wuz#a')).toBe('a');
  });

  it('has every namespace fetched again after a sign-out, the overrides gone', async () => {
    await load('default', 'prime', 'prime-xiq');
    glossim().override('prime', 'prime-xiq');
    expect(glossim().translateKey('prime#b')).toBe('B de l’édition');
    void glossim().reloadTranslations();
    expect(glossim().translateKey('ui.button.close')).toBe('Fermer');
    await answer('fr-FR/default', { 'ui.button.close': 'Fermer la fenêtre' });
    expect(glossim().translateKey('ui.button.close')).toBe('Fermer la fenêtre');
    await load('prime');
    expect(glossim().translateKey('prime#b')).toBe('B');
  });
});

describe('language', () => {
  it.each([
    [null, 'fr-FR'],
    ['en-GB', 'en-GB'],
    ['xx-XX', 'fr-FR'],
  ])('with %s stored, starts in %s', async (preference, lng) => {
    stored = preference;
    const start = glossim().initiI18NOptions();
    await answer(`${lng}/default`, { a: lng });
    expect(await start).toBe(lng);
    expect(glossim().translateKey('a')).toBe(lng);
    expect(document.documentElement.lang).toBe(lng);
  });

  it('switches all that is loaded, overrides too, then tells the store and draws the page anew', async () => {
    await RouterTestingHarness.create('/page?a=1');
    await load('default', 'prime', 'prime-xiq');
    glossim().override('prime', 'prime-xiq');
    TestBed.inject(Store).dispatch(new GlossimChangeLanguageAction('en-GB'));
    expect(state().activeLng).toBe('fr-FR');
    await answer('en-GB/default', { 'ui.button.close': 'Close' });
    await answer('en-GB/prime', { b: 'B in English' });
    expect(glossim().translateKey('ui.button.close')).toBe('Fermer');
    await answer('en-GB/prime-xiq', { b: 'the edition’s B' });
    expect(glossim().translateKey('ui.button.close')).toBe('Close');
    expect(glossim().translateKey('prime#b')).toBe('the edition’s B');
    expect(state().activeLng).toBe('en-GB');
    expect(TestBed.inject(Router).url).toBe('/page?a=1');
    expect(drawn).toBe(2);

    await TestBed.inject(Router).navigateByUrl('/page?a=2');
    expect(drawn).toBe(2);
  });

  it('does nothing when the language is the same or not offered', async () => {
    await RouterTestingHarness.create('/page');
    await glossim().changeLanguage('fr-FR');
    await glossim().changeLanguage('xx-XX');
    TestBed.inject(HttpTestingController).verify();
    expect(drawn).toBe(1);
  });

  it('keeps the last choice when two follow each other', async () => {
    await load('default');
    void glossim().changeLanguage('en-GB');
    void glossim().changeLanguage('fr-FR');
    await answer('en-GB/default', { 'ui.button.close': 'Close' });
    expect(glossim().translateKey('ui.button.close')).toBe('Fermer');
  });

  it('switches what a page has loaded during the change too', async () => {
    await load('default');
    void glossim().changeLanguage('en-GB');
    await load('prime');
    await answer('en-GB/default', {});
    await answer('en-GB/prime', { a: 'English A' });
    expect(glossim().translateKey('prime#a')).toBe('English A');
  });

  it('gives a namespace that was on its way during the change in the new language', async () => {
    await load('default');
    const done = vi.fn();
    void glossim().changeLanguage('en-GB');
    glossim().loadNamespaces(['journal'], done);
    await answer('en-GB/default', {});
    await answer('fr-FR/journal', { a: 'A français' });
    expect(done).not.toHaveBeenCalled();
    await answer('en-GB/journal', { a: 'English A' });
    expect(done).toHaveBeenCalledOnce();
    expect(glossim().translateKey('journal#a')).toBe('English A');
  });
});

describe('GlossimState', () => {
  it('selects what belongs to the active language', () => {
    const store = TestBed.inject(Store);
    const selected = () =>
      [GlossimState.languageCode, GlossimState.thousandsSep, GlossimState.decimalPoint].map(selector =>
        store.selectSnapshot(selector),
      );
    expect(selected()).toEqual(['fr', '\u00a0', ',']);
    store.dispatch(new GlossimSetLanguageAction('en-GB'));
    expect(selected()).toEqual(['en', ',', '.']);
  });

  it('goes back to its beginning on the reset of the application', () => {
    const store = TestBed.inject(Store);
    store.dispatch([new GlossimToggleAction(), new GlossimSetLanguageAction('en-GB')]);
    expect(state()).toEqual({ ...GLOSSIM_INITIAL_STATE, display: true, activeLng: 'en-GB' });
    store.dispatch(new GlobalReinit());
    expect(state()).toEqual(GLOSSIM_INITIAL_STATE);
  });
});

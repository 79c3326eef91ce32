import { CSP_NONCE } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DevicePlatform } from '@zuv/models';
import { Store } from '@ngxs/store';
import { BehaviorSubject, NEVER } from 'rxjs';
import { environment } from '../../environments/environment';
import { TagService } from '../core/atinternet';
import { CONFIG_PROVIDER } from '../core/config/config.provider';
import { PLATFORM } from '../core/device';
import { Edition } from './edition';
import { cleanUrl, EditionLook } from './edition-look';
import { OutsideScripts } from './outside-scripts';

const shipped = { ...environment };
const page = window as { DEBUG?: boolean };

describe('what is loaded beside the start', () => {
  const fetch = vi.fn(async (..._request: unknown[]) => new Response('/* text */'));
  const tags = { switchOff: vi.fn(), awaitScript: vi.fn() };

  beforeEach(() => {
    vi.stubGlobal('fetch', fetch);
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        { provide: CSP_NONCE, useValue: 'N1' },
        { provide: TagService, useValue: tags },
        { provide: PLATFORM, useValue: DevicePlatform.ANDROID },
      ],
    });
  });
  afterEach(() => {
    vi.unstubAllGlobals();
    Object.assign(environment, shipped);
    delete page.DEBUG;
    document.head.innerHTML = '';
  });

  it('puts the theme of the edition at the end of the head, with the nonce of the page', async () => {
    Object.assign(environment, { basicAuth: 'ab:cd' });
    await TestBed.inject(EditionLook).loadTheme();
    const style = document.head.lastElementChild as HTMLStyleElement;
    expect([style.textContent, style.nonce]).toEqual(['/* text */', 'N1']);
    expect(fetch).toHaveBeenCalledWith('./public/theme', {
      credentials: 'include',
      headers: { Authorization: 'Basic YWI6Y2Q=' },
    });
  });

  it.each([
    ['is refused', () => Promise.resolve(new Response('no', { status: 500 }))],
    ['gets lost', () => Promise.reject(new TypeError('no network'))],
  ])('rejects when the theme %s, and leaves the page alone', async (_what, answer) => {
    fetch.mockImplementationOnce(answer);
    await expect(TestBed.inject(EditionLook).loadTheme()).rejects.toThrow();
    expect(document.head.children).toHaveLength(0);
  });

  it('asks for the theme without the credentials that an address may carry', () => {
    expect(cleanUrl('https://user:pass@acceptance.example/')).toBe('https://acceptance.example');
  });

  it('gives the icons of the edition their address', () => {
    document.head.innerHTML =
      '<link id="icon-fav" data-href="favicon.gif" /><link rel="icon" href="icon.svg" />';
    TestBed.inject(EditionLook).initIcons('hux');
    const addresses = Array.from(document.head.children, link => link.getAttribute('href'));
    expect(addresses).toEqual(['assets/fav/hux/favicon.gif', 'icon.svg']);
  });

  it('dresses the page anew when a sign-in leads to another edition', () => {
    const config = new BehaviorSubject<{ tcc: string } | undefined>(undefined);
    const look = { initIcons: vi.fn(), loadTheme: vi.fn(async () => true) };
    TestBed.configureTestingModule({
      providers: [
        { provide: EditionLook, useValue: look },
        { provide: CONFIG_PROVIDER, useValue: { getConfig: () => config } },
        { provide: Store, useValue: { select: () => NEVER } },
      ],
    });
    const edition = TestBed.inject(Edition);
    edition.follow();
    edition.followIcons();
    config.next({ tcc: 'xiq' });
    config.next({ tcc: 'xiq' });
    expect(look.loadTheme).not.toHaveBeenCalled();
    config.next({ tcc: 'hux' });
    expect(look.loadTheme).toHaveBeenCalledOnce();
    expect(look.initIcons).toHaveBeenLastCalledWith('hux');
  });

  it.each([
    ['https://site.example', true, {}, 'kameleoon/kameleoon_prd.js'],
    ['https://site.example', false, {}, undefined],
    ['https://preprod.site.example', false, { DEBUG: true }, 'kameleoon/kameleoon_ppr.js'],
    ['.', true, { DEBUG: true }, 'kameleoon/kameleoon_debug.js'],
    ['.', true, {}, undefined],
  ])('A/B testing of %s, production %s, %j: %s', async (backEndApiURI, production, globals, loader) => {
    const settings = { backEndApiURI, production, abTesting: true, productionSites: ['site.example'] };
    Object.assign(environment, settings);
    Object.assign(page, globals);
    await TestBed.inject(OutsideScripts).initKameleoon();
    expect(fetch.mock.lastCall?.[0]).toBe(loader);
    expect(sessionStorage.getItem('platform')).toBe('android');
  });

  it('takes the container of the tag manager that fits the site, or does without', async () => {
    const scripts = TestBed.inject(OutsideScripts);
    await scripts.initTagCommander();
    expect(tags.switchOff).toHaveBeenCalledOnce();

    const tagManager = {
      production: 'https://tags.example/c.js',
      acceptance: 'https://tags.example/uat/c.js',
    };
    Object.assign(environment, { tagManager });
    await scripts.initTagCommander();
    expect(document.scripts[0]?.src).toBe(tagManager.acceptance);
    expect(tags.awaitScript).toHaveBeenCalledOnce();
  });
});

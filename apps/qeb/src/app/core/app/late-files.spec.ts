import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { provideTexts } from '../../../testing/texts';
import { log } from '../utils/log';
import { fetchAhead } from './fetch-ahead';
import { LateFiles } from './late-files';

const page = (main: string) => async () => new Response(`<script src="${main}" type="module"></script>`);

function lateFiles(fetch: () => Promise<Response>, navigated = true): LateFiles {
  vi.spyOn(log, 'error').mockReturnValue();
  vi.stubGlobal('fetch', vi.fn(fetch));
  TestBed.configureTestingModule({
    providers: [provideTexts(), { provide: Router, useValue: { navigated } }],
  });
  return TestBed.inject(LateFiles);
}

describe('late files', () => {
  const own = document.createElement('script');
  own.type = 'text/plain';
  own.setAttribute('src', 'main-abc123.js');

  beforeEach(() => document.head.append(own));
  afterEach(() => {
    own.remove();
    document.querySelector('.notice')?.remove();
    vi.unstubAllGlobals();
  });

  it.each([
    ['gone when the site has another version', page('main-def456.js'), true, /nouvelle version/, 2],
    ['lost when the site has this one', page('main-abc123.js'), true, /réessayez/, 2],
    ['lost when the site gives something else', page('login.js'), true, /réessayez/, 2],
    ['lost without a network', () => Promise.reject(new TypeError('offline')), true, /réessayez/, 2],
    ['told for good where no page is open', page('main-abc123.js'), false, /réessayez/, 1],
  ])('one that does not come is %s', async (_what, fetch, navigated, text, buttons) => {
    const reload = vi.fn();
    await lateFiles(fetch, navigated).tellMissing(new TypeError('lost'), reload);
    const notice = document.querySelector('.notice')!;
    expect(notice.textContent).toMatch(text);
    expect(notice.querySelectorAll('button')).toHaveLength(buttons);
    expect(reload).not.toHaveBeenCalled();
    notice.querySelector('button')!.click();
    expect(reload).toHaveBeenCalledOnce();
    expect(document.querySelector('.notice')).toBeNull();
  });
});

it('late files come ahead once each, and again where one was lost', async () => {
  const answers = [new Response('a'), new Response(null, { status: 503 }), new Response('b')];
  const ask = vi.fn(async (_file: string) => answers.shift()!);
  vi.stubGlobal('fetch', ask);
  vi.stubGlobal('lateFiles', { rachat: ['a.js', 'b.js'], journal: ['c.js'] });
  fetchAhead('rachat');
  await vi.waitFor(() => {
    fetchAhead('rachat');
    expect(answers).toEqual([]);
  });
  expect(ask.mock.calls.map(([file]) => file)).toEqual(['a.js', 'b.js', 'b.js']);
  vi.unstubAllGlobals();
});

import { HttpErrorResponse } from '@angular/common/http';
import { log } from './log';

describe('log', () => {
  afterEach(() => vi.restoreAllMocks());

  it.each([
    ['DEEPLINKS => https://site.example/#/versement?x=1', 'DEEPLINKS => /#/versement'],
    ['xiq://#/connexion/password-reset/aa.bb.cc', '#/connexion/password-reset/***'],
    ['https://site.example/public/shorty/5f3a?x=1 opened', '/public/shorty/*** opened'],
    ['https://site.example#sso?authToken=abc&loginClone=1', '#sso'],
    ['https://user:secret@site.example/a and http://b.example/c', '/a and /c'],
    ['Done? Yes: /dashboard => /profil', 'Done? Yes: /dashboard => /profil'],
  ])('writes "%s" without site, query and token', (text, written) => {
    const info = vi.spyOn(console, 'info').mockReturnValue();
    log.info(text);
    expect(info).toHaveBeenCalledExactlyOnceWith(written);
  });

  it('writes a failed request without the token in its address, nor its answer', () => {
    const error = vi.spyOn(console, 'error').mockReturnValue();
    const url = 'https://site.example/public/sso/secret-1?loginClone=secret-2';
    log.error('Request failed', new HttpErrorResponse({ url, status: 500, error: { iban: 'secret-3' } }));
    const written = error.mock.calls.flat().join(' ');
    expect(written).toContain('/public/sso/*** 500');
    expect(written).not.toContain('secret');
  });
});

/*
 * Drives the bank details card and its dialogs through the DOM, as a saver would, against a local
 * back end that records the requests sent. The helpers find elements by selector and text, act on
 * them and wait for Angular to settle. The tests then compare what the card emits with the account
 * changes that were sent.
 */
import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { localBackEnd } from '../../../../testing/local-back-end';
import { saverStore } from '../../../../testing/saver-store';
import { CompteBancaireComponent } from './compte-bancaire.component';

const HELD = { iban: 'FR7699999000440000001000122', bic: 'XIQBFRPPXXX' };
const NEW_IBAN = 'FR7699999000440000060000954';

describe('the bank details of a journey', () => {
  const backEnd = localBackEnd();

  // Polls for up to 15 seconds, as dialogs and data arrive late. The last match wins, which
  // matters when a card and a dialog both have a button with the same text. Without a text, the
  // selector alone decides.
  const find = <T extends HTMLElement>(selector: string, text = '') =>
    vi.waitUntil(
      () => [...document.querySelectorAll<T>(selector)].findLast(one => one.textContent.includes(text)),
      15_000,
    );
  const settle = () => TestBed.inject(ApplicationRef).whenStable();
  const press = async (text: string) => {
    (await find('button', text)).click();
    await settle();
  };
  const type = async (selector: string, value: string) => {
    // Setting the value alone tells Angular nothing: the form control listens for the `input`
    // event.
    Object.assign(await find(selector), { value }).dispatchEvent(new Event('input'));
    await settle();
  };
  const sign = async () => {
    (await find('[role=dialog] [type=checkbox]')).click();
    await press('Signer le mandat');
  };

  async function render(login: string, inputs: Record<string, unknown>) {
    const { sent } = await saverStore(backEnd, login);
    const fixture = TestBed.createComponent(CompteBancaireComponent);
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    const changed = vi.fn();
    fixture.componentInstance.changed.subscribe(changed);
    // Filters anew at each call, so it covers the requests sent up to that moment.
    const accountChanges = () =>
      sent.filter(request => request.startsWith('PUT') && request.includes('/iban'));
    return { card: fixture.componentInstance, changed, accountChanges };
  }

  it('signs for the account that is held, without a code, after a change was abandoned', async () => {
    const { card, changed, accountChanges } = await render('10000022', { target: 'PREL' });
    await press('Modifier');
    await type('[formControlName=iban]', NEW_IBAN);
    await type('[formControlName=bic]', HELD.bic);
    await press('Continuer');
    await find('[role=dialog]', 'Créancier');
    (await find('[role=dialog] [aria-label=Fermer]')).click();
    expect(card.valid()).toBe(false);

    await press('Signer le mandat');
    // These are the last two groups of `NEW_IBAN` when it is shown in fours (… 0006 0000 954).
    // Their absence shows that the abandoned account did not reach the mandate.
    expect((await find('[role=dialog] app-iban')).textContent).not.toContain('0000 954');
    await sign();

    await vi.waitFor(() => expect(card.valid()).toBe(true));
    expect(changed).toHaveBeenCalledOnce();
    // Signing for a held account creates a mandate and leaves the account itself alone, so no
    // `PUT` is expected.
    expect(accountChanges()).toEqual([]);
  });

  it('serves while pending changes can’t be loaded', async () => {
    await backEnd.turn({ failures: [{ method: 'GET', path: '/api/demande', status: 503 }] });
    const { card } = await render('10000001', { target: 'PREL' });
    // The retry button shows that loading has ended in failure. Until then `valid` would be false,
    // as it ignores the saver's record while loading.
    await find('button', 'Réessayer');
    expect(card.valid()).toBe(true);
  });

  it('hands a contract’s new account to its host, with the proof and the code', async () => {
    const saveMandat = vi.fn(() => of(true));
    const mandatBdb = { ...HELD, codeStatutMandat: 'ACT' };
    const { changed, accountChanges } = await render('10000001', {
      target: 'CONTRAT',
      mandatBdb,
      saveMandat,
    });
    await press('Modifier');
    expect((await find<HTMLInputElement>('[formControlName=bic]')).value).toBe(HELD.bic);
    await type('[formControlName=iban]', NEW_IBAN);
    await press('Continuer');
    // No file has been chosen yet, so the first attempt stops at the note that asks for one.
    await find('[role=dialog] .note-danger', 'Joignez');

    const proof = new File(['%PDF-1.4'], 'rib.pdf', { type: 'application/pdf' });
    const input = await find('[type=file]');
    // A script can't freely fill the `files` of an input, so the property is redefined on this
    // element before the event is sent.
    Object.defineProperty(input, 'files', { value: [proof] }).dispatchEvent(new Event('change'));
    await find('[role=dialog]', 'rib.pdf');
    await press('Continuer');
    await sign();
    await type('app-code-field input', '111111');
    await press('Confirmer');

    await vi.waitFor(() => expect(changed).toHaveBeenCalledOnce());
    expect(saveMandat).toHaveBeenCalledExactlyOnceWith(
      expect.objectContaining({ iban: NEW_IBAN, piecesJointes: [proof], code: '111111' }),
    );
    // The host's `saveMandat` takes the place of the saver's own account update.
    expect(accountChanges()).toEqual([]);
  });
});

import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngxs/store';
import { EMPTY, of, Subject } from 'rxjs';
import { provideTexts } from '../../../testing/texts';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { AppService } from '../../core/app/app.service';
import { AppState } from '../../core/app/app.state';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';
import { ErrorIndividuEnum } from '../../core/error-handler/error-codes';
import { ErrorProviderImpl } from '../../core/error-handler/error-provider.impl';
import { ERROR_PROVIDER } from '../../core/error-handler/error.provider';
import { ErrorState } from '../../core/error-handler/error.state';
import { AddZuvError, toZuvError } from '../../core/error-handler/zuv-error';
import { PasswordFailures } from '../../core/security/password-failures';
import { SecurityService } from '../../core/security/security.service';
import { DialogOpener } from '../dialog/dialog-opener';
import { type SecurisationEvents, type SecurisationPayload } from './securisation-dialog.model';
import { securisation } from './securisation-dialog';

const SMS = { numeroOperation: 1, idEvenement: 'EV-1', numeroTelephone: '0612345678' };
const PASSWORD = { numeroOperation: 2, idEvenement: '' };

async function open(payload: SecurisationPayload, events: Partial<SecurisationEvents> = {}, kind?: string) {
  const emitCredentialOrCode = vi.fn();
  const [load, config] = securisation(payload, { emitCredentialOrCode, ...events }, kind);
  let drawn = 0;
  const failures = [false, true];
  const notices = { open: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      provideTexts([AppState, ErrorState]),
      { provide: AppService, useValue: {} },
      { provide: ERROR_PROVIDER, useClass: ErrorProviderImpl },
      { provide: DIALOG_DATA, useValue: config },
      { provide: DialogOpener, useValue: notices },
      { provide: PasswordFailures, useValue: { areTooMany: () => of(failures.shift()) } },
      { provide: DialogRef, useValue: { config: {}, close: vi.fn() } },
      { provide: CONFIG_PROVIDER, useValue: { isVirtualKeyboardEnabled: () => of(true) } },
      // nobody is signed in
      { provide: APP_PROVIDER, useValue: { activeLng: 'fr-FR', getIndividu: () => EMPTY } },
      {
        provide: SecurityService,
        useValue: { getVirtualKeyboard: () => of({ id: `D${++drawn}`, image: 'data:' }) },
      },
    ],
  });
  const fixture = TestBed.createComponent(await load());
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  const find = (selector: string) => element.querySelector<HTMLElement>(selector)!;
  return {
    element,
    find,
    notices,
    emitCredentialOrCode,
    sendAgain: async () => {
      find('.btn-main').click();
      await fixture.whenStable();
    },
    type: async (text: string) => {
      for (const key of text) find(`#btn-${key}`).click();
      await fixture.whenStable();
    },
    fail: async (status?: number) => {
      TestBed.inject(Store).dispatch(
        new AddZuvError(toZuvError(ErrorIndividuEnum.MAJ_IBAN_ERROR, { status })),
      );
      await fixture.whenStable();
    },
    buttons: () => Array.from(element.querySelectorAll('.btn-text'), button => button.textContent!.trim()),
    press: (name: string) =>
      Array.from(element.querySelectorAll<HTMLElement>('button'))
        .find(button => button.textContent!.trim() === name)!
        .click(),
    settle: () => fixture.whenStable(),
  };
}

describe('secured confirmation', () => {
  it('gives the code without its blanks, with its event', async () => {
    const { find, element, emitCredentialOrCode } = await open(SMS);
    expect(find('h1').textContent).toBe('Saisissez le code reçu par SMS');
    expect(find('label').textContent!.trim()).toBe('Code envoyé au 06 12 34 56 78');
    const field = element.querySelector('input')!;
    field.value = ' 482 09 ';
    field.dispatchEvent(new Event('input'));
    find('.btn-main').click();
    const code = { numeroOperation: 1, securityType: 'sms', code: '48209', codeVerify: 'EV-1' };
    expect(emitCredentialOrCode.mock.calls).toEqual([[code]]);
  });

  it('sends once however often it is pressed, and again on a new drawing after a refusal', async () => {
    const { type, sendAgain, fail, find, element, emitCredentialOrCode } = await open(PASSWORD);
    await type('307');
    await sendAgain();
    await sendAgain();
    expect(emitCredentialOrCode).toHaveBeenCalledTimes(1);
    expect(find('.btn-main .spin')).not.toBeNull();

    await fail(403);
    expect(find('[role=alert]').textContent).toContain('Ce mot de passe ne correspond pas.');
    expect(element.querySelector('input')!.value).toBe('');
    await type('11');
    await sendAgain();
    expect(find('[role=alert]')).toBeNull();
    const password = { numeroOperation: 2, securityType: 'password' };
    expect(emitCredentialOrCode.mock.calls).toEqual([
      [{ ...password, code: '307', codeVerify: 'D1' }],
      [{ ...password, code: '11', codeVerify: 'D2' }],
    ]);

    await fail();
    expect(find('[role=alert]').textContent).toContain('Une erreur est survenue.');
    expect(find('[role=alert]').textContent).not.toContain('mot de passe');
  });

  it('says after a wrong password when it was one too many', async () => {
    const { fail, notices } = await open(PASSWORD);
    await fail(403);
    expect(notices.open).not.toHaveBeenCalled();
    await fail(403);
    const title = 'connexion#connexion.bloque-titre';
    await vi.waitFor(() => expect(notices.open.mock.lastCall?.[2]).toMatchObject({ title }));
  });

  it('stops waiting after a refusal, though the journey only tells of success', async () => {
    const pending$ = new Subject<boolean>();
    const { find, fail, settle } = await open({ ...SMS, pending$ });
    pending$.next(true);
    await settle();
    expect(find('.spin')).not.toBeNull();
    await fail(401);
    expect(find('.spin')).toBeNull();
  });

  it.each([
    ['none without a step to go back to', {}, {}, []],
    ['one when there is such a step', {}, { back: vi.fn() }, ['Retour']],
    ['none when the journey hides it', { displayBackButton: false }, { back: vi.fn() }, []],
  ])('has a back button: %s', async (_name, payload, events, expected) => {
    const { buttons } = await open({ ...SMS, ...payload }, events);
    expect(buttons()).toEqual(expected);
  });

  it('leads out of a sign-in by its own buttons only, and does not wait for a phone number', async () => {
    const events = { emitNewCode: vi.fn(), emitLostPhone: vi.fn(), cancel: vi.fn() };
    const { find, buttons, press } = await open({ ...SMS, numeroTelephone: undefined }, events, 'connexion');
    expect(find('label').textContent!.trim()).toBe('Code reçu par SMS');
    expect(find('[aria-label=Fermer]')).toBeNull();
    buttons().forEach(press);
    for (const event of Object.values(events)) expect(event).toHaveBeenCalledOnce();
  });

  it.each<[string, SecurisationPayload, string[]]>([
    [
      'an identity',
      { etatCivilData: { etatCivilParams: { civilite: 'MME', prenom: 'Inès', nom: 'Roy' } } },
      ['MME', 'Inès Roy'],
    ],
    [
      'a birth',
      {
        ofacData: {
          donneesFiscalesParams: {
            dateNaissance: '1984-05-17',
            villeNaissance: 'Lyon',
            codePaysNaissance: 'FRA',
            nationalite: 'BEL',
          },
        },
      },
      ['17/05/1984', 'Lyon - France', 'Belgique'],
    ],
    [
      'an address without its empty lines',
      {
        adressPostalFormValue: {
          addressParams: {
            lieuDit: '',
            voie: '1 rue Haute',
            codePostal: '44000',
            ville: 'NANTES',
            pays: 'FRANCE',
          },
        },
      },
      ['1 rue Haute', '44000 NANTES', 'FRANCE'],
    ],
    [
      'a bank account',
      { dataIban: { iban: 'FR76 9999', bic: 'orvafr2p' } },
      ['IBAN', 'FR76 9999', 'BIC', 'orvafr2p'],
    ],
  ])('repeats %s', async (_name, payload, lines) => {
    const { element } = await open({ ...SMS, ...payload });
    const shown = Array.from(element.querySelectorAll('section :is(p, dt, dd)'), line =>
      line.textContent!.trim().replace(/\s+/g, ' '),
    );
    expect(shown).toEqual(lines);
  });
});

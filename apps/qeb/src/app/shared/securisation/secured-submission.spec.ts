import { createEnvironmentInjector, EnvironmentInjector, runInInjectionContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngxs/store';
import { ConfirmOperationEnum, type CredentialOrSMSCode } from '@zuv/models';
import { type Observable, of, Subject, throwError } from 'rxjs';
import { provideTexts } from '../../../testing/texts';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { ErrorProviderImpl } from '../../core/error-handler/error-provider.impl';
import { ERROR_PROVIDER } from '../../core/error-handler/error.provider';
import { ErrorState } from '../../core/error-handler/error.state';
import { toZuvError } from '../../core/error-handler/zuv-error';
import { SEC_OP_PROVIDER } from '../../core/operation/securisation-operation/securisation-operation.provider';
import { DialogOpener } from '../dialog/dialog-opener';
import { type SecuredRequest, securedSubmission } from './secured-submission';
import type { SecurisationConfig } from './securisation-dialog.model';

const CODE: CredentialOrSMSCode = { numeroOperation: 1, securityType: 'sms', code: '1', codeVerify: 'EV-1' };

function start(confirmation?: () => Observable<unknown>, more?: Partial<SecuredRequest<string>>) {
  let events = 0;
  const dialogs: { config: SecurisationConfig; closed: Subject<void>; isOpen: boolean }[] = [];
  const app = {
    showSnackBar: vi.fn(),
    navigate: vi.fn(),
    refreshIndividu: vi.fn(),
    currentUrl: '/profil?a=1',
  };
  const operationRecorded = vi.fn();
  const operationOutdated = vi.fn();
  const closeAll = vi.fn();
  const confirmOperation = confirmation ?? (() => of({ numeroOperation: 1, idEvenement: `EV-${++events}` }));
  const open = (_injector: unknown, _load: unknown, config: SecurisationConfig) => {
    const dialog = { config, closed: new Subject<void>(), isOpen: true };
    dialog.closed.subscribe({ complete: () => (dialog.isOpen = false) });
    dialogs.push(dialog);
    return { closed: dialog.closed, close: () => dialog.closed.complete() };
  };
  TestBed.configureTestingModule({
    providers: [
      provideTexts([ErrorState]),
      { provide: ERROR_PROVIDER, useClass: ErrorProviderImpl },
      { provide: APP_PROVIDER, useValue: app },
      { provide: SEC_OP_PROVIDER, useValue: { confirmOperation, operationRecorded, operationOutdated } },
      { provide: DialogOpener, useValue: { open, closeAll } },
    ],
  });
  const screen = createEnvironmentInjector([], TestBed.inject(EnvironmentInjector));
  const sending = runInInjectionContext(screen, () => securedSubmission('POST'));
  const requests: Subject<string>[] = [];
  const done = vi.fn();
  const press = () =>
    sending.send({
      kind: ConfirmOperationEnum.VERSEMENT,
      request: () => requests[requests.push(new Subject()) - 1]!,
      explain: ({ status }) => (status === 412 ? 'Plafond atteint' : undefined),
      done,
      ...more,
    });
  press();
  const reasons: unknown[] = [];
  dialogs[0]?.config.payload!.refusals$!.subscribe(({ reason }) => reasons.push(reason));
  const enterCode = () => dialogs[0]!.config.events!.emitCredentialOrCode(CODE);
  const leave = () => screen.destroy();
  return {
    ...{ sending, press, enterCode, leave, dialogs, requests, reasons, done },
    ...{ app, operationRecorded, operationOutdated, closeAll },
  };
}

describe('secured submission', () => {
  it('sends once however often it is pressed, then closes and has the plans read anew', () => {
    const { sending, press, enterCode, dialogs, requests, done, operationRecorded } = start();
    press();
    enterCode();
    enterCode();
    requests[0]!.next('V-1');
    enterCode();
    expect([dialogs.length, requests.length, dialogs[0]!.isOpen, sending.pending()]).toEqual([
      1,
      1,
      false,
      false,
    ]);
    expect(done.mock.calls).toEqual([['V-1']]);
    expect(operationRecorded).toHaveBeenCalledOnce();
  });

  it.each([
    [500, 'réessayez dans un instant'],
    [403, 'pas de numéro de mobile confirmé'],
  ])('frees the button, and says why no code comes, after the status %i', (status, why) => {
    const { sending, dialogs, app } = start(() => throwError(() => ({ status })));
    expect([sending.pending(), dialogs]).toEqual([false, []]);
    expect(app.showSnackBar.mock.calls[0]![0].message).toContain(why);
  });

  it.each([
    [{ status: 403 }, 'ui.component.securisation.message_erreur_1', 0],
    [{ status: 412 }, 'Plafond atteint', 0],
    [{ status: 422, error: { message: 'Ce plan est fermé.' } }, 'Ce plan est fermé.', 1],
    [{ status: 500, error: { message: 'NullPointer' } }, 'ui.page.error.generic_error', 0],
  ])(
    'keeps the dialog after %o, gives and records the reason, and takes another attempt',
    (failure, reason, reads) => {
      const { enterCode, dialogs, requests, reasons, done, app, operationRecorded, operationOutdated } =
        start();
      enterCode();
      requests[0]!.error(failure);
      expect([reasons, dialogs[0]!.isOpen]).toEqual([[reason], true]);
      expect(operationOutdated).toHaveBeenCalledTimes(reads);
      expect(operationRecorded).not.toHaveBeenCalled();
      expect(app.refreshIndividu).toHaveBeenCalledTimes(reads);
      const recorded = TestBed.inject(Store).selectSnapshot(ErrorState.getErrorByObject({ name: 'POST' }));
      expect(recorded).toMatchObject({ status: failure.status, type: 'Fonctionnelle' });
      enterCode();
      requests[1]!.next('V-1');
      expect(done).toHaveBeenCalledOnce();
    },
  );

  it.each([
    [{ status: 422 }, 'refused', 'then'],
    [{ status: 422 }, 'refused', 'before'],
    [{ status: 403 }, 'cancelled', 'then'],
  ])('after %o calls %s alone, where the dialog is closed %s', (failure, expected, when) => {
    const [refused, cancelled] = [vi.fn(), vi.fn()];
    const { enterCode, requests, dialogs } = start(undefined, { refused, cancelled });
    enterCode();
    if (when === 'before') dialogs[0]!.closed.complete();
    requests[0]!.error(failure);
    dialogs[0]!.closed.complete();
    expect([refused.mock.calls.length, cancelled.mock.calls.length]).toEqual(
      expected === 'refused' ? [1, 0] : [0, 1],
    );
  });

  it('hears a refusal that a slice records', () => {
    const { enterCode, reasons } = start();
    enterCode();
    TestBed.inject(ERROR_PROVIDER).addError(toZuvError('POST', { status: 412 }));
    expect(reasons).toEqual(['Plafond atteint']);
  });

  it('puts a new code’s event in the same dialog', () => {
    const { dialogs } = start();
    const renewed = vi.fn();
    dialogs[0]!.config.payload!.renewed$!.subscribe(renewed);
    dialogs[0]!.config.events!.emitNewCode!();
    expect([dialogs.length, renewed.mock.calls[0]![0].idEvenement]).toEqual([1, 'EV-2']);
  });

  it.each([0, 200, 504])('leads to the history, and sends no more, after the status %i', status => {
    const { enterCode, dialogs, requests, app } = start();
    enterCode();
    requests[0]!.error({ status });
    enterCode();
    expect([requests.length, dialogs[0]!.isOpen, dialogs[1]!.config.closable]).toEqual([1, false, false]);
    dialogs[1]!.config.primaryBtn!.do!();
    expect(app.navigate).toHaveBeenCalledWith(['/journal']);
  });

  it('closes all dialogs, and shows the outcome of what the history never tells of', () => {
    const showOutcome = vi.fn();
    const { enterCode, dialogs, requests, app, closeAll } = start(undefined, { showOutcome });
    enterCode();
    requests[0]!.error({ status: 0 });
    dialogs[1]!.config.primaryBtn!.do!();
    expect(closeAll).toHaveBeenCalledBefore(showOutcome);
    expect(app.navigate).not.toHaveBeenCalled();
  });

  it('opens the address of a screen that is gone, in place of the outcome that it would show', () => {
    const showOutcome = vi.fn();
    const { enterCode, leave, dialogs, requests, app } = start(undefined, { showOutcome });
    enterCode();
    leave();
    requests[0]!.error({ status: 0 });
    dialogs[1]!.config.primaryBtn!.do!();
    expect(showOutcome).not.toHaveBeenCalled();
    expect(app.navigate).toHaveBeenCalledWith(['/profil'], { a: '1' });
  });

  it('still tells of a success when the dialog was closed meanwhile', () => {
    const { sending, enterCode, dialogs, requests, done } = start();
    enterCode();
    dialogs[0]!.closed.complete();
    expect(sending.pending()).toBe(true);
    requests[0]!.next('V-1');
    expect(done).toHaveBeenCalledOnce();
  });
});

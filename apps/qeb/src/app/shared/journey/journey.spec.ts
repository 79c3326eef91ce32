/*
 * Opens the journey's dialogs through the real `DialogOpener` and presses their buttons by name,
 * then checks the result each one closes with or the calls it makes. The application, the security
 * service and the push messages are replaced by plain objects. `stable` has to be awaited after a
 * dialog is asked for, since its component arrives through a promise and its buttons are not there
 * before.
 */
import { ApplicationRef, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTexts } from '../../../testing/texts';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { PUSH_MESSAGES } from '../../core/device';
import { AuthState } from '../../core/security/auth.state';
import { SecurityService } from '../../core/security/security.service';
import { DialogOpener } from '../dialog/dialog-opener';
import { ExternalNavigationDialogComponent } from '../dialog/external-navigation-dialog.component';
import { PushNotAuthorizedNotificationComponent } from '../securisation/push-dialogs/push-not-authorized-notification.component';
import { AbandonComponent } from './abandon.component';
import { OperationOkDialogMsgComponent } from './operation-ok-dialog-msg.component';
import { ValidationDialogComponent } from './validation-dialog.component';

const app = { navigate: vi.fn(), tag: { click: vi.fn() } };
const openSettings = vi.fn(() => Promise.resolve());
const stable = () => TestBed.inject(ApplicationRef).whenStable();
/**
 * Searches the whole document, as a dialog is not rendered inside the fixture. It matches the
 * visible text or the `aria-label`, which is how a close button without text is found, and it
 * throws if there is none.
 */
const press = (name: string) =>
  Array.from(document.querySelectorAll<HTMLElement>('[role=dialog] button'))
    .find(button => [button.textContent.trim(), button.ariaLabel].includes(name))!
    .click();

beforeEach(() => {
  // The mocks are made once for the file; without this, calls would add up from test to test.
  vi.clearAllMocks();
  TestBed.configureTestingModule({
    providers: [
      provideTexts([AuthState]),
      { provide: SecurityService, useValue: {} },
      { provide: APP_PROVIDER, useValue: app },
      { provide: PUSH_MESSAGES, useValue: { openSettings } },
    ],
  });
});

/**
 * Gives back a mock that receives the dialog's result, so a test can check both the value and how
 * often it came.
 */
async function open(component: Type<unknown>, data?: unknown) {
  const closed = vi.fn();
  const dialogs = TestBed.inject(DialogOpener);
  dialogs
    .open(TestBed.inject(ApplicationRef).injector, () => Promise.resolve(component), data)
    .closed.subscribe(closed);
  await stable();
  return closed;
}

const refusal = { message: 'Refusé', verify: 'Réglages', quit: 'Plus tard' };

// The three ways out of the validation dialog differ in their result: true, undefined and false.
// The push dialog closes with true for both buttons, so the call to `openSettings` is what tells
// them apart.
it.each([
  ['confirmed', ValidationDialogComponent, undefined, 'Annuler la demande', true],
  ['given up', ValidationDialogComponent, undefined, 'Garder la demande', undefined],
  ['dismissed', ValidationDialogComponent, undefined, 'Fermer', false],
  ['settings opened', PushNotAuthorizedNotificationComponent, refusal, 'Réglages', true],
  ['push refused', PushNotAuthorizedNotificationComponent, refusal, 'Plus tard', true],
])('a dialog that is %s says so', async (_, component, data, button, result) => {
  const closed = await open(component, data);
  press(button);
  expect(closed.mock.calls).toEqual([[result]]);
  expect(openSettings).toHaveBeenCalledTimes(button === 'Réglages' ? 1 : 0);
});

it('offers an outside address without a hand on our window', async () => {
  await open(ExternalNavigationDialogComponent, 'https://example.com/a');
  const link = document.querySelector<HTMLAnchorElement>('[role=dialog] a')!;
  // `noopener` leaves the opened page without a reference to this window.
  expect([link.href, link.target, link.rel]).toEqual(['https://example.com/a', '_blank', 'noopener']);
});

// The dialog cannot be closed and has a tertiary button alone, which must therefore get the main
// button's style.
it('makes the only way on from a recorded operation the main button', async () => {
  const home = vi.fn();
  await open(OperationOkDialogMsgComponent, { closable: false, tertiaryBtn: { label: 'Accueil', do: home } });
  expect(document.querySelector('[role=dialog]')!.textContent).toContain('Votre opération est enregistrée');
  expect(document.querySelector('[role=dialog] .btn-main')!.textContent.trim()).toBe('Accueil');
  press('Accueil');
  expect(home).toHaveBeenCalledOnce();
});

// The first click is answered with staying, and nothing may have navigated by then; the second is
// confirmed.
it('leaves a journey only once the saver has confirmed', async () => {
  const fixture = TestBed.createComponent(AbandonComponent);
  fixture.componentRef.setInput('tagInfo', { name: 'montants', chapter1: 'versement', level2: 2 });
  await stable();
  const button = (fixture.nativeElement as HTMLElement).querySelector('button')!;

  button.click();
  await stable();
  press('Poursuivre ma saisie');
  expect(app.navigate).not.toHaveBeenCalled();

  button.click();
  await stable();
  press('Quitter');
  expect(app.navigate).toHaveBeenCalledExactlyOnceWith(['/dashboard']);
  // The click is tagged under the page it was made on: its `name`, "montants", becomes `chapter2`,
  // below the unchanged `chapter1`.
  expect(app.tag.click.mock.lastCall![0]).toMatchObject({ chapter1: 'versement', chapter2: 'montants' });
});

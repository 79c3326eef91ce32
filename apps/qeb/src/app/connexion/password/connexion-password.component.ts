/*
 * Signs the saver in with the identifier handed over in the navigation and the password that he
 * types. `onConnexion` checks how many failures there have been, then sends an adviser through a
 * dialog of his own and everybody else through `connexion$`, where each request solves the captcha
 * and takes along `typed` and a second factor if one was asked for. Answers come back on that
 * stream, but refusals arrive apart, from the error provider, and `goOnAfter` picks the next step
 * by status. It reads `secondFactor` to know what was refused, the password or a code.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  linkedSignal,
  signal,
  viewChild,
  type WritableSignal,
} from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { type Credential, type PushWait, Tcc } from '@zuv/models';
import { filter, mergeMap, type Observable, Subject, switchMap, take } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';
import { isPhone, PLATFORM } from '../../core/device';
import { ErrorConfigEnum, ErrorSecurityEnum } from '../../core/error-handler/error-codes';
import { ERROR_PROVIDER } from '../../core/error-handler/error.provider';
import type { ZuvError } from '../../core/error-handler/zuv-error';
import { MAX_FAILURES } from '../../core/security/password-failures';
import type { SignedIn } from '../../core/security/sign-in-road';
import { isCloneurLogin } from '../../core/utils/cloneur-login';
import { randomName } from '../../core/utils/random-name';
import { ExtendedDialogModalConfig } from '../../shared/dialog/dialog-modal.config';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { blocked } from '../../shared/securisation/blocked-access';
import { PasswordEntryComponent } from '../../shared/securisation/password-entry.component';
import { type SecurisationPayload } from '../../shared/securisation/securisation-dialog.model';
import { securisation } from '../../shared/securisation/securisation-dialog';
import { SharedModule } from '../../shared/shared.module';
import { TraficInfoComponent } from '../../shared/alertes/trafic-info/trafic-info.component';
import { ConnexionCaptchaComponent } from '../captcha/connexion-captcha.component';
import { CONNEXION_PROVIDER } from '../connexion.provider';
import { ConnexionPageComponent } from '../frame/connexion-page.component';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';
import { deceased, forgotten, refused } from './notices';

/** The code that the back end has asked for; a secured challenge has an event as well. */
type SecondFactor = Pick<Credential, 'code' | 'idEvt'>;

/** The second page: it takes the password, and whatever else the back end wants before it lets the saver in. */
@Component({
  selector: 'app-connexion-password',
  imports: [
    ConnexionCaptchaComponent,
    ConnexionPageComponent,
    FailureNoteComponent,
    PasswordEntryComponent,
    SharedModule,
    SubmitButtonComponent,
    TraficInfoComponent,
  ],
  templateUrl: './connexion-password.component.html',
  styleUrl: './connexion-password.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConnexionPasswordComponent {
  private readonly connexion = inject(CONNEXION_PROVIDER);
  private readonly app = inject(APP_PROVIDER);
  private readonly config = inject(CONFIG_PROVIDER);
  private readonly dialog = dialogOpener();
  private readonly destroyed = inject(DestroyRef);
  private readonly captcha = viewChild.required(ConnexionCaptchaComponent);
  private readonly entry = viewChild.required(PasswordEntryComponent);

  /** Handed over by the identifier page. */
  protected readonly login = String(inject(Router).currentNavigation()?.extras.state?.['login'] ?? '').trim();
  protected readonly isCloneur = isCloneurLogin(this.login);
  protected readonly isMasked = this.config.configTCC === Tcc.XIQ && !isPhone(inject(PLATFORM));
  protected readonly isIdentifiantCache = signal(this.isMasked);
  /**
   * Each character with at least two after it becomes a dot: "12345678" reads "••••••78". A login
   * of two characters or fewer stays as it is.
   */
  protected readonly shownLogin = computed(() =>
    this.isIdentifiantCache() ? this.login.replace(/.(?=..)/g, '•') : this.login,
  );
  protected readonly infoTrafic = toSignal(this.app.getInfoTrafic());

  protected readonly formPassword = { password: signal('') };
  /** The form was sent without a password; until one is typed. */
  protected readonly isMissing = linkedSignal({
    source: this.formPassword.password,
    computation: () => false,
  });
  protected readonly keyboardId = signal('');
  protected readonly keyboardReload$ = new Subject<void>();
  protected readonly passwordRandomName = signal(randomName('password'));
  protected readonly isConnecting = signal(false);
  /** Key of what the saver reads above the button. */
  protected readonly connexionError = signal('');

  /** The last submit. A code that is asked for goes with these keys and their drawing, whatever the keypad shows by then. */
  private typed = { password: '', idKeyboard: '' };
  /**
   * What the last request on `connexion$` carried: `{}` for a password alone, `code` for a plain
   * code, `code` and `idEvt` for a secured challenge. `goOnAfter` tells the cases apart by this.
   */
  private secondFactor: SecondFactor = {};
  private readonly connexion$ = new Subject<SecondFactor>();
  /** While the saver is to approve on his phone. */
  private approval?: WritableSignal<PushWait>;

  constructor() {
    // There is no identifier when no navigation state brought one, as when the address is typed
    // in. `replaceUrl` keeps this page out of the history, so that going back doesn't land here
    // again.
    if (!this.login) {
      this.app.navigate(['/connexion'], null, { replaceUrl: true });
    }
    this.app.setTagCloneurInfo(this.isCloneur);
    this.setupConnexion();
    this.setupAuthenticationError();
    // preloads the next area only after the first key, so that it doesn't delay the keypad
    toObservable(this.formPassword.password)
      .pipe(filter(Boolean), take(1))
      .subscribe(() => this.connexion.prepareEntry());
  }

  protected onConnexion(): void {
    const password = this.formPassword.password();
    if (this.isConnecting()) {
      return;
    }
    if (!password.trim()) {
      this.isMissing.set(true);
      this.entry().focus();
      return;
    }
    // Spaces at both ends are part of an adviser's password, but not of a saver's: " 1234 " goes
    // as "1234".
    this.typed = { password: this.isCloneur ? password : password.trim(), idKeyboard: this.keyboardId() };
    this.passwordRandomName.set(randomName('password'));
    this.connexionError.set('');
    // Set before the count of failures is awaited, so that a second press stops at the check
    // above.
    this.isConnecting.set(true);
    this.connexion
      .authenticateFails(this.login)
      .pipe(takeUntilDestroyed(this.destroyed))
      .subscribe(failures => {
        if (failures >= MAX_FAILURES) {
          this.refuse();
          this.dialog.modal(blocked(this.recover));
        } else if (this.isCloneur) {
          this.askCloneurLogin();
        } else {
          // An empty second factor wipes the code of an earlier attempt, so that a refusal now
          // counts as one of the password.
          this.connexion$.next({});
        }
      });
  }

  protected backToLogin(): void {
    this.app.navigate(['/connexion']);
  }

  protected onPasswordHelp(): void {
    this.dialog.modal(forgotten(this.recover));
  }

  private readonly recover = () => this.app.navigate(['/connexion/password-recovery']);

  /** After an answer that asks for more. A second press sends nothing. */
  private authenticate(secondFactor: SecondFactor = {}): void {
    if (!this.isConnecting()) {
      this.connexion$.next(secondFactor);
    }
  }

  private setupConnexion(): void {
    // `connexion$` replays nothing, so it needs this subscription before the first submit, and
    // `takeUntilDestroyed()` without an argument works only in an injection context such as the
    // constructor. A newer request drops the one under way. An error let through by the inner
    // stream would end the subscription, and later submits would send nothing.
    this.connexion$
      .pipe(
        switchMap(secondFactor => {
          this.isConnecting.set(true);
          this.secondFactor = secondFactor;
          return this.post(credential =>
            this.connexion.authenticateVirtualKeyboard({ ...credential, ...secondFactor }),
          );
        }),
        takeUntilDestroyed(),
      )
      .subscribe(answer => {
        // `jti` marks the answer that still waits for the phone; any other is a session.
        // `isConnecting` stays true while he approves, so the form can't be sent meanwhile.
        if ('jti' in answer) {
          this.waitForApproval(answer);
          return;
        }
        if (this.secondFactor.idEvt !== undefined) {
          this.app.byPassSms();
        }
        this.enter(answer);
      });
  }

  /** A refusal gives no answer: it comes as a recorded error. */
  private post<T>(send: (credential: Credential) => Observable<T>): Observable<NonNullable<T>> {
    // Solved anew for each request, for a code or a resend too. The captcha's fields are spread
    // last, so they win over any of the same name.
    return this.captcha()
      .solve()
      .pipe(
        mergeMap(captcha => send({ site: 'k9rw', username: this.login, ...this.typed, ...captcha })),
        filter((answer): answer is NonNullable<T> => !!answer),
      );
  }

  private enter(session: SignedIn): void {
    this.dialog.closeAll();
    this.connexion.enter(session).subscribe(isAlive => {
      if (!isAlive) {
        this.refuse();
        this.dialog.modal(deceased(this.config.configTCC));
      }
    });
  }

  private setupAuthenticationError(): void {
    const { SECURITY_AUTHENTICATE, SECURITY_AUTHENTICATE_VIRTUAL_KB } = ErrorSecurityEnum;
    const { CONFIG_ERROR } = ErrorConfigEnum;
    inject(ERROR_PROVIDER)
      .getErrors(
        [SECURITY_AUTHENTICATE, SECURITY_AUTHENTICATE_VIRTUAL_KB, CONFIG_ERROR].map(name => ({ name })),
      )
      .pipe(takeUntilDestroyed())
      .subscribe(error => {
        // This comes first: the dialogs that `goOnAfter` opens send their code through
        // `authenticate`, which does nothing while the flag is true.
        this.isConnecting.set(false);
        // on a configuration error, the page frame replaces the form with its notice
        if (error.name !== CONFIG_ERROR) {
          this.goOnAfter(error);
        }
      });
  }

  /**
   * The order of the cases counts, as one status can mean several things. For a saver, a 403 after
   * `{ code: '123456' }` keeps the password and shows a text above the button; after `{}` it
   * empties the field and opens `refused`; with an `idEvt` as well it opens `blocked`. A 429 is a
   * challenge only when it names an operation or an event, and falls through otherwise. A 406
   * passes by the plain-code case to reach `deceased`.
   */
  private goOnAfter({ status, message, body }: ZuvError): void {
    this.app.setTc_vars({ name: 'erreur', chapter1: 'connexion', level2: 3 });
    if (status === 403 && this.isCloneur) {
      return; // his dialog says so
    }
    this.dialog.closeAll();
    const { code, idEvt } = this.secondFactor;
    const challenge = body as SecurisationPayload | undefined;
    if (status === 428) {
      this.askCode(message);
    } else if (status === 429 && (challenge?.numeroOperation || challenge?.idEvenement)) {
      // with neither, the back end has had too many requests
      this.confirmSMS({ ...challenge, refused: !!code });
    } else if (code && idEvt === undefined && status !== 406) {
      // The password was right: the next submit brings another code.
      this.connexionError.set(
        status === 403 ? 'connexion#connexion.code-refuse' : 'ui.page.error.generic_error',
      );
    } else {
      this.refuse();
      if (status === 403) {
        // a challenge is asked again until its third wrong code
        this.dialog.modal((code ? blocked : refused)(this.recover));
      } else if (status === 406) {
        this.dialog.modal(deceased(this.config.configTCC));
      } else {
        this.connexionError.set('ui.page.error.generic_error');
      }
    }
  }

  /** The password is typed anew, on another drawing. */
  private refuse(): void {
    // Frees the button and empties the field, which also clears `isMissing`, before it asks for
    // another keypad. `typed` keeps its old copy until the next submit replaces it.
    this.isConnecting.set(false);
    this.formPassword.password.set('');
    this.keyboardReload$.next();
    this.entry().focus();
  }

  private askCode(message = ''): void {
    // Closed without a code, the dialog sends nothing. With one, the request carries no `idEvt`,
    // which is how `goOnAfter` knows a plain code from a secured challenge.
    this.dialog
      .open<string>(
        () => import('./sms-code-dialog.component').then(m => m.SmsCodeDialogComponent),
        new ExtendedDialogModalConfig({ title: 'ui.component.securisation.message1', payload: { message } }),
        { disableClose: true },
      )
      .closed.subscribe(code => code && this.authenticate({ code }));
  }

  private confirmSMS(challenge: SecurisationPayload): void {
    const leave = (page: string) => () => {
      this.dialog.closeAll();
      this.app.navigate([page]);
    };
    this.dialog.open(
      ...securisation(
        challenge,
        {
          emitCredentialOrCode: ({ code, codeVerify }) => {
            this.dialog.closeAll();
            this.authenticate({ code, idEvt: codeVerify });
          },
          // Asks without a code, so that a 429 in answer opens the challenge with `refused` false.
          // This dialog stays until `goOnAfter` closes it.
          emitNewCode: () => this.authenticate(),
          emitLostPhone: leave('/connexion/mobile-recovery'),
          cancel: leave('/connexion'),
        },
        'connexion',
      ),
    );
  }

  /** An adviser names the saver whom he helps. */
  private askCloneurLogin(): void {
    // The dialog sends its own requests through `connect`, with the password already typed. The
    // form is free again if he closes it without a session.
    this.isConnecting.set(false);
    const connect = (loginClone: string) =>
      this.post(credential => this.connexion.authenticate(credential, loginClone));
    this.dialog
      .open<SignedIn>(
        () => import('./cloneur-dialog.component').then(m => m.CloneurDialogComponent),
        new ExtendedDialogModalConfig({ title: 'connexion#connexion.cloneur-titre', payload: { connect } }),
      )
      .closed.subscribe(session => session && this.enter(session));
  }

  /** The saver approves on his phone. When he has asked again, the dialog is there already. */
  private waitForApproval(wait: PushWait): void {
    // The open dialog holds this same signal, so setting it is enough to hand over the new wait.
    if (this.approval) {
      this.approval.set(wait);
      return;
    }
    this.approval = signal(wait);
    // Goes straight to `connexion$`, since `authenticate` would send nothing while `isConnecting`
    // is true. The old poll is cancelled before the new request goes out.
    const resend = () => {
      this.connexion.cancelPoll();
      this.connexion$.next(this.secondFactor);
    };
    this.dialog
      .open<SignedIn>(
        () => import('./approval-dialog.component').then(m => m.ApprovalDialogComponent),
        new ExtendedDialogModalConfig({
          title: 'connexion#connexion.push-titre',
          closable: false,
          payload: { wait: this.approval, resend },
        }),
        { disableClose: true },
      )
      .closed.subscribe(session => {
        // Cleared before all else: were it kept, the next wait would be written into the signal of
        // a closed dialog, and no dialog would open.
        this.approval = undefined;
        if (session) {
          this.enter(session);
        } else {
          this.connexion.cancelPoll();
          this.refuse();
        }
      });
  }
}

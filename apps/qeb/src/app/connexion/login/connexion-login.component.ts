import { Location } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  type ElementRef,
  inject,
  Injector,
  input,
  runInInjectionContext,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { Tcc } from '@zuv/models';
import { filter, firstValueFrom, map, take } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';
import { isPhone, PLATFORM } from '../../core/device';
import { ErrorSecurityEnum } from '../../core/error-handler/error-codes';
import { ERROR_PROVIDER } from '../../core/error-handler/error.provider';
import { isCloneurLogin } from '../../core/utils/cloneur-login';
import { randomName } from '../../core/utils/random-name';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { SharedModule } from '../../shared/shared.module';
import { TraficInfoComponent } from '../../shared/alertes/trafic-info/trafic-info.component';
import { CONNEXION_PROVIDER } from '../connexion.provider';
import { ConnexionPageComponent } from '../frame/connexion-page.component';
import type { BiometricSignIn } from './biometric-sign-in';
import { ObsoleteVersionComponent } from '../obsolete-version/obsolete-version.component';
import { edit, mask } from './masked-identifier';

/** How long a character that was just typed can be read. */
const READABLE_MS = 300;

/** The first page: it asks for the identifier and hands it to the password page. */
@Component({
  selector: 'app-connexion-login',
  imports: [ConnexionPageComponent, ObsoleteVersionComponent, SharedModule, TraficInfoComponent],
  templateUrl: './connexion-login.component.html',
  styleUrl: './connexion-login.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConnexionLoginComponent {
  private readonly connexion = inject(CONNEXION_PROVIDER);
  private readonly app = inject(APP_PROVIDER);
  private readonly config = inject(CONFIG_PROVIDER);
  private readonly dialog = dialogOpener();
  private readonly injector = inject(Injector);
  private readonly location = inject(Location);
  protected readonly onPhone = isPhone(inject(PLATFORM));

  /** Of a partner, in the address: it stands for an identifier. */
  readonly token = input<string>();
  /** In the address: the saver has just signed out. */
  readonly logout = input<string>();

  /** Why a saver who hasn't signed out has to sign in: the navigation says it, or the check at the start has failed. */
  protected readonly notice = toSignal(
    inject(ERROR_PROVIDER)
      .getError({ name: ErrorSecurityEnum.SECURITY_IS_SESSION_VALID })
      .pipe(map(() => 'connexion#connexion.session-inconnue')),
    { initialValue: (inject(Router).currentNavigation()?.extras.info ?? '') as string },
  );

  /** As it was typed; the field may show a mask. */
  protected readonly identifiantOriginal = signal('');
  protected readonly isIdentifiantCache = signal(true);
  /** A telephone's keyboard is at work on a word, and would double what is written into it: a style hides that. */
  protected readonly isComposing = signal(false);
  /** What the field starts with. */
  protected readonly prefilled = signal('');
  protected readonly identifiantRandomName = randomName('identifiant');
  protected readonly isValid = computed(() => !!this.identifiantOriginal().trim());
  protected readonly isMasked = this.config.configTCC === Tcc.XIQ && !this.onPhone;
  protected readonly appToUpdate = toSignal(this.app.getAppToUpdateInfo());
  protected readonly infoTrafic = toSignal(this.app.getInfoTrafic());

  private readonly captchaVisibility = toSignal(this.connexion.getRecaptchaEnabled(), { initialValue: true });

  /** Biometric sign-in is available. */
  protected readonly bioAuth = signal<BiometricSignIn | undefined>(undefined);

  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('identifiant');
  /** What the field showed before the edit. */
  private shown = '';
  private masking?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.masking));
    afterNextRender(() => {
      this.prefill();
      if (this.onPhone) {
        void this.processBiometrics();
      }
      this.app.setLoading(false);
    });
  }

  protected handleInput(event: Event): void {
    // Preloads the password page, but never without a network: Firefox remembers a loss, and nobody would get in.
    if (navigator.onLine) import('../password/connexion-password.component').catch(() => undefined);
    const { value, selectionEnd } = this.field().nativeElement;
    const caret = selectionEnd ?? value.length;
    const identifier = edit(this.identifiantOriginal(), this.shown, value, caret);
    this.identifiantOriginal.set(identifier);
    this.shown = value;
    clearTimeout(this.masking);
    if (!this.isMasked || !this.isIdentifiantCache() || this.isComposing() || identifier.length < 2) {
      return;
    }
    const { inputType } = event as InputEvent;
    if (inputType === 'insertFromPaste' || inputType === 'deleteContentBackward') {
      this.show(mask(identifier));
    } else {
      this.show(mask(identifier, caret - 1, value));
      this.masking = setTimeout(() => this.show(mask(this.identifiantOriginal())), READABLE_MS);
    }
  }

  protected toggleVisibility(isHidden: boolean): void {
    this.isIdentifiantCache.set(isHidden);
    clearTimeout(this.masking);
    const identifier = this.identifiantOriginal();
    this.show(isHidden ? mask(identifier) : identifier);
  }

  protected onSubmit(): void {
    if (!this.isValid()) {
      return;
    }
    const login = this.identifiantOriginal();
    if (isCloneurLogin(login.trim())) {
      this.app.setTc_vars({ name: 'saisie_cloneur', chapter1: 'connexion', level2: 3 });
    }
    this.app.navigate(['/connexion/password'], null, { state: { login } });
  }

  protected help(): void {
    // Should a new version take the dialog away, the page loads anew with what was typed.
    this.location.replaceState(this.location.path(), '', { login: this.identifiantOriginal() });
    this.dialog.open(
      () => import('../help/connexion-help-dialog.component').then(m => m.ConnexionHelpDialogComponent),
      { disableCaptcha: this.captchaVisibility() },
    );
    this.app.setTc_vars({ name: 'informations', chapter1: 'id_oublie', level2: 3 });
  }

  /** Leaves the caret where it is. */
  private show(text: string): void {
    const field = this.field().nativeElement;
    const { selectionStart, selectionEnd } = field;
    field.value = this.shown = text;
    if (document.activeElement === field) {
      field.setSelectionRange(selectionStart, selectionEnd);
    }
  }

  /** The field may not be there yet. */
  private fill(identifier: string): void {
    this.identifiantOriginal.set(identifier);
    this.shown = this.isMasked && this.isIdentifiantCache() ? mask(identifier) : identifier;
    this.prefilled.set(this.shown);
  }

  private prefill(): void {
    const { login } = (this.location.getState() ?? {}) as { login?: string };
    if (login) this.fill(login);
    const token = this.token();
    if (token) {
      this.connexion
        .getBenifyLogin(token)
        .pipe(filter(Boolean), take(1))
        .subscribe(login => this.fill(login));
    }
  }

  /** An obsolete application signs nobody in. */
  private async processBiometrics(): Promise<void> {
    if (await firstValueFrom(this.app.getAppObsolete())) {
      return;
    }
    const { BiometricSignIn } = await import('./biometric-sign-in');
    const biometrics = runInInjectionContext(this.injector, () => new BiometricSignIn());
    const { login, isOffered } = await biometrics.processBiometrics();
    if (login && !this.identifiantOriginal()) {
      this.fill(login);
    }
    if (isOffered) {
      this.bioAuth.set(biometrics);
      if (!this.logout()) {
        await biometrics.followDeepLink();
      }
    }
  }
}

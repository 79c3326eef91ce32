/*
 * Carries the common course of a recovery page: an identity form asks for a code, and a code form
 * confirms. `gotoStep2` and `renewCode` meet in `sendCode`, which calls the subclass's `validate`
 * and hands the event of the answer to `openStep2`. That event, arriving in the code form, is what
 * turns the page to its second step. `onSubmit` then calls `confirm` and, when it succeeds,
 * `conclude`. Both requests go through the one `sending`, from which the page reads a pending
 * request and the last failure.
 */
import {
  afterNextRender,
  computed,
  Directive,
  inject,
  Injector,
  signal,
  viewChild,
  viewChildren,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { NavigationStart, Router } from '@angular/router';
import { NgxsFormDirective } from '@ngxs/form-plugin';
import { isUnanswered } from '@zuv/services';
import { catchError, EMPTY, filter, type Observable } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';
import { ErrorSecurityEnum } from '../../core/error-handler/error-codes';
import { PROFIL_PROVIDER } from '../../core/individu/profil/profil.provider';
import { isForeignAddress } from '../../core/utils/foreign-address';
import { DateInputComponent, type DateParts } from '../../shared/forms/date-input/date-input.component';
import { FieldComponent } from '../../shared/forms/field.component';
import { ReadAsDirective } from '../../shared/forms/read-as.directive';
import { submission } from '../../shared/forms/submission';
import { CountriesPipe } from '../../shared/pipes/countries.pipe';
import { CodeFieldComponent } from '../../shared/securisation/code-field.component';
import { unansweredChange } from '../../shared/securisation/unanswered-change';
import { SharedModule } from '../../shared/shared.module';
import { SubnavComponent } from '../../shared/subnav/subnav.component';
import { ConnexionCaptchaComponent } from '../captcha/connexion-captcha.component';
import { CONNEXION_PROVIDER } from '../connexion.provider';
import type { RecoveryEvent } from './recovery.model';
import { ConnexionPageComponent } from '../frame/connexion-page.component';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';
import { ConnexionMobileFieldComponent } from '../mobile-field/connexion-mobile-field.component';

/** What two-step-recovery.html is made of. */
export const RECOVERY_IMPORTS = [
  CodeFieldComponent,
  ConnexionCaptchaComponent,
  ConnexionPageComponent,
  CountriesPipe,
  DateInputComponent,
  FailureNoteComponent,
  FieldComponent,
  NgxsFormDirective,
  ConnexionMobileFieldComponent,
  ReactiveFormsModule,
  ReadAsDirective,
  SharedModule,
  SubmitButtonComponent,
  SubnavComponent,
] as const;

/** Somebody says who he is, and then gives the code that he was sent. */
@Directive()
export abstract class TwoStepRecovery {
  protected readonly connexion = inject(CONNEXION_PROVIDER);
  protected readonly app = inject(APP_PROVIDER);
  private readonly forms = inject(NonNullableFormBuilder);
  private readonly injector = inject(Injector);
  protected readonly tcc = inject(CONFIG_PROVIDER).configTCC;
  private readonly tellUnanswered = unansweredChange();
  private readonly codeField = viewChild(CodeFieldComponent);
  private readonly keptForms = viewChildren(NgxsFormDirective);

  /** The slice that holds both forms. */
  protected abstract readonly slice: string;
  /** Keys of the texts that say what is lost here. */
  protected abstract readonly titleKey: string;
  protected abstract readonly introKey: string;
  /**
   * A subclass sets its own fields after this constructor has run, so nothing in here may read
   * them while it is being constructed: this one would still be false.
   */
  protected readonly withCaptcha: boolean = false;

  /**
   * The controls bear the names of `RecoveryIdentity`, which is what `validate` sends. "75001"
   * passes as a postal code, "7500" doesn't.
   */
  protected readonly validationForm = this.forms.group({
    login: ['', [Validators.required, Validators.pattern(/^\d+$/)]],
    nom: ['', Validators.required],
    prenom: ['', Validators.required],
    dtNaissance: ['', Validators.required],
    pays: 'FRANCE',
    codePostal: ['', [Validators.required, Validators.pattern(/^\d{5}$/)]],
    prefix: '+33',
    mobile: '',
  });
  protected readonly confirmationForm = this.forms.group({
    code: ['', Validators.required],
    idEvt: '',
    numeroOperation: 0,
  });
  /**
   * If the countries can't be fetched, this stays undefined and the page goes on without an error.
   */
  protected readonly pays = toSignal(
    inject(PROFIL_PROVIDER)
      .getPays()
      .pipe(catchError(() => EMPTY)),
  );
  protected readonly isStep1 = signal(true);
  protected readonly done = signal(false);
  protected readonly sending = submission(ErrorSecurityEnum.SECURITY_RECOVERY_2FA);
  /** A text of the back end, or a key. */
  protected readonly failure = computed(() => {
    const failure = this.sending.failure();
    if (!failure) return '';
    return failure.message || 'ui.page.error.generic_error';
  });
  protected readonly codeError = signal('');

  constructor() {
    const { pays } = this.validationForm.controls;
    const { idEvt } = this.confirmationForm.controls;
    pays.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.managePostalCode());
    // The step follows the event alone: an event opens the second step, an empty one goes back to
    // the first. A redrawn form that gets its event back therefore opens on the second step.
    idEvt.valueChanges.pipe(takeUntilDestroyed()).subscribe(event => this.isStep1.set(!event));
    const router = inject(Router);
    router.events
      .pipe(
        filter(event => event instanceof NavigationStart),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        // a new language draws the page anew, with what was typed
        const isRedrawn = router.currentNavigation()?.extras.onSameUrlNavigation === 'reload';
        // Decided at the start of the navigation, before the page is destroyed. True empties the
        // slice as the form goes, false keeps it for the redrawn page.
        for (const form of this.keptForms()) form.clearDestroy = !isRedrawn;
      });
  }

  /** Sends the first form. */
  protected abstract validate(): Observable<RecoveryEvent>;
  /**
   * Has to bring the event into the code form, or the page stays on its first step.
   */
  protected abstract openStep2(idEvenement: string, numeroOperation: number): void;
  /** Sends both forms. */
  protected abstract confirm(): Observable<unknown>;
  protected abstract conclude(): void;

  protected gotoStep2(): void {
    this.validationForm.markAllAsTouched();
    if (this.validationForm.valid) this.sendCode();
  }

  /** A code ends with its fifth wrong copy, or after a while. */
  protected renewCode(): void {
    // Sends the first form again. The old message goes at once, but the snack bar waits for the
    // new event.
    if (this.sending.pending()) return;
    this.codeError.set('');
    this.sendCode(() =>
      this.app.showSnackBar({ message: 'shared#sending.new_code_sent', opts: { duration: 5000 } }),
    );
  }

  private sendCode(sent?: () => void): void {
    this.sending.send(
      () => this.validate(),
      ({ payload }) => {
        this.openStep2(payload.idEvenement, payload.numeroOperation);
        // The code field is there only after the step has changed, hence the wait for a render.
        // The injector is passed because this callback runs outside an injection context.
        afterNextRender(() => this.codeField()?.focus(), { injector: this.injector });
        sent?.();
      },
    );
  }

  protected onSubmit(): void {
    // A missing code stops here, without a request; otherwise this clears the message of the last
    // try.
    this.codeError.set(this.confirmationForm.invalid ? 'ui.component.email.no_code' : '');
    if (this.codeError()) return;
    this.sending.send(
      () => this.confirm(),
      () => {
        this.done.set(true);
        this.conclude();
      },
      failure => {
        // Only a 403 is laid to the code. Its text is read from `failure`, which gives the generic
        // key when the back end sent no words.
        if (failure.status === 403) this.codeError.set(this.failure());
        if (isUnanswered(failure)) this.tellUnanswered();
      },
    );
  }

  protected setBirthDate(date: DateParts | null): void {
    // Padded and joined from the year down: 3 May 1980 gives "1980-05-03". Null gives an empty
    // string, which `required` refuses.
    const parts = date && [date.annee, date.mois, date.jour].map(part => String(part).padStart(2, '0'));
    this.validationForm.controls.dtNaissance.setValue(parts?.join('-') ?? '');
  }

  /** Only French addresses have a postal code that we know. */
  protected managePostalCode(): void {
    const { pays, codePostal } = this.validationForm.controls;
    // A disabled control counts for nothing in the validity of the form, so a foreign address can
    // be sent without a postal code. Enabling it brings both validators back.
    if (isForeignAddress(pays.value)) {
      codePostal.reset();
      codePostal.disable();
    } else {
      codePostal.enable();
    }
  }

  protected cancel(): void {
    if (this.app.isAuthenticated) {
      this.app.back();
    } else {
      this.app.navigate(['/connexion']);
    }
  }
}

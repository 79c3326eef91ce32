import { afterNextRender, computed, Directive, inject, Injector, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { NgxsFormDirective } from '@ngxs/form-plugin';
import { isUnanswered } from '@zuv/services';
import { catchError, EMPTY, type Observable } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { ErrorSecurityEnum } from '../../core/error-handler/error-codes';
import { PROFIL_PROVIDER } from '../../core/individu/profil/profil.provider';
import { isForeignAddress } from '../../core/utils/foreign-address';
import { DateInputComponent, type DateParts } from '../../shared/forms/date-input/date-input.component';
import { FieldComponent } from '../../shared/forms/field.component';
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
  private readonly tellUnanswered = unansweredChange();
  private readonly codeField = viewChild(CodeFieldComponent);

  /** The slice that holds both forms. */
  protected abstract readonly slice: string;
  /** Keys of the texts that say what is lost here. */
  protected abstract readonly titleKey: string;
  protected abstract readonly introKey: string;
  protected readonly withCaptcha: boolean = false;

  protected readonly validationForm = this.forms.group({
    login: ['', [Validators.required, Validators.pattern(/^\s*\d+\s*$/)]],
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

  /** Sends the first form. */
  protected abstract validate(): Observable<RecoveryEvent>;
  protected abstract openStep2(idEvenement: string, numeroOperation: number): void;
  /** Sends both forms. */
  protected abstract confirm(): Observable<unknown>;
  protected abstract conclude(): void;

  protected gotoStep2(): void {
    this.validationForm.markAllAsTouched();
    if (this.validationForm.invalid) return;
    this.sending.send(
      () => this.validate(),
      ({ payload }) => {
        this.openStep2(payload.idEvenement, payload.numeroOperation);
        this.isStep1.set(false);
        afterNextRender(() => this.codeField()?.focus(), { injector: this.injector });
      },
    );
  }

  protected onSubmit(): void {
    this.codeError.set(this.confirmationForm.invalid ? 'ui.component.email.no_code' : '');
    if (this.codeError()) return;
    this.sending.send(
      () => this.confirm(),
      () => {
        this.done.set(true);
        this.conclude();
      },
      failure => {
        if (failure.status === 403) this.codeError.set(this.failure());
        if (isUnanswered(failure)) this.tellUnanswered();
      },
    );
  }

  protected setBirthDate(date: DateParts | null): void {
    const parts = date && [date.annee, date.mois, date.jour].map(part => String(part).padStart(2, '0'));
    this.validationForm.controls.dtNaissance.setValue(parts?.join('-') ?? '');
  }

  /** Only French addresses have a postal code that we know. */
  protected managePostalCode(): void {
    const { pays, codePostal } = this.validationForm.controls;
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

import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  linkedSignal,
  model,
  type OnInit,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import type { CredentialOrSMSCode } from '@zuv/models';
import { filter, map, type Observable, of, Subject, switchMap } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { ErrorIndividuEnum, ErrorRachatEnum, ErrorSecurityEnum } from '../../core/error-handler/error-codes';
import { ERROR_PROVIDER } from '../../core/error-handler/error.provider';
import { PasswordFailures } from '../../core/security/password-failures';
import type { Message } from '../glossim/message';
import { MessagePipe } from '../glossim/message.pipe';
import { TradComponent } from '../glossim/trad.component';
import { SubmitButtonComponent } from '../forms/submit-button.component';
import { IconComponent } from '../ui/icon/icon.component';
import { FormatPipe } from '../pipes/format.pipe';
import { blockedAccess } from './blocked-access';
import { CodeFieldComponent } from './code-field.component';
import { PasswordEntryComponent } from './password-entry.component';
import type { Refusal } from './securisation-dialog.model';

/** Under these names the journeys record that a confirmed request was refused or has failed. */
const REFUSALS = [
  ErrorSecurityEnum.SECURITY_CHECK_PASSWORD,
  ErrorSecurityEnum.SECURITY_CHECK_SMS,
  ErrorIndividuEnum.ETAT_CIVIL_ERROR,
  ErrorIndividuEnum.DONNEES_FISCALES_ERROR,
  ErrorIndividuEnum.ADRESSE_POSTALE_ERROR,
  ErrorIndividuEnum.WEXIL_VALIADTION_ERROR,
  ErrorIndividuEnum.ARBITRAGE_VALIDATION_ERROR,
  ErrorIndividuEnum.MAJ_IBAN_ERROR,
  ErrorIndividuEnum.OPERATION_AMED_ERROR,
  ErrorIndividuEnum.TELECHARGER_ERROR,
  ErrorIndividuEnum.GET_LOT_UPLOAD_ERROR,
  ErrorRachatEnum.VALIDATION_RACHAT_ERR,
].map(name => ({ name }));

/**
 * Takes the saver's second factor, a code or his password, for whoever sends the request. It hears from the
 * recorded errors that the request was refused, and lets him try again. Further actions may stand inside it.
 */
@Component({
  selector: 'app-securisation-operation',
  imports: [
    CodeFieldComponent,
    IconComponent,
    MessagePipe,
    PasswordEntryComponent,
    SubmitButtonComponent,
    TradComponent,
  ],
  templateUrl: './securisation-operation.component.html',
  styleUrl: './securisation-operation.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecurisationOperationComponent implements OnInit {
  private readonly app = inject(APP_PROVIDER);
  private readonly errors = inject(ERROR_PROVIDER);
  private readonly destroyed = inject(DestroyRef);
  private readonly format = inject(FormatPipe);
  private readonly failures = inject(PasswordFailures);
  private readonly tellBlocked = blockedAccess();
  private readonly codeField = viewChild(CodeFieldComponent);

  /** 1: a code sent by SMS; any other: the password. */
  readonly numeroOperation = input<number>();
  readonly idEvenement = input('');
  /** Where the code went; the saver's own number when it is not given. */
  readonly numeroTelephone = input<string>();
  readonly displayBackButton = input(true);
  readonly displayCancelButton = input(false);
  /** The attempt before this dialog was refused. */
  readonly refused = input(false);
  /** Read once. Without it, the entry listens to the error records that it knows. */
  readonly refusals = input<Observable<Refusal>>();
  /** Written by both the host and this component: the last write wins. */
  readonly pending = model(false);

  readonly emitCredentialOrCode = output<CredentialOrSMSCode>();
  readonly back = output();
  readonly cancel = output();

  protected readonly securisationForm = { code: signal(''), password: signal('') };
  protected readonly idKeyboard = signal('');
  private readonly wrongCode = computed(
    () => `ui.component.securisation.message_erreur_${this.numeroOperation()}`,
  );
  protected readonly reason = linkedSignal<Message | undefined>(() =>
    this.refused() ? this.wrongCode() : undefined,
  );
  /** What is wrong with the code stands at its field. */
  protected readonly fieldError = computed(() =>
    this.reason() === this.wrongCode() ? this.wrongCode() : '',
  );
  protected readonly keyboardReload$ = new Subject<void>();

  protected readonly isSms = computed(() => this.numeroOperation() === 1);
  /** Never comes while the saver is signing in: he has no record yet. */
  private readonly knownTelephone = toSignal(
    toObservable(this.numeroTelephone).pipe(
      switchMap(given =>
        given
          ? of(given)
          : this.app.getIndividu().pipe(map(({ individuProfilDto }) => individuProfilDto?.telPortable)),
      ),
    ),
  );
  protected readonly telephone = computed(() => this.format.transform(this.knownTelephone(), 'telephone'));

  ngOnInit(): void {
    (this.refusals() ?? this.recordedRefusals())
      .pipe(takeUntilDestroyed(this.destroyed))
      .subscribe(({ reason }) => {
        this.clear();
        this.pending.set(false);
        this.reason.set(reason);
        this.keyboardReload$.next();
        this.codeField()?.focus();
        if (!this.isSms() && reason === this.wrongCode()) this.checkAccess();
      });
  }

  private checkAccess(): void {
    this.failures
      .areTooMany()
      .pipe(filter(Boolean), takeUntilDestroyed(this.destroyed))
      .subscribe(() => void this.tellBlocked());
  }

  private recordedRefusals(): Observable<Refusal> {
    return this.errors.getErrors(REFUSALS).pipe(
      map(({ status }) => ({
        reason: status === 401 || status === 403 ? this.wrongCode() : 'ui.page.error.generic_error',
      })),
    );
  }

  validate(): void {
    if (this.pending()) return; // a second press would send a payment twice
    this.reason.set(undefined);
    this.pending.set(true);
    const { code, password } = this.securisationForm;
    this.emitCredentialOrCode.emit({
      numeroOperation: this.numeroOperation()!,
      ...(this.isSms()
        ? { securityType: 'sms', code: code(), codeVerify: this.idEvenement() }
        : { securityType: 'password', code: password(), codeVerify: this.idKeyboard() }),
    });
  }

  protected clear(): void {
    this.securisationForm.code.set('');
    this.securisationForm.password.set('');
  }
}

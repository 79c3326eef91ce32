import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  model,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { map, of, Subject, switchMap } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import type { CredentialOrSMSCode } from '../../core/constants/confirm-operation';
import { ErrorIndividuEnum, ErrorRachatEnum, ErrorSecurityEnum } from '../../core/error-handler/error-codes';
import { ERROR_PROVIDER } from '../../core/error-handler/error.provider';
import { TradComponent } from '../glossim/trad.component';
import { SubmitButtonComponent } from '../forms/submit-button.component';
import { IconComponent } from '../ui/icon/icon.component';
import { FormatPipe } from '../pipes/format.pipe';
import { CodeFieldComponent } from './code-field.component';
import { PasswordEntryComponent } from './password-entry.component';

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
  imports: [CodeFieldComponent, IconComponent, PasswordEntryComponent, SubmitButtonComponent, TradComponent],
  templateUrl: './securisation-operation.component.html',
  styleUrl: './securisation-operation.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecurisationOperationComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly format = inject(FormatPipe);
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
  /** The host and this entry both write it: the last one is right. */
  readonly pending = model(false);

  readonly emitCredentialOrCode = output<CredentialOrSMSCode>();
  readonly back = output();
  readonly cancel = output();

  protected readonly securisationForm = { code: signal(''), password: signal('') };
  protected readonly idKeyboard = signal('');
  protected readonly validationError = linkedSignal(this.refused);
  protected readonly unknownError = signal(false);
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

  constructor() {
    inject(ERROR_PROVIDER)
      .getErrors(REFUSALS)
      .pipe(takeUntilDestroyed())
      .subscribe(({ status }) => {
        this.clear();
        this.pending.set(false);
        (status === 401 || status === 403 ? this.validationError : this.unknownError).set(true);
        this.keyboardReload$.next();
        this.codeField()?.focus();
      });
  }

  validate(): void {
    if (this.pending()) return; // a second press would send a payment twice
    this.validationError.set(false);
    this.unknownError.set(false);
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

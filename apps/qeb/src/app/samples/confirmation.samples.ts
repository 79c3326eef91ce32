/*
 * Opens the confirmation dialog for a chosen operation and plays the part of a server that
 * refuses. A button's name picks a payload and an optional kind from a table, and securisation
 * turns them and a few callbacks into the arguments of the opener. Each attempt comes back through
 * one of those callbacks, which reports an error to the injected error provider.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ErrorSecurityEnum } from '../core/error-handler/error-codes';
import { ERROR_PROVIDER } from '../core/error-handler/error.provider';
import { ZuvErrorType } from '../core/error-handler/zuv-error';
import { dialogOpener } from '../shared/dialog/dialog-opener';
import { securisation, type SecurisationPayload } from '../shared/securisation/securisation-dialog.model';

const SMS = { numeroOperation: 1, idEvenement: 'EV-1', numeroTelephone: '06••••••78' };
const PASSWORD = { numeroOperation: 2, idEvenement: '' };

/**
 * The second element of a pair is the kind of confirmation. Where it is left out, it reads as
 * undefined, and the dialog then gets no cancel callback.
 */
const SAMPLES: Record<string, [SecurisationPayload, string?]> = {
  'Bank account': [{ ...SMS, dataIban: { iban: 'FR7699998000011846203357142', bic: 'ORVAFR2PXXX' } }],
  Identity: [
    { ...SMS, etatCivilData: { etatCivilParams: { civilite: 'Madame', prenom: 'Camille', nom: 'Verrier' } } },
  ],
  Birth: [
    {
      ...PASSWORD,
      ofacData: {
        donneesFiscalesParams: {
          dateNaissance: '1984-05-17',
          villeNaissance: 'Nantes',
          codePaysNaissance: 'FRA',
          nationalite: 'FRA',
        },
      },
    },
  ],
  Address: [
    {
      ...PASSWORD,
      adressPostalFormValue: {
        addressParams: { voie: '12 rue des Tanneurs', codePostal: '44000', ville: 'NANTES', pays: 'FRANCE' },
      },
    },
  ],
  'Sign-in, code': [SMS, 'connexion'],
  'Sign-in, password': [PASSWORD, 'connexion'],
};

/** Each attempt is refused after a second: the third one for a reason that nobody knows. */
@Component({
  template: `
    <h1>Confirmation</h1>
    <div class="row">
      @for (name of names; track name) {
        <button type="button" class="btn" (click)="open(name)">{{ name }}</button>
      }
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConfirmationSamples {
  private readonly dialog = dialogOpener();
  /**
   * The component provides none of its own, so this instance comes from a parent injector and is
   * shared with whatever else uses it there.
   */
  private readonly errors = inject(ERROR_PROVIDER);
  protected readonly names = Object.keys(SAMPLES);

  protected open(name: string): void {
    const [payload, kind] = SAMPLES[name]!;
    // Local to this call, so a reopened dialog counts from zero again.
    let attempts = 0;
    // Names the dialog constant before it is assigned. That works as long as it is called after
    // open has returned; a call made while the arguments are being built would throw.
    const close = () => dialog.close();
    const emitCredentialOrCode = () => {
      // Attempts 1 and 2 leave a remainder and give 403, attempt 3 leaves none and gives 500, and
      // attempt 4 is back to 403.
      const status = ++attempts % 3 ? 403 : 500;
      setTimeout(() => this.errors.addError({ ...REFUSAL, status }), 1000);
    };
    const dialog = this.dialog.open(
      ...securisation(payload, { emitCredentialOrCode, back: close, cancel: kind ? close : undefined }, kind),
    );
  }
}

/**
 * Declared below the class that uses it, which is fine because it is read in a timer callback,
 * long after the module has been evaluated.
 */
const REFUSAL = {
  name: ErrorSecurityEnum.SECURITY_CHECK_SMS,
  blocking: false,
  type: ZuvErrorType.FONCTIONNELLE,
};

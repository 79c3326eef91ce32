import type { Signal, WritableSignal } from '@angular/core';
import type { Individu } from '@zuv/models';
import type { ZuvError } from '../../../core/error-handler/zuv-error';
import type { DataIban, MandatView } from '../../../core/individu/iban-change/comptes';
import type { BankDetails } from '../../../core/individu/individu.model';
import type { NumberOnFile } from '../../../core/individu/mobile-change/number-on-file';
import type { DialogModalConfig } from '../../dialog/dialog-modal.config';
import type { Draft } from '../../forms/draft';
import type { IbanValues } from '../iban-change/iban-form';
import type {
  AdressPostalFormValue,
  EtatCivilData,
  OfacData,
  RetraiteData,
} from '../profile-forms/profile-forms.model';

/** A form that opens as it was filled when the saver comes back to it. */
interface Kept {
  draft: WritableSignal<Draft>;
}

type BankDialog =
  | (Kept & { dialog: 'ibanModal'; events: { ibanVerified(values: IbanValues): void } })
  | (Kept & {
      dialog: 'ibanModal-jyx';
      payload: { coordonneBancaireBdb: { mandat?: BankDetails | null } };
      events: { ibanVerified(values: IbanValues): void };
    })
  | {
      dialog: 'generalizationModal';
      payload: { dataIban: DataIban };
      events: { onBackGeneralization(): void; validationSuccess(isGeneralized: boolean): void };
    }
  | {
      dialog: 'mandatModal';
      payload: { ibanPrelevement?: BankDetails; individu?: Individu; tccpLibelle?: string };
      /** Without a way back there is no back button. */
      events: { confirmOpPrel(): void; onBackSignMandat?(): void };
    }
  | {
      dialog: 'mandatBilanModal';
      payload: { individu?: Individu };
      events: { cancelMandat(idPco: string): void };
    }
  | { dialog: 'mandatPerModal'; payload: { mandatPer: MandatView } };

type ContactDialog =
  | { dialog: 'emailModal'; events: { openValidationModal(): void } }
  | { dialog: 'emailValidationModal'; events: { closeModal(): void } }
  | {
      dialog: 'mobileModal';
      payload: { individuTelInfo: NumberOnFile };
      events: { openValidationMobileModal(): void };
    }
  | { dialog: 'mobileValidationModal'; events: { closeModal(): void; reEnterPhone(): void } }
  | { dialog: 'telModal'; events: { validateTelephone(tel: string): void } }
  | { dialog: 'paysFiscalModal'; events: { updatePaysFiscal(codePays: string): void } };

/** `sousMotif` names the legal basis that says what has to be proved. */
type ProvedDialog = { sousMotif: string } & (
  | (Kept & { dialog: 'adressModal'; events: { submitAdressPostal(value: AdressPostalFormValue): void } })
  | (Kept & {
      dialog: 'civilityModal';
      payload: { flagMajNom: boolean; currentData: Individu };
      events: { submitEtatCivilForm(value: EtatCivilData): void };
    })
  | (Kept & { dialog: 'ofacModal'; events: { submitOfacForm(value: OfacData): void } })
  | { dialog: 'retraiteModal'; events: { majRetraite(value: RetraiteData): void } }
);

/** The form that the profile's dialog shows, what it is given, and whom it tells. */
export type ProfileDialog = Partial<DialogModalConfig> & (BankDialog | ContactDialog | ProvedDialog);

export type ProfileDialogData = ProfileDialog & {
  /** The opener is sending what the form gave it. */
  pending: Signal<boolean>;
  /** Why that failed. */
  failure: Signal<ZuvError | undefined>;
};

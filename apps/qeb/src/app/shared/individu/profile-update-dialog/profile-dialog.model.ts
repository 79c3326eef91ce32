import type { Signal, WritableSignal } from '@angular/core';
import type { Individu } from '@zuv/models';
import type { ZuvError } from '../../../core/error-handler/zuv-error';
import type { DataIban, MandatView } from '../../../core/individu/iban-change/comptes';
import type { BankDetails } from '../../../core/individu/individu.model';
import type { DialogModalConfig } from '../../dialog/dialog-modal.config';
import type { Draft } from '../../forms/draft';
import type { IbanValues } from '../iban-change/iban-form';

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

/** The form that the profile's dialog shows, what it is given, and whom it tells. */
export type ProfileDialog = Partial<DialogModalConfig> & BankDialog;

export type ProfileDialogData = ProfileDialog & {
  /** The opener is sending what the form gave it. */
  pending: Signal<boolean>;
  /** Why that failed. */
  failure: Signal<ZuvError | undefined>;
};

import type { ConfirmOperationResponseDto, CredentialOrSMSCode } from '@zuv/models';
import type { Observable } from 'rxjs';
import type { ExtendedDialogModalConfig } from '../dialog/dialog-modal.config';
import type { Message } from '../glossim/message';
import type { RecapLine } from '../journey/recap-lines.component';

/** Why an attempt has failed. */
export interface Refusal {
  reason: Message;
}

/** What the saver is about to change, as he entered it. */
export interface ChangeSummary {
  etatCivilData?: { etatCivilParams: { civilite: string; prenom: string; nom: string } };
  ofacData?: {
    donneesFiscalesParams: {
      dateNaissance: string;
      villeNaissance: string;
      codePaysNaissance: string;
      nationalite: string;
    };
  };
  adressPostalFormValue?: {
    addressParams: {
      complementDestinataire?: string | null;
      complementGeographique?: string | null;
      voie?: string | null;
      lieuDit?: string | null;
      codePostal?: string | null;
      ville?: string | null;
      pays?: string | null;
    };
  };
  dataIban?: { iban: string; bic: string };
  /** Of an operation: its amount, how it is paid. */
  lines?: readonly RecapLine[];
}

/** The answer to a request for a confirmation, with what the journey adds to it. */
export interface SecurisationPayload extends Partial<ConfirmOperationResponseDto>, ChangeSummary {
  displayBackButton?: boolean;
  /** The code before this one was wrong. */
  refused?: boolean;
  pending?: boolean;
  /** True while the journey sends its request. */
  pending$?: Observable<boolean>;
  /** In place of the error records that the code entry knows by name. */
  refusals$?: Observable<Refusal>;
  /** A new code was sent: its event takes the place of the first. */
  renewed$?: Observable<ConfirmOperationResponseDto>;
}

export interface SecurisationEvents {
  /** Sends the request, and closes the dialog when it has succeeded. */
  emitCredentialOrCode: (credential: CredentialOrSMSCode) => void;
  back?: () => void;
  cancel?: () => void;
  emitNewCode?: () => void;
  emitLostPhone?: () => void;
}

export type SecurisationConfig = ExtendedDialogModalConfig<SecurisationPayload, SecurisationEvents>;

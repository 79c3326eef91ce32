import type { ConfirmOperationResponseDto } from '@zuv/models';

/** Who somebody says he is who has lost his second factor or his mobile. */
export interface RecoveryIdentity {
  login: string;
  nom: string;
  prenom: string;
  /** "yyyy-MM-dd" */
  dtNaissance: string;
  pays: string;
  codePostal: string;
  /** "+33" */
  prefix: string;
  mobile: string;
  captcha?: string;
}

/** The code that he got, and the event that it belongs to. */
export interface RecoveryCode {
  code: string;
  idEvt: string;
  numeroOperation: number;
}

/** The action that answers: its payload names the event of the code. */
export interface RecoveryEvent {
  payload: ConfirmOperationResponseDto;
}

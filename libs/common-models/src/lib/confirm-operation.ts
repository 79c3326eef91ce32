/** The kinds of operation that a second factor confirms: a code or a password given for one opens no other. */
export enum ConfirmOperationEnum {
  /** Bank details, or the signature of a direct-debit mandate. */
  MAJ_COORD_BANCAIRE = 'MAJ_COORD_BANCAIRE',
  MAJ_COORD_POSTALE = 'MAJ_COORD_POSTALE',
  /** Allocation of future compulsory contributions. */
  MAJ_PROFIL_PLACEMENT = 'MAJ_PROFIL_PLACEMENT',
  BULLETIN_OPTION = 'BULLETIN_OPTION',
  ARBITRAGE = 'ARBITRAGE',
  /** Subscription of the managed allocation. */
  WEXIL = 'WEXIL',
  DEVICE_CONFIANCE = 'DEVICE_CONFIANCE',
  /** Enrolment of the SMS second factor. */
  LOGIN_SMS = 'LOGIN_SMS',
  /** Choice for a bonus. */
  BO_PERCEPTION = 'BO_PERCEPTION',
  MAJ_ETAT_CIVIL = 'MAJ_ETAT_CIVIL',
  REMBOURSEMENT = 'REMBOURSEMENT',
  VERSEMENT = 'VERSEMENT',
  /** US-tax declaration. */
  MAJ_OFAC = 'MAJ_OFAC',
}

export type ConfirmOperationParams = ConfirmOperationEnum[];

/** Asks how the saver must confirm. */
export interface ConfirmOperationBody {
  canal: 'WEBSAL';
  listOperations: ConfirmOperationParams;
}

export interface ConfirmOperationResponseDto {
  /** 1: a code sent by SMS; any other number: the password. */
  numeroOperation: number;
  /** Event of the SMS. */
  idEvenement: string;
  /** The number that the SMS went to. */
  numeroTelephone?: string;
}

/** What the saver typed; the confirmed operation is posted with it. */
export interface CredentialOrSMSCode {
  numeroOperation: number;
  securityType: 'sms' | 'password';
  code: string;
  /** Event of the SMS, or the keypad that the password was typed on. */
  codeVerify: string;
}

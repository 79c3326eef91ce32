/*
 * The names under which failures are recorded and looked up, one enumeration a domain.
 * Listeners compare the values as they stand, odd spellings included. Where two members share a value,
 * a listener to one gets the records of the other.
 */
/* eslint-disable @typescript-eslint/no-duplicate-enum-values */

export enum ErrorAlerteEnum {
  /** The alerts of a screen, or those to acknowledge, can't be loaded. */
  ALERTE_ERROR = 'AlerteError',
  /** An acknowledgement can't be recorded. */
  ACQUITTEMENT_ERROR = 'AcquittementError',
}

export enum ErrorConfigEnum {
  CONFIG_ERROR = 'ConfigError',
}

export enum ErrorContactEnum {
  ARTICLE_POPULAIRE_SERVICE_ERROR = 'ArticlePopulaireServiceError',
  UNREAD_COUNT_SERVICE_ERROR = 'UnreadCountServiceError',
}

export enum ErrorDemandesEnum {
  ATTACH_LOT_UP_ERROR = 'AttachLotError',
}

export enum ErrorDocumentEnum {
  COURRIER_DOCUMENT_ERROR = 'CourrierDocumentError',
  CREATION_DOCUMENT_ERROR = 'CeationDocumentError',
  DOWNLOAD_ATTESTATION_POSITION_ERROR = 'DownloadAttestationPositionError',
  DOWNLOAD_ATTESTATION_PRET_ERROR = 'DownloadAttestationPretError',
}

export enum ErrorIndividuEnum {
  INDIVIDU_GET = 'individu.get',
  CHECK_IBAN_ERROR = 'CheckIbanError',
  ETAT_CIVIL_ERROR = 'Etat_civil_error',
  DONNEES_FISCALES_ERROR = 'DonneesFiscalesError',
  ADRESSE_POSTALE_ERROR = 'AdressePostale',
  MAJ_EMAIL_ERROR = 'MajEmailError',
  MAJ_TEL_MOBILE_ERROR = 'MajTelMobileError',
  CONFIRM_TEL_MOBILE_ERROR = 'ConfirmTelMobileError',
  VALIDATE_OP_ERROR = 'ValidateOperationError',
  MAJ_TEL_ERROR = 'MajTelError',
  TELECHARGER_ERROR = 'TelechargerError',
  GET_LOT_UPLOAD_ERROR = 'LotUploadError',
  MAJ_IBAN_ERROR = 'MajIbanError',
  UPDATE_PAYS_FISCAL_ERROR = 'UpdatePaysFiscalError',
  PREFERENCES_ERROR = 'PreferenceError',
  PROFILAGE_ERROR = 'ProfilageError',
  UPDATE_CONSENTEMENTS_ERROR = 'ProfilageError',
  LINK_ACCOUNT_VIS_AGREG_ERROR = 'LinkAccVisAgregError',
  UNLINK_ACCOUNT_VIS_AGREG_ERROR = 'UnlinkAccVisAgregError',
  WEXIL_VALIADTION_ERROR = 'WexilValidationError',
  ARBITRAGE_VALIDATION_ERROR = 'ArbitrageValidationError',
  OPERATION_AMED_ERROR = 'OperationAmedError',
}

export enum ErrorRachatEnum {
  VALIDATION_RACHAT_ERR = 'ValidationRachatError',
}

export enum ErrorSecurityEnum {
  SECURITY_AUTHENTICATE_VIRTUAL_KB = 'security.authenticate.virtualkb',
  SECURITY_VIRTUAL_KEYBOARD = 'security.get.virtualkb',
  SECURITY_AUTHENTICATE = 'AuthenticationError',
  SECURITY_FORGET_LOGIN = 'ForgetLoginError',
  SECURITY_FORGET_PASSWORD = 'ForgetPasswordError',
  SECURITY_SEND_PASSWORD = 'SendPasswordError',
  SECURITY_GET_FORGOTTEN_LOGIN = 'GetForgottenLoginError',
  SECURITY_IS_SESSION_VALID = 'IsSessionValidError',
  SECURITY_CHECK_PASSWORD = 'CheckPasswordError',
  SECURITY_CHECK_SMS = 'CheckSMSCodeError',
  SECURITY_DEVICE_CONFLICT = 'individuDeviceUpdateConflict',
  SECURITY_SEND_PASSWORD_BY_POST = 'SendPasswordByPostFailure',
  SECURITY_RESET_PASSWORD = 'ResetPasswordError',
  SECURITY_RESET_2FA = 'Reset2FAError',
  SECURITY_RECOVERY_2FA = 'Recovery2FAError',
  SECURITY_RESET_MOBILE = 'Reset2FAError',
  SECURITY_RECOVERY_MOBILE = 'Recovery2FAError',
}

import type { ContratPer, DemandeTransfertEntrant } from '@zuv/models';

export enum DemandeTransfertEntrantSteps {
  DTE_ACCUEIL = 'accueil',
  DTE_UPLOAD_FICHIERS = 'documents',
  DTE_SYNTHESE = 'synthese',
}

/** The contract that receives the transfer. */
export interface PathParamsDTE {
  idContrat: string;
  idInd: string;
  numAffilie: string;
}

export interface BodyParamsDTE {
  canal: string;
  idLotUpload?: string;
  /** The identifier of the sub-motive. */
  idCasDeblocage: string | null;
}

export interface DemandeTransfertEntrantModel {
  formStep: DemandeTransfertEntrantSteps;
  bodyParam: Pick<BodyParamsDTE, 'canal'>;
  /** Newest first; absent until loaded. */
  demandesTransfertEntrant?: DemandeTransfertEntrant[];
  codeSSMotif?: string;
  contratPerSelected?: ContratPer;
  pathParams?: PathParamsDTE;
  idLotUpload?: string;
  /** As the back end has recorded it. */
  demande?: DemandeTransfertEntrant;
}

export const DTE_INITIAL_STATE: DemandeTransfertEntrantModel = {
  formStep: DemandeTransfertEntrantSteps.DTE_ACCUEIL,
  bodyParam: { canal: 'WEBSAL' },
};

export enum ErrorTransfertEntrantEnum {
  DEMANDE_ERROR = 'DemandeTransfertEntrantError',
}

import type { ContratPer, DemandeTransfertEntrant } from '@zuv/models';

// Sub-motives of a transfer to here, by where the savings come from

/** A company retirement contract (article 83). */
export const CODE_MOTIF_DEMANDE_TRANSFERT_ENTRANT_ART83 = 'GED_TRANSFERT_ART83';
/** The same account keeper. */
export const CODE_MOTIF_DEMANDE_TRANSFERT_ZUV_INTRA_TC = 'GED_TRSF_ZUV_INTRA_TC';
export const CODE_MOTIF_DEMANDE_TRANSFERT_ZUV_PER_PERCOL = 'GED_TRSF_ZUV_PER_PERCOL';
/** A retirement plan that holds a part of article 83. */
export const CODE_MOTIF_DEMANDE_TRANSFERT_ZUV_PER_PERCOL_ART83 = 'GED_TRSF_ZUV_PER_PERCOL_ART83';
export const CODE_MOTIF_DEMANDE_TRANSFERT_ZUV_PEE_PERCO = 'GED_TRSF_ZUV_ES';
/** A company of the parent banking group. */
export const CODE_MOTIF_DEMANDE_TRANSFERT_ZUV_GROUPE_VOTH = 'GED_TRSF_ZUV_GRP_VOTH';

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

/** What the store keeps of a form. */
interface FormSlot<Model> {
  model: Model;
  errors: null;
  dirty: null;
  status: null;
}

const slot = <Model>(model: Model): FormSlot<Model> => ({ model, errors: null, dirty: null, status: null });

/** Tax questions of an annuity request. */
export const INFOS_FISCALES_INITIAL_STATE = slot({
  /** Pays taxes in France. */
  flagResFisc: undefined as boolean | undefined,
  /** Insured by the fund for French people abroad. */
  flagAdherentCfe: false,
  canal: 'INTERNET',
});

export const CHOIX_RENTE_INITIAL_STATE = slot({
  /** Somebody else receives it after the saver's death. */
  flagReversion: true,
  commentaire: '',
  periodicite: '',
});

/** Which choices the contract leaves for the annuity. */
export enum TypeFormulaireDemandeRente {
  /** Reversion, how often it is paid, a comment. */
  DM_STANDARD = 'STANDARD',
  DM_KWEL = 'KWEL',
  /** Reversion only. */
  DM_VOTH = 'VOTH',
}

export type InfosFiscales = typeof INFOS_FISCALES_INITIAL_STATE.model;
export type ChoixRente = typeof CHOIX_RENTE_INITIAL_STATE.model;
export type DemandeRenteBody = InfosFiscales & ChoixRente & { idLotUpload?: string };

/** The answers that decide which documents are wanted. */
export type RenteFlags = Record<'flagAdherentCfe' | 'flagResFisc' | 'flagReversion', boolean>;

/** The retirement contract that the annuity is drawn from. */
export interface ContractPath {
  idContrat: string;
  numAffilie: string;
}

export interface PathParams extends ContractPath {
  idInd: string;
}

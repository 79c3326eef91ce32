export interface Entreprise {
  idEntreprise: string;
  nomEntreprise: string;
  typeClient: string;
  datePactisation: string | null;
  flagVVEInternet: boolean;
  flagVVPInternet: boolean;
  editiqueEntreprise: { telephonePlateform: string | null; plageHorairePlateforme: string | null } | null;
  habilitationEntreprise: HabilitationEntreprise;
  parametreAbondement?: ParametreAbondement | null;
}

/** What the company switches on for its employees; a missing flag is off. */
export interface HabilitationEntreprise {
  flagInternetPval?: boolean;
  flagInternetRachat?: boolean;
  flagInternetARB?: boolean;
  flagInternetVVCB?: boolean;
  flagInternetVVCHEQUE?: boolean;
  flagInternetModifAdr?: boolean;
  flagSimulateurAbd?: boolean;
  flagCommunicationAbd?: boolean;
  flagSimulateurBri?: boolean;
  flagPropositionPretConso?: boolean;
  flagAdiWeb?: boolean;
}

export interface ParametreAbondement {
  /** "STANDARD", "SANS_ABD", or "ENT_CALC" when the company works the matching out itself. */
  modeAbondement: string;
  dateDebutPeriodeAbd: string | null;
  dateFinPeriodeAbd: string | null;
}

export interface OrganisationParametre {
  nom: string;
  valeur: string;
}

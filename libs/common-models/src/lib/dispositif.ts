import type { StatutAffiliationEnum } from './affiliation';
import type { PositionFonds } from './fonds';
import type { BlocagesWexil } from './wexil';

/** The kind of a plan: when its money can leave, and what it counts for, hangs on it. `sousTypeLegal` is its name in law. */
export type TypeDispositif =
  /** Collective retirement plan. `pacte` true tells a PERCOL, `typeGestionnaire` "ASSURANCE" one that an insurer keeps. */
  | 'PERCO'
  /** One of several companies together. "PERCO" does for it. */
  | 'PERCOI'
  /** A "PERCO" with `pacte`, as the law calls it. */
  | 'PERCOL'
  /** An insurer's own kind, which the tax page leaves out: a collective plan that he keeps is a "PERCO". */
  | 'PERCOLA'
  /** Company retirement plan with an insurer. */
  | 'PER'
  | 'PERU'
  /** Retirement contracts, by their article; the first code has a blank, the last one is shown nowhere. */
  | 'ART 83'
  | 'ART82'
  | 'ART39'
  /** Holdings outside employee savings, like shares of the company. */
  | 'HES'
  /** The company's own reserve for profit shares. */
  | 'RSP'
  /** Leave days that were put aside. */
  | 'CET'
  /** Employee savings of any other kind. */
  | 'PEE'
  | 'PEG';

/** What the saver holds in one sub-plan. Sub-plans with one `codeDispositifMetier` make one card. */
export interface PositionDispositif extends BlocagesWexil {
  idDispositif: string;
  codeDispositif: string;
  codeDispositifMetier: string;
  libelleDispositifMetier: string;
  libelleDispositif: string;
  /** Family: "PER", "ES", "ER", "RC" or "HES". */
  codeRegroupement: string;
  ordreAffichageDispositif: number;
  typeDispositif: TypeDispositif;
  typeContrat: string | null;
  sousTypeLegal: string | null;
  specificiteSousType: string | null;
  /** Name of the plan's card, where it differs. */
  nomCarteReference?: string | null;
  typeGestionnaire: string;
  /** Who keeps it: the saver's `idTc` for the plans of his own account keeper. */
  idTccpDispositif: string;
  dispositifAssurance: string | null;
  dispositifArt83: boolean;
  idContratPER: string | null;
  numeroContratPER: string | null;
  numeroAffilieRetraite: string | null;
  codePocheEpargneRetraite: string | null;
  libelleSpecifiquePocheEpargneRetraite: string;
  college: string | null;
  codeLibelleCollege: string | null;
  /** Pocket: "ES", "VVDF", "VVNDF", "CO" or "HES". */
  naturePoche: string;
  libelleNaturePoche?: string;
  /** "PILOTE", "LIBRE" or "INTEGRAL". */
  modeGestionDispositif: string;
  typePilotage: string | null;
  grillesPilotageDto: { profilDeRisque: string }[];
  /** Null where the saver has yet to choose a profile. */
  profilePilotageDto: ProfilPilotage | null;
  idEntreprise: string;
  nomEntreprise: string;
  mtBrut: number;
  mtBrutDispo: number;
  mtNet: number;
  /** What the managed allocation can take care of, also before a subscription. Null where it is not offered. */
  mtBrutWexIl: number | null;
  dtSignatureLettreMissionWexIl?: string | null;
  /** When money first came in. */
  dtPremiereCompta?: string | null;
  /** Compulsory contributions come in, to the pocket "CO". */
  flagDispositifCotisOblig: boolean;
  /** "VIG" while he is a member, "FIN" once he no longer is: with any other he can't say where future ones go. */
  statutAffilie: keyof typeof StatutAffiliationEnum | null;
  flagDeployePacte: boolean;
  /** A retirement plan under the pact. */
  pacte: boolean;
  /** Other sub-plans follow its rules. */
  flagDispositifMaitre?: boolean;
  flagDispositifVVautoriseC: boolean;
  flagDispositifSousAutorise: boolean;
  flagDispositifActif: boolean;
  flagVVP: boolean;
  flagVVE: boolean;
  /** Another keeper holds the register: payments go through him. */
  flagTeneurDeRegistreExterne?: boolean;
  flagForcageOrdreFond: string;
  dureeBlocage: number | null;
  /** Smallest amount that can be paid into the plan. */
  seuilSouscriptionParFonds?: number | null;
  dtAccessEntVV: string | null;
  positionsSalarieFondsDto: PositionFonds[];
}

/** A sub-plan as the company offers it, with what this saver holds in it. */
export interface DispositifEntreprise extends PositionDispositif {
  /** "Libre" or "Piloté". */
  modeDeGestion: string;
  titreDuDispositif: string;
  profilDeRisque: string | null;
  codeProfilDeRisque: string | null;
  dateHorizonPlacement: string | null;
  fondsAutorises: PositionFonds[];
  grillePilotageAutorisees: { profilDeRisque: string }[];
}

/** One that receives matching. */
export interface DispositifAbondable extends DispositifEntreprise {
  titreDispositif: string;
  /** What its plan has received this year, gross. */
  mtBrutAbdt: number;
  oavDispo: OavDisponible[];
}

/** One kind of matching that a plan offers, with what its rules are asked by. */
export interface OavDisponible {
  /** A translation key. */
  label: string;
  origine: string;
  idDispositif: string;
  modeDeGestion: string;
  cadre: string;
  trigger: string;
}

export interface ProfilPilotage {
  /** Both fields carry the same code. */
  profilDeRisque: string;
  codeProfilDeRisque: string;
  dateHorizonPlacement: string | null;
  sourceDonneesPilotage: string | null;
}

/** How a managed part moves from risk to safety: each period adds up to 100. */
export interface GrillePilotage {
  /** A code, except in `CompartimentPer`, where it may be missing. */
  profilRisque: string;
  dateHorizon: string | null;
  /** The period of today. */
  flag: number;
  /** Years left before the horizon, one for each period. */
  dates: { unite: number }[];
  /** `codeSupport` where a series is one fund. */
  series: { name: string; ssri: number; taux: number[]; codeSupport?: string }[];
}

export interface CompartimentPer {
  codeCompartiment: string;
  libelleCompartiment?: string | null;
  libelleInvestisssement: string;
  libelleProfilInvestissement: string;
  /** "LS", "DR" or "GE". */
  codeInvestissement: string;
  /** Never empty: a compartment without a profile has a code too. */
  codeProfilInvestissement: string;
  /** Empty while no switch is in progress. */
  arbitrageEnCours: string;
  /** "N": its management can't be changed; "T": not while it is being transferred. */
  flagChgModeGestion: string;
  arbitrageHorizon: GrillePilotage;
}

export interface HistoriquePositions {
  duree: number;
  /** Oldest first. */
  listegrapheHistoriqueMvDetailDto: { date: string; montant: number }[];
}

export interface ContratPer {
  idContrat: string;
  /** The plan's code. */
  numeroContrat: string;
  nomContrat: string;
  numeroAffilieRetraite: string;
  idEntreprise: string;
  nomEntreprise: string;
  flagDeployePacte: boolean;
  art82: boolean;
  /** Which choices it leaves for its annuity: "KWEL", "VOTH", else the standard ones. */
  typeFormulaireRente?: string | null;
}

/** Subscription of the managed allocation for one sub-plan. */
export interface AbonnementWexil extends BlocagesWexil {
  idDispositif: string;
  statutWexIL: string;
  statutProjet: string;
  codeProjet: string;
  profilProjet: string;
  /** Months. */
  dureeProjet: number;
  dtEcheanceProjet: string | null;
  dtCreation: string;
}

/** What a retirement contract held on a day before it was taken over. */
export interface PositionsFondsMigrees {
  listPositionsSalarieDispositifsDto: PositionFonds[];
  totalPilote: number;
  totalLibre: number;
  positionsTotales: number;
}

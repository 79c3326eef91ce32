import type { TypeDispositif } from './dispositif';
import type { InstrumentDeclenchement, PositionFonds } from './fonds';
import type { Operation } from './operation';

/** Savings that are available, or not yet. */
export type TypeAvoirs = 'DISPO' | 'INDISPO';

/** The case of an early release. Without one, only available savings are meant. */
export interface CasRachat {
  idSousMotif?: string;
  /** Day of the event. */
  dateMotif?: string;
  /** All companies when absent. */
  idEnt?: string;
}

/** What can be withdrawn. A managed sub-plan stands here, and again under the free one of its pocket. */
export interface PositionsEligibles {
  dispositifs: PositionEligible[];
  mtBrutIndispoTot: number;
}

export interface PositionEligible {
  idDispositif: string;
  idDispositifMaitre?: string | null;
  codeDispositifMetier: string;
  libelleDispositifMetier: string;
  libelleDispositif: string;
  typeDispositif: TypeDispositif;
  codeRegroupement: string;
  ordreAffichage: number;
  naturePoche: string;
  modeGestionDispositif: string;
  flagDeployePacte: boolean;
  idEnt: string;
  libelleEntreprise: string;
  mtBrutDispoTot: number;
  mtBrutIndispoTot: number;
  /** What the saver holds beyond that. The application works it out. */
  mtNonEligible?: number;
  fonds: FondsEligible[];
  dispositifsPiloteLies: PositionEligible[];
  blocages?: BlocageRachat[];
  insOpeEnCours?: InstructionEnCours[];
}

export interface FondsEligible {
  idFonds: string;
  libelleFonds: string;
  nbPartsDispo: number;
  nbPartsIndispo: number;
  mtBrutDispo: number;
  mtBrutIndispo: number;
  fondOrigine: PositionFonds;
  instrumentsDeclenchement: InstrumentDeclenchement[];
}

/** Savings that can't be withdrawn for now. */
export interface BlocageRachat {
  /** "FONDS_VERROUILLE"; "SAISIE" when a creditor holds them; "NANTISSEMENT" when they are pledged. */
  motif: string;
  libelleFonds: string;
  avoirs: TypeAvoirs;
  montant: number;
  /** Its last day, when it is known. */
  dateFin: string | null;
}

/** Units that an operation in progress is going to sell. */
export interface InstructionEnCours {
  idOpeInd: string;
  dateCreation: string;
  idDispositif: string;
  idFonds: string;
  libelleFonds: string;
  avoirs: TypeAvoirs;
  nombreDeParts: number;
}

export interface InstructionRachat {
  idDispositif: string;
  idFonds: string;
  libelleFonds: string;
  idEnt: string;
  /** Gross. */
  montant: number;
  nbParts: number;
  /** "TOTAL" draws on both kinds. */
  avoirs: TypeAvoirs | 'TOTAL';
  mtDispo: number;
  isDispo: boolean;
  /** These four make the sale wait for a price. */
  seuil?: number;
  sensPlancher?: InstrumentDeclenchement['sensPlancher'];
  idInstrumentDeclenchement?: string;
  type?: string;
}

/** A withdrawal, as it is simulated. */
export interface RachatParams extends CasRachat {
  type: 'TOTAL' | 'PARTIEL';
  instructions: InstructionRachat[];
  /** What is released early goes to a notary. */
  flagReglementTiers?: boolean;
}

/** The same, as it is ordered. */
export interface OrdreRachat extends RachatParams {
  idLotUpload?: string;
  flagAttestationSimplifiee?: boolean;
  flagReglementTiers: boolean;
  flagBlocageDispo?: true;
}

/** The operations that a withdrawal would create, or has created. */
export interface SimulationRachat {
  montantNet: number;
  datePrevReglementFCP: string | null;
  operationsIndividuellesDto: Operation[];
}

/** Available savings of one pocket, from which withdrawals can be scheduled. */
export interface PositionProgrammable {
  idEnt: string;
  nomEntreprise: string;
  codeRegroupement: string;
  naturePoche: string;
  mtBrutDispo: number;
}

/** Asks for a schedule, with either a total or a number of instalments. */
export interface RachatProgParams {
  idEnt: string;
  codeRegroupement: string;
  /** The pocket, after "RETRAITE_" for a retirement plan. */
  natureFiscale: string;
  /** With a capital: "Mensuelle". */
  frequence: string;
  /** Day of the first instalment. */
  moisExecution: string;
  /** Of one instalment. */
  montant: number;
  montantTotal?: number;
  nombreOccurrencesDemande?: number;
}

/** A scheduled withdrawal. */
export interface RachatProgramme {
  id: string;
  statut: string;
  idEnt: string;
  /** With a capital: "Mensuelle". */
  frequence: string;
  /** Of one instalment. */
  montant: number;
  montantRestant: number;
  dateProchaineExecution: string;
  dateMiseEnPlace: string;
  /** Absent when it runs until nothing is left. */
  nombreOccurrencesDemande?: number;
  nombreRachatsGeneres: number;
  natureFiscale: string;
  instructionsProgramme: { libelleDispositifMetier: string }[];
}

/** What the saver owes, and a withdrawal may have to pay first. */
export interface Dette {
  montant: number;
  dateEcheance: string | null;
  nomCreancier: string;
}

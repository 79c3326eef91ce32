/** A call-back by an adviser. */
export interface RendezVous {
  /** `SousStatutRdv`; with any other the call has been made, or is off. */
  sousStatut: string;
  /** Null until a day is booked. */
  jourRdv: string | null;
  /** 0 in the morning, 1 in the afternoon. */
  numeroCreneau: number | null;
  priorite: number;
}

export enum SousStatutRdv {
  /** The saver has the link to the page, and has booked nothing yet. */
  LIEN_ENVOYE = 'LIEN_ENVOYE',
  EN_ATTENTE = 'EN_ATTENTE',
  /** The call centre has taken it over: it can no longer be changed. */
  UCCE = 'UCCE',
}

export interface CreneauRendezVous {
  dateRdv: string;
  /** 0 in the morning, 1 in the afternoon. */
  numCreneau: number;
  nbRdvPossible: number;
  nbRdvPris: number;
}

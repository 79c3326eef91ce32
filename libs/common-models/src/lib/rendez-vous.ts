/** A call-back by an adviser. */
export interface RendezVous {
  sousStatut: string;
  /** Null until a day is booked. */
  jourRdv: string | null;
  /** 0 in the morning, 1 in the afternoon. */
  numeroCreneau: number | null;
  priorite: number;
}

export interface CreneauRendezVous {
  dateRdv: string;
  /** 0 in the morning, 1 in the afternoon. */
  numCreneau: number;
  nbRdvPossible: number;
  nbRdvPris: number;
}

import type { CarteDispositif } from './cartes';

/** The number of a contract, where another card has the same name and company. */
export function numeroAmong(carte: CarteDispositif, cartes: readonly CarteDispositif[]): string | null {
  const hasTwin = cartes.some(
    other =>
      other !== carte &&
      other.libelleCarte === carte.libelleCarte &&
      other.nomEntreprise === carte.nomEntreprise,
  );
  return hasTwin ? (carte.listeDispositifsDto[0]?.numeroContratPER ?? null) : null;
}

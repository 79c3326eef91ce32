const RETRAITE = ['ART 83', 'ART82', 'ART39'];

/** A plan type belongs to exactly one of three families: this one is retirement. */
export function isEpargneRetraite(typeDispositif: string | null | undefined): boolean {
  return !!typeDispositif && (typeDispositif.startsWith('PER') || RETRAITE.includes(typeDispositif));
}

/** Holdings outside employee savings, such as shares of the company. */
export function isHorsEpargneSalariale(typeDispositif: string | null | undefined): boolean {
  return typeDispositif === 'HES';
}

export function isEpargneSalariale(typeDispositif: string | null | undefined): boolean {
  return !!typeDispositif && !isEpargneRetraite(typeDispositif) && !isHorsEpargneSalariale(typeDispositif);
}

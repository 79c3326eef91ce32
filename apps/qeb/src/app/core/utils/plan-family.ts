type Type = string | null | undefined;

/** A plan type belongs to exactly one of three families: this one is retirement. */
export function isEpargneRetraite(typeDispositif: Type): boolean {
  return !!typeDispositif && /^(PER|ART)/.test(typeDispositif);
}

/** The retirement plans that a company offers to all, an insurer's "PERCOLA" apart. Some back ends say "PERCOL", as the law does. */
export function isRetraiteCollective(typeDispositif: Type): boolean {
  return /^PERCO[IL]?$/.test(typeDispositif ?? '');
}

/** Holdings outside employee savings, such as shares of the company. */
export function isHorsEpargneSalariale(typeDispositif: Type): boolean {
  return typeDispositif === 'HES';
}

export function isEpargneSalariale(typeDispositif: Type): boolean {
  return !!typeDispositif && !isEpargneRetraite(typeDispositif) && !isHorsEpargneSalariale(typeDispositif);
}

export interface GrilleAutorisee {
  profilDeRisque: string;
  /** Ends the key of the profile's label. */
  codeProfilDeRisqueTransformed: string;
}

/** The managed profiles to offer, each once. */
export function transformCodeProfilDeRisque(
  grilles: readonly { profilDeRisque: string }[] | null | undefined,
): GrilleAutorisee[] {
  const codes = new Set(grilles?.map(({ profilDeRisque }) => profilDeRisque));
  return Array.from(codes, code => ({ profilDeRisque: code, codeProfilDeRisqueTransformed: code }));
}

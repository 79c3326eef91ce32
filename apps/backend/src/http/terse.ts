/**
 * What a real back end leaves out or sends as null, and codes that it has named itself: by the name of the field,
 * wherever it stands. The answers to a terse saver are like that, so that her screens tell only what is known.
 */
const TERSE: Readonly<Record<string, unknown>> = {
  // Plans and funds
  dureeBlocage: null,
  mtPMV: null,
  mtBrutWexIl: null,
  profilePilotageDto: null,
  college: 'TERRAIN',
  codeLibelleCollege: 'TERRAIN',
  performanceUnAn: undefined,
  SRRI: null,
  // Operations
  codeLibelleComm: null,
  dateOperation: null,
  montantNet: null,
  montantOperation: null,
  pourcentage: null,
  nombreDeParts: null,
  libelleCompartiment: null,
  // The saver
  priseEnChargeNiv2: null,
  priseEnChargeNiv3: null,
  fraisGestionProrate: null,
};

export function terse(answer: unknown): unknown {
  if (answer === undefined) return undefined;
  const text = JSON.stringify(answer, (name, value: unknown) =>
    Object.hasOwn(TERSE, name) ? TERSE[name] : value,
  );
  return JSON.parse(text) as unknown;
}

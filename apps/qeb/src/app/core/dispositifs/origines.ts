import type { PositionDispositif, PositionFonds } from '@zuv/models';
import { getArrondis, sumAmounts } from '@zuv/utils';
import { mergeFonds, pourcentageSupport } from '../utils/fonds/merge-fonds';

/** One sub-plan inside an origin. */
export interface CompartimentOrigine {
  codePocheEpargneRetraite: string;
  montant: number;
  /** Its own name; empty when it has none. */
  libelleSpecifiquePocheEpargneRetraite: string;
  /** Its amount, when it is managed. */
  partPilote?: number;
  idCompartiment: string;
  modeGestion: string;
  college: string | null;
}

/** Two kinds of voluntary payments: what was paid in, and what it has gained. Without a gain, what it is worth. */
export interface Versements {
  vvdf: number;
  vvndf: number;
  vvdfPMV?: number;
  vvndfPMV?: number;
}

/** What a plan holds from one source. */
export interface Origine {
  mtBrut: number;
  positionsSalarieFondsDto: PositionFonds[];
  /** "CO", "ES", "VVDF", "VVNDF" …, and "VVMerged" for both kinds of voluntary payments together. */
  naturePoche: string;
  isArt83: boolean;
  flagDeployePacte: boolean;
  codeRegroupement: string;
  isDescretionnaire: boolean;
  college?: string | null;
  /** Absent when its sub-plans are managed in several ways. */
  modeGestionDispositif?: string;
  compartimentArt83?: CompartimentOrigine[];
  /** Absent while one of its funds doesn't tell its own. */
  mtPMV?: number;
  versement?: Versements;
}

/** A sub-plan of a plan whose money is not told apart by origin. */
export type CompartimentSlide = Pick<
  PositionDispositif,
  'mtBrut' | 'libelleDispositif' | 'modeGestionDispositif' | 'idDispositif' | 'positionsSalarieFondsDto'
> & { mtPMV?: number };

type Slide = Pick<Origine, 'mtBrut' | 'positionsSalarieFondsDto' | 'mtPMV'>;

/** What differs from one kind of plan to another. */
export interface OriginRules {
  isArt83(part: PositionDispositif): boolean;
  /** The origin names this sub-plan as a compartment; `isArt83` is about the whole plan. */
  hasCompartment(part: PositionDispositif, isArt83: boolean): boolean;
  codePoche(part: PositionDispositif): string;
  /** The compartments of such an origin are never folded into one. */
  isDescretionnaire(part: PositionDispositif): boolean;
}

const RULES: OriginRules = {
  isArt83: ({ dispositifArt83 }) => dispositifArt83,
  hasCompartment: (part, isArt83) =>
    isArt83 || (!!part.college && (part.naturePoche === 'CO' || isDescretionnaire(part))),
  codePoche: ({ codePocheEpargneRetraite, naturePoche }) =>
    codePocheEpargneRetraite || (naturePoche === 'CO' ? 'etp' : ''),
  isDescretionnaire,
};

/** The saver has left the whole choice to somebody else. */
export function isDescretionnaire({ modeGestionDispositif }: PositionDispositif): boolean {
  return modeGestionDispositif === 'INTEGRAL';
}

/** The origins of a plan as its page shows them: with their gains and shares, the voluntary payments first. */
export function originesOf(parts: readonly PositionDispositif[], rules = RULES): Origine[] {
  const isArt83 = parts.some(({ dispositifArt83 }) => dispositifArt83);
  const origines = calculMtPmvAllOrigine(extractOrigineFromDispositif(parts, isArt83, rules));
  return filtreOriginesVide(calculPourcentageSupportFinal(mergeVVFandVVNDF(origines)));
}

/** Folds the sub-plans of a plan by the source of their money. An empty one brings nothing. */
export function extractOrigineFromDispositif(
  dispositifs: readonly PositionDispositif[],
  isArt83: boolean,
  rules = RULES,
): Origine[] {
  const origines: Origine[] = [];
  for (const part of dispositifs.filter(({ mtBrut }) => mtBrut)) {
    const place = origines.findIndex(({ naturePoche }) => naturePoche === part.naturePoche);
    const known = origines[place];
    const compartments = [
      ...(known?.compartimentArt83 ?? []),
      ...(rules.hasCompartment(part, isArt83) ? [toCompartiment(part, rules)] : []),
    ];
    const origine: Origine = {
      naturePoche: part.naturePoche,
      isArt83: rules.isArt83(part),
      flagDeployePacte: part.flagDeployePacte,
      codeRegroupement: part.codeRegroupement,
      ...known,
      modeGestionDispositif:
        known && known.modeGestionDispositif !== part.modeGestionDispositif
          ? undefined
          : part.modeGestionDispositif,
      college: known?.college || part.college,
      isDescretionnaire: rules.isDescretionnaire(part), // the last one decides
      mtBrut: getArrondis((known?.mtBrut ?? 0) + part.mtBrut, 2),
      positionsSalarieFondsDto: enrichirTableauFonds(known?.positionsSalarieFondsDto ?? [], held(part)),
      ...(compartments.length && { compartimentArt83: compartments }),
    };
    if (known) origines[place] = origine;
    else origines.push(origine);
  }
  return origines;
}

const held = ({ positionsSalarieFondsDto }: PositionDispositif) =>
  positionsSalarieFondsDto.filter(({ mtBrut }) => mtBrut);

function toCompartiment(part: PositionDispositif, rules: OriginRules): CompartimentOrigine {
  const isReserve = part.naturePoche === 'CO' && part.sousTypeLegal === 'PERU' && !part.idContratPER;
  return {
    codePocheEpargneRetraite: rules.codePoche(part),
    montant: part.mtBrut,
    libelleSpecifiquePocheEpargneRetraite: part.libelleSpecifiquePocheEpargneRetraite || '',
    ...(part.modeGestionDispositif === 'PILOTE' && { partPilote: part.mtBrut }),
    idCompartiment: part.idDispositif,
    modeGestion: part.modeGestionDispositif,
    college: isReserve ? 'RESERVE' : part.college,
  };
}

/** Both lists in one; a fund that stands in both becomes one position. */
export function enrichirTableauFonds(
  fonds: readonly PositionFonds[],
  others: readonly PositionFonds[],
): PositionFonds[] {
  return others.reduce<PositionFonds[]>(
    (list, other) => {
      const same = list.findIndex(({ idFonds }) => idFonds === other.idFonds);
      if (same < 0) return [...list, other];
      return list.map((one, index) => (index === same ? mergeFonds(one, other, 0) : one));
    },
    [...fonds],
  );
}

/** The sub-plans as they are, where origins are not told apart. */
export function extractCompartiment(dispositifs: readonly PositionDispositif[]): CompartimentSlide[] {
  return dispositifs.map(part => ({
    mtBrut: part.mtBrut,
    libelleDispositif: part.libelleDispositif,
    modeGestionDispositif: part.modeGestionDispositif,
    idDispositif: part.idDispositif,
    positionsSalarieFondsDto: enrichirTableauFonds([], held(part)),
  }));
}

export function calculMtPmvAllOrigine<T extends Slide>(slides: readonly T[]): T[] {
  return slides.map(slide => {
    const gains = slide.positionsSalarieFondsDto.map(({ mtPMV }) => mtPMV ?? null);
    return { ...slide, mtPMV: gains.includes(null) ? undefined : sumAmounts(gains) };
  });
}

/** Both kinds of voluntary payments become the first origin; one kind alone stays where it is. */
export function mergeVVFandVVNDF(origines: Origine[]): Origine[] {
  const [vvdf, vvndf] = ['VVDF', 'VVNDF'].map(nature =>
    origines.find(({ naturePoche }) => naturePoche === nature),
  );
  if (!vvdf || !vvndf) return origines;
  const paidIn = ({ mtBrut, mtPMV = 0 }: Origine) => getArrondis(mtBrut - mtPMV, 2);
  const merged: Origine = {
    mtBrut: getArrondis(vvdf.mtBrut + vvndf.mtBrut, 2),
    positionsSalarieFondsDto: enrichirTableauFonds(
      vvdf.positionsSalarieFondsDto,
      vvndf.positionsSalarieFondsDto,
    ),
    naturePoche: 'VVMerged',
    flagDeployePacte: true,
    isArt83: vvdf.isArt83 || vvndf.isArt83,
    isDescretionnaire: vvdf.isDescretionnaire || vvndf.isDescretionnaire,
    codeRegroupement: vvndf.codeRegroupement,
    versement: {
      vvdf: paidIn(vvdf),
      vvndf: paidIn(vvndf),
      vvdfPMV: vvdf.mtPMV,
      vvndfPMV: vvndf.mtPMV,
    },
  };
  if (merged.isArt83 || merged.isDescretionnaire) {
    const compartments = [...(vvdf.compartimentArt83 ?? []), ...(vvndf.compartimentArt83 ?? [])];
    merged.compartimentArt83 = merged.isDescretionnaire ? compartments : foldCompartments(compartments);
  }
  return [merged, ...origines.filter(({ naturePoche }) => !['VVDF', 'VVNDF'].includes(naturePoche))];
}

/** One compartment for each pocket; the first one gives all but the amount. */
function foldCompartments(compartments: readonly CompartimentOrigine[]): CompartimentOrigine[] {
  const byCode = new Map<string, CompartimentOrigine>();
  for (const one of compartments) {
    const first = byCode.get(one.codePocheEpargneRetraite);
    byCode.set(
      one.codePocheEpargneRetraite,
      first ? { ...first, montant: getArrondis(first.montant + one.montant, 2) } : one,
    );
  }
  return [...byCode.values()];
}

/** Gives each fund its share of the slide that it stands on. */
export function calculPourcentageSupportFinal<T extends Slide>(slides: readonly T[]): T[] {
  return slides.map(slide => ({
    ...slide,
    positionsSalarieFondsDto: slide.positionsSalarieFondsDto.map(fond => ({
      ...fond,
      pourcentageSupport: pourcentageSupport(fond.mtBrut, slide.mtBrut),
    })),
  }));
}

export function filtreOriginesVide<T extends Slide>(slides: readonly T[]): T[] {
  return slides.filter(({ mtBrut }) => mtBrut);
}

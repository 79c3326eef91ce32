import type {
  ArbitragePost,
  AvoirsEligibles,
  DispositifCible,
  FondsArbitrable,
  InstructionArbitrage,
  InstructionFondsCible,
} from '@zuv/models';
import { groupBy, splitAmount } from '@zuv/utils';
import type { ArbitrageEntries, LigneCible } from '../../core/arbitrage/arbitrage.model';
import { precisionOf, sumParts } from '../../core/arbitrage/echeances';
import { getSourceAmount } from '../../core/utils/source-amount';
import { getNbresParts, getSource, montantOf, type Source } from '../choix-source/sources';

/** A switch that is ready to be sent: what the recap shows, and the request. */
export interface Ordre {
  source: Source;
  montant: number;
  /** Of all the funds that are sold. */
  nbParts: number;
  ventes: { fond: FondsArbitrable; nbParts: number; montant: number }[];
  cibles: PlanCible[];
  arbitragePostData: ArbitragePost;
}

export interface PlanCible {
  /** The first of its sub-plans. */
  plan: DispositifCible;
  montant: number;
  isEuro: boolean;
  lignes: Achat[];
}

export interface Achat extends LigneCible {
  /** A managed part is named by its first fund. */
  idFondsCible: string;
  /** Null for a managed part. */
  libelle: string | null;
}

/** Nothing until every plan that gets money has its funds. */
export function getOrdre(entries: ArbitrageEntries, avoirs: readonly AvoirsEligibles[]): Ordre | undefined {
  const cibles = getListDispositifsCibles(entries);
  if (!entries.source || !cibles.length || cibles.length !== entries.repartition?.length) return undefined;

  const { fondsSource, echeances, seuil } = entries.source;
  const source = getSource(avoirs, entries.source);
  const montant = getSourceAmount(fondsSource) ?? 0;
  const parts = getNbresParts(source, montant);
  const montants = splitAmount(
    montant,
    source.fonds.map((fond, i) => (parts[i] ? montantOf(fond) : 0)),
  );
  const ventes = source.fonds
    .map((fond, i) => ({ fond, nbParts: parts[i] ?? 0, montant: montants[i] ?? 0 }))
    .filter(({ nbParts }) => nbParts);
  if (!ventes.length) return undefined;

  const flagAllEcheance = !echeances.length;
  const fonds = ventes.map(({ fond, nbParts }) =>
    getInstruction(fond, nbParts, cibles, flagAllEcheance && !source.pilote),
  );
  return {
    source,
    montant,
    nbParts: sumParts(parts),
    ventes,
    cibles,
    arbitragePostData: {
      dispositifs: [{ idSource: source.idDispositif, fonds }],
      flagAllEcheance,
      montant,
      ...(seuil && { seuil }),
    },
  };
}

function getListDispositifsCibles({
  repartition = [],
  fondsCibles = [],
  cibleByDispositif,
}: ArbitrageEntries): PlanCible[] {
  return repartition.flatMap(({ codeDispositifMetier, montant }) => {
    const plan = fondsCibles.find(cible => cible.codeDispositifMetier === codeDispositifMetier);
    const choix = cibleByDispositif?.[codeDispositifMetier];
    if (!plan || !choix) return [];
    const lignes = choix.lignes.flatMap(ligne => {
      const fonds = fondsCibles.find(({ idDispositif }) => idDispositif === ligne.idDispositif)?.fonds;
      const fond = fonds?.find(({ idFonds }) => !ligne.idFonds || idFonds === ligne.idFonds);
      return fond ? { ...ligne, idFondsCible: fond.id, libelle: ligne.idFonds && fond.libelle } : [];
    });
    return { plan, montant, isEuro: choix.isEuro, lignes };
  });
}

/** Gives the units of one fund to the targets, by their euros. */
function getInstruction(
  fond: FondsArbitrable,
  nbParts: number,
  cibles: readonly PlanCible[],
  namesWholeEcheances: boolean,
): InstructionArbitrage {
  const achats = cibles.flatMap(({ lignes }) => lignes);
  const isEuro = cibles.at(-1)?.isEuro;
  const parts = splitAmount(
    nbParts,
    achats.map(({ mtEuro }) => mtEuro),
    { decimals: precisionOf(fond) },
  );
  const echeances = namesWholeEcheances
    ? parts.map(() =>
        fond.echeances.map(one => ({ dateEcheance: one.dateEcheance, nbParts: one.nbPartsArbitrable })),
      )
    : getEcheancesCibles(fond, parts);
  const lines = achats
    .map(({ idDispositif, idFondsCible, mtEuro, mtPourcent }, i) => ({
      idDispositif,
      instruction: {
        idFondsCible,
        montant: isEuro ? mtEuro : mtPourcent,
        mtEuro,
        nbParts: parts[i] ?? 0,
        echeances: echeances[i] ?? [],
      },
    }))
    .filter(({ instruction }) => instruction.nbParts);
  return {
    idSource: fond.idFonds,
    nbParts,
    cibles: Object.entries(groupBy(lines, 'idDispositif')).map(([idDispositifCible, same]) => ({
      idDispositifCible,
      fonds: same.map(({ instruction }) => instruction),
    })),
  };
}

/**
 * Spreads each target's units over the maturities, in proportion to what the targets before it have left.
 * So no maturity gives more than it has, and a sale of everything leaves no unit in any.
 */
function getEcheancesCibles(
  fond: FondsArbitrable,
  parts: readonly number[],
): InstructionFondsCible['echeances'][] {
  let left = fond.echeances.map(({ nbPartsArbitrable }) => nbPartsArbitrable);
  return parts.map(nbParts => {
    const taken = splitAmount(nbParts, left, { decimals: precisionOf(fond), ceilings: left });
    left = left.map((units, i) => sumParts([units, -(taken[i] ?? 0)]));
    return fond.echeances
      .map(({ dateEcheance }, i) => ({ dateEcheance, nbParts: taken[i] ?? 0 }))
      .filter(echeance => echeance.nbParts);
  });
}

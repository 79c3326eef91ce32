import type { InstructionOperation } from '@zuv/models';
import { getArrondis, sumAmounts } from '@zuv/utils';
import { sumKnown } from '../../../core/operation/operation-facts';
import type { OperationAffichee } from '../../../core/operation/operation.model';
import { isEpargneSalariale } from '../../../core/utils/plan-family';

/** "montant" tells funds by their amounts, "parts" by their units too. */
export type Display = 'montant' | 'parts';

type Ligne = Partial<InstructionOperation>;

/** What one sub-plan gives or receives. */
export interface PlanShare {
  /** Its first line, which names the plan. */
  plan: Ligne;
  funds: FundShare[];
  /** Null while a line has no amount: a share stands in its place, if there is one. */
  total: number | null;
  /** Null too among the sources of a switch: each of their shares is one of its own fund, and they don't add up. */
  pourcentage: number | null;
  /** Savings that are locked again. */
  blocageCinqAns?: boolean;
  /** Savings that have become available and stay where they are. */
  maintien?: boolean;
}

export interface FundShare {
  nomFonds: string;
  natureDeGestion?: string | null;
  /** The figures of its row; one that is missing isn't shown. */
  montant?: number;
  parts?: number;
  pourcentage?: number;
  montantAbondement?: number;
  partsAbondement?: number;
  hasAbondement: boolean;
  /** The prices that were applied; a row without any doesn't unfold. */
  details: Execution[];
}

export interface Execution {
  date: string;
  vl: number;
  parts: number;
  partsAbondement: number;
}

const sumUnits = (units: (number | null | undefined)[]) =>
  getArrondis(
    units.reduce<number>((sum, one) => sum + (one ?? 0), 0),
    4,
  );
const some = (figure: number | null | undefined) => figure || undefined;
const fundOf = ({ codeFonds, idFonds }: Ligne) => codeFonds ?? idFonds;
const planOf = ({ idDispositif }: Ligne) => idDispositif;

/** An insurer tells what it really invested. */
const netOf = ({ typeGestionnaire, montantNetInvesti, montantNet }: Ligne) =>
  (typeGestionnaire === 'ASSURANCE' && montantNetInvesti) || montantNet;

export function isTwoSided({ instructions }: OperationAffichee): boolean {
  return !!instructions?.some(({ indicateurArbitrage }) => indicateurArbitrage);
}

/** The lines of an operation that has one side, plan by plan. */
export function listInvestissements(operation: OperationAffichee, display: Display): PlanShare[] {
  return grouped(withMatching(operation.instructions ?? []), planOf).map(lignes =>
    planShare(
      lignes,
      netOf,
      lignes.map(ligne => investissement(ligne, operation, display)),
    ),
  );
}

/** Where the money of a switch comes from. */
export function sumSources(operation: OperationAffichee, display: Display): PlanShare[] {
  const fund = (ligne: Ligne) => ({
    ...figures(ligne, ligne.montantNet && netOf(ligne), display),
    details: executions([ligne], 'dateVlExecution'),
  });
  return grouped(side(operation, 'Source'), planOf).map(lignes => ({
    ...planShare(lignes, netOf, lignes.map(fund)),
    pourcentage: null,
  }));
}

/** Where it goes: by plan, then switched apart from locked again; the lines of one fund make one row. */
export function sumCibles(operation: OperationAffichee, display: Display): PlanShare[] {
  const fund = (lignes: Ligne[]) => {
    const ligne = merged(lignes);
    return {
      ...figures(ligne, ligne.montantNet, display),
      ...(ligne.natureFonds === 'EURO' && { nomFonds: 'SUPPORT EURO' }),
      details: executions(lignes, 'dateVlExecution'),
    };
  };
  return grouped(side(operation, 'Cible'), planOf)
    .flatMap(lignes => grouped(lignes, ({ type }) => type))
    .map(lignes => ({
      ...planShare(lignes, ({ montantNet }) => montantNet, grouped(lignes, fundOf).map(fund)),
      blocageCinqAns: lignes[0]?.type === 'REINV' && isEpargneSalariale(lignes[0].typeDispositif),
      maintien: lignes[0]?.type === 'MAINT',
    }));
}

function side({ instructions = [] }: OperationAffichee, name: string): Ligne[] {
  return withMatching(instructions.filter(({ indicateurArbitrage }) => indicateurArbitrage === name));
}

/** A line of matching joins the saver's own line of that plan and fund; without one it stays as it is. */
function withMatching(lignes: readonly Ligne[]): Ligne[] {
  const ownOf = (ligne: Ligne) =>
    ligne.origineAvoirs === 'ABD'
      ? lignes.find(
          own =>
            own.origineAvoirs !== 'ABD' && planOf(own) === planOf(ligne) && fundOf(own) === fundOf(ligne),
        )
      : undefined;
  const joining = new Map(lignes.map(ligne => [ligne, ownOf(ligne)]));
  return lignes
    .filter(ligne => !joining.get(ligne))
    .map(own => {
      const added = lignes.filter(ligne => joining.get(ligne) === own);
      return {
        ...own,
        montantAbondementNet: sumAmounts([own.montantAbondementNet, ...added.map(one => one.montantNet)]),
        nombreDePartsAbdt: sumUnits([own.nombreDePartsAbdt, ...added.map(one => one.nombreDeParts)]),
      };
    });
}

function merged(lignes: Ligne[]): Ligne {
  return {
    ...lignes[0],
    montantNet: sumKnown(lignes.map(one => one.montantNet)),
    montantAbondementNet: sumAmounts(lignes.map(one => one.montantAbondementNet)),
    pourcentage: sumKnown(lignes.map(one => one.pourcentage)),
    nombreDeParts: sumUnits(lignes.map(one => one.nombreDeParts)),
    nombreDePartsAbdt: sumUnits(lignes.map(one => one.nombreDePartsAbdt)),
  };
}

function planShare(
  lignes: Ligne[],
  amountOf: (ligne: Ligne) => number | null | undefined,
  funds: FundShare[],
): PlanShare {
  const net = sumKnown(lignes.map(amountOf));
  const total = net === undefined ? 0 : sumAmounts([net, ...lignes.map(one => one.montantAbondementNet)]);
  const pourcentage = sumKnown(lignes.map(ligne => ligne.pourcentage));
  return { plan: lignes[0] ?? {}, funds, total: total || null, pourcentage: pourcentage || null };
}

/** A euro fund has no units. */
const inAmounts = ({ natureFonds }: Ligne, display: Display) =>
  display === 'montant' || natureFonds === 'EURO';

function figures(
  ligne: Ligne,
  montant: number | null | undefined,
  display: Display,
): Omit<FundShare, 'details'> {
  return {
    nomFonds: ligne.nomFonds ?? '',
    hasAbondement: !!ligne.montantAbondementNet,
    montant: some(montant),
    pourcentage: montant ? undefined : some(ligne.pourcentage),
    ...(inAmounts(ligne, display)
      ? { montantAbondement: some(ligne.montantAbondementNet) }
      : { parts: some(ligne.nombreDeParts), partsAbondement: some(ligne.nombreDePartsAbdt) }),
  };
}

function investissement(ligne: Ligne, { casDeGestion }: OperationAffichee, display: Display): FundShare {
  const details = executions([ligne], 'dateVlReel');
  const row = {
    ...figures(ligne, ligne.montantNet && netOf(ligne), display),
    natureDeGestion: ligne.natureDeGestion,
    details,
  };
  if (inAmounts(ligne, display)) {
    const isTransfer = casDeGestion === 'GAG_TITR' || casDeGestion === 'GAG_CASH';
    const isMatching = casDeGestion === 'ABD' || (ligne.origineAvoirs === 'ABD' && !isTransfer);
    if (!isMatching) return { ...row, montant: row.pourcentage ? undefined : (netOf(ligne) ?? undefined) };
    const montantAbondement = some(sumAmounts([netOf(ligne), ligne.montantAbondementNet]));
    // Before an amount of matching comes the saver's own part, even when there is none.
    const montant = montantAbondement ? 0 : undefined;
    return { ...row, montant, hasAbondement: true, montantAbondement };
  }
  if (ligne.casDeGestion !== 'GAG_TITR' || !details.length) return row;
  // Units that are transferred make one figure, whoever paid for them.
  const montant = some(sumAmounts([ligne.montantNet, ligne.montantAbondementNet]));
  const parts = montant ? undefined : some(sumUnits([ligne.nombreDeParts, ligne.nombreDePartsAbdt]));
  return { ...row, montant, parts, partsAbondement: undefined, hasAbondement: false };
}

/** One entry for each day, with the units of that day. */
function executions(lignes: Ligne[], day: 'dateVlReel' | 'dateVlExecution'): Execution[] {
  const done = lignes.filter(one => one[day] && one.vlReel && (one.nombreDeParts || one.nombreDePartsAbdt));
  return grouped(done, one => one[day]).map(ofDay => ({
    date: ofDay[0]?.[day] ?? '',
    vl: ofDay[0]?.vlReel ?? 0,
    parts: sumUnits(ofDay.map(one => one.nombreDeParts)),
    partsAbondement: sumUnits(ofDay.map(one => one.nombreDePartsAbdt)),
  }));
}

/** In the order in which their keys first come. */
export function grouped<T>(items: readonly T[], keyOf: (item: T) => unknown): T[][] {
  const groups = new Map<unknown, T[]>();
  for (const item of items) groups.set(keyOf(item), [...(groups.get(keyOf(item)) ?? []), item]);
  return [...groups.values()];
}

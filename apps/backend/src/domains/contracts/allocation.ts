/*
 * Reads, checks and applies a new split of a compartment between its managed part and its free
 * funds. `optionsOf` says what may change now, `readChange` turns a request into a `Change` by
 * that answer, and `applyChange` writes it without repeating those checks, so it must come last.
 * Profiles and future shares are written into the portfolio at once, while holdings move through a
 * recorded switch.
 */
import { type OptionsArbitrage, PanachagePerimetreEnum as Scope, type ResultatPanachage } from '@zuv/models';
import { z } from 'zod';
import { Refusal } from '../../http/refusal';
import type { SaverCall } from '../../http/routes';
import { percent } from '../../http/schemas';
import { type Compartment, compartmentRecord, horizonOf } from '../../records/compartments';
import { recordOperation } from '../../records/operations';
import { splitAnew } from '../../records/schedules';
import { ofRun } from '../../run/memory';
import { closedFund } from '../../savers/funds';
import { isProfile, type Profile } from '../../savers/glide-paths';
import { cut } from '../../savers/money';
import { type Line, line, type Order, sumOf } from '../../savers/orders';
import type { SubPlan } from '../../savers/plans';
import { portfolioOf, replacePositions } from '../../savers/portfolio';
import { allocationOf } from '../payments/affiliations';
import { refuse, spread } from '../payments/order';
import { openFunds } from '../switch/holdings';
import { managedLines, refuseBarred } from '../switch/order';

/**
 * `perimetre` may be missing: the shares are then still read, but `readChange` marks neither
 * future payments nor holdings for change.
 */
export const ALLOCATION = z.object({
  perimetre: z.enum([Scope.FLUX, Scope.STOCK, Scope.FLUX_STOCK]).optional(),
  investissementAHorizon: z
    .object({ profilDeRisque: z.string().optional(), pourcentage: percent.optional() })
    .optional(),
  investissementsLibres: z.array(z.object({ idFonds: z.string(), pourcentage: percent })).default([]),
});
type Body = z.infer<typeof ALLOCATION>;

/** What a saver wants of a compartment, once it has passed its checks. */
export interface Change {
  flux: boolean;
  stock: boolean;
  /** In percent; absent when the request names no share. */
  shares?: Line[];
  profile?: Profile;
}

/**
 * One counter for the run, for changes that record no operation; the first reference is RC-5001.
 */
const references = ofRun(() => ({ last: 5000 }));

export const partsOf = ({ parts }: Compartment): SubPlan[] => parts.map(({ part }) => part);
const managedOf = (compartment: Compartment) => partsOf(compartment).find(({ mode }) => mode === 'PILOTE');

/** All that the compartment holds. */
const holdingsOf = ({ parts }: Compartment): Line[] =>
  parts.flatMap(({ part, holdings }) => holdings.map(({ fund, amount }) => line(part, fund, amount)));

export function optionsOf(call: SaverCall, compartment: Compartment): OptionsArbitrage {
  const { arbitrageEnCours, flagChgModeGestion } = compartmentRecord(call, compartment);
  const isClosed = flagChgModeGestion !== 'O' || compartment.lead.part.mode === 'INTEGRAL';
  // A pending operation is named before a closed setting, because `readChange` answers it with a
  // 409 of its own. The holdings inherit either reason, and add one when nothing is held.
  const motifRejetFlux = arbitrageEnCours ? 'OPERATION_EN_COURS' : isClosed ? 'PARAMETRAGE' : null;
  const motifRejetStock = motifRejetFlux ?? (sumOf(holdingsOf(compartment)) ? null : 'SANS_ENCOURS');
  return { flux: !motifRejetFlux, stock: !motifRejetStock, motifRejetFlux, motifRejetStock };
}

export function readChange(call: SaverCall, compartment: Compartment, body: Body): Change {
  const flux = body.perimetre === Scope.FLUX || body.perimetre === Scope.FLUX_STOCK;
  const stock = body.perimetre === Scope.STOCK || body.perimetre === Scope.FLUX_STOCK;
  // Without a scope the compartment itself stays as it is, so its options don't matter; a payment
  // may still name shares for itself alone.
  if (body.perimetre) {
    const options = optionsOf(call, compartment);
    refuseBarred(call, compartment.lead.part);
    if (options.motifRejetFlux === 'OPERATION_EN_COURS')
      throw new Refusal(409, 'Un changement est déjà en cours sur ce compartiment.');
    if ((flux && !options.flux) || (stock && !options.stock))
      refuse('Ce changement n’est pas proposé sur ce compartiment.');
  }
  return { flux, stock, shares: sharesOf(call, compartment, body), profile: profileOf(compartment, body) };
}

function profileOf(compartment: Compartment, { investissementAHorizon }: Body): Profile | undefined {
  const profile = investissementAHorizon?.profilDeRisque;
  if (profile === undefined) return undefined;
  // A profile needs a managed part to apply to, as well as being a known one.
  return managedOf(compartment) && isProfile(profile) ? profile : refuse('Ce profil n’est pas proposé.');
}

function sharesOf(call: SaverCall, compartment: Compartment, body: Body): Line[] | undefined {
  const managed = managedOf(compartment);
  const free = partsOf(compartment).find(({ mode }) => mode === 'LIBRE');
  const shares = body.investissementsLibres.map(({ idFonds, pourcentage }) => {
    // Only funds of the free part that are open today can be named. A compartment without a free
    // part refuses whatever fund is asked for.
    const fund = openFunds(free?.funds ?? [], call.today).find(one => one === idFonds);
    if (!free || !fund) throw closedFund(idFonds);
    return line(free, fund, pourcentage);
  });
  // The managed part goes in as a single line under its first fund, ahead of the free ones;
  // `switchTo` breaks it up later.
  const managedShare = body.investissementAHorizon?.pourcentage;
  if (managedShare !== undefined)
    shares.unshift(
      managed
        ? line(managed, managed.funds[0]!, managedShare)
        : refuse('Ce compartiment n’a pas de gestion pilotée.'),
    );
  // No line at all means that no split was asked for, which is allowed. Once there is one, the
  // total must be 100: 50, 25 and 24.99 are refused.
  if (!shares.length) return undefined;
  return sumOf(shares) === 100 ? shares : refuse('La répartition doit atteindre 100\u00a0%.');
}

/** Profile and future payments follow at once; the holdings wait in a switch, whose cancellation undoes it all. */
export function applyChange(call: SaverCall, compartment: Compartment, change: Change): ResultatPanachage {
  const { flux, stock, shares, profile } = change;
  const { choices } = portfolioOf(call);
  const managed = managedOf(compartment);
  // Taken before anything is written, since `onCancel` has to put these values back.
  const before = { shares: allocationOf(partsOf(compartment)), choice: managed && choices.get(managed.id) };

  if (managed && profile) choices.set(managed.id, { profile, horizon: horizonOf(call, compartment) });
  if (shares && flux) setShares(call, compartment, shares);
  // With no shares or no holdings to move, the change is complete here and there is nothing to
  // cancel.
  if (!shares || !stock) return { statut: 'VALIDE', referenceOperation: `RC-${++references(call).last}` };

  const { idOpeInd } = recordOperation(call, {
    ...switchTo(call, compartment, shares),
    // Shares go back only if this change had set them. `setShares` also splits the schedules anew,
    // so calling it after a change of holdings alone would overwrite a schedule that has a split
    // of its own.
    onCancel: () => {
      if (flux) setShares(call, compartment, before.shares);
      if (managed && before.choice) choices.set(managed.id, before.choice);
    },
  });
  return { statut: 'FIN_SAISIE', referenceOperation: idOpeInd };
}

/** Sells all that is held, and buys by the shares. */
function switchTo(call: SaverCall, compartment: Compartment, shares: readonly Line[]): Order {
  const sells = holdingsOf(compartment).map(one => ({ ...one, share: 100 }));
  // With 10,000 held and shares of 50, 25 and 25, the managed part gets 5,000 and the free funds
  // 2,500 each. `managedLines` then replaces the managed line by its own lines.
  const buys = spread(sumOf(sells), shares).flatMap(one =>
    one.part.mode === 'PILOTE' ? managedLines(call, one.part, one.amount) : one,
  );
  // Worked out from the final amounts, because the managed line may have become several; each
  // percentage is matched to its buy by position.
  const percents = cut(
    100,
    buys.map(({ amount }) => amount),
  );
  return {
    type: 'ARB',
    by: 'LIBRE',
    byShares: true,
    sells,
    buys: buys.map((one, index) => ({ ...one, share: percents[index] })),
  };
}

/** The compartment's future payments follow these shares, its schedules too. */
function setShares(call: SaverCall, compartment: Compartment, shares: readonly Line[]): void {
  // A managed part has one number as its share, a free part one number for each fund. With 50/50/0
  // they become 50 and { F14: 50, F07: 0 }: a fund that is not named gets 0 and does not keep its
  // old share.
  const shareOf = ({ id, mode, funds }: SubPlan): SubPlan['share'] => {
    const own = shares.filter(({ part }) => part.id === id);
    if (mode === 'PILOTE') return sumOf(own);
    return Object.fromEntries(funds.map(fund => [fund, sumOf(own.filter(one => one.fund === fund))]));
  };
  // Changed positions are new objects, and the parts inside `compartment` are not written to here.
  // Whoever needs the new shares has to fetch the compartment again.
  const isOwn = ({ id }: SubPlan) => partsOf(compartment).some(part => part.id === id);
  replacePositions(
    call,
    portfolioOf(call).positions.map(position =>
      isOwn(position.part)
        ? { ...position, part: { ...position.part, share: shareOf(position.part) } }
        : position,
    ),
  );
  splitAnew(call, partsOf(compartment), amount => spread(amount, shares));
}

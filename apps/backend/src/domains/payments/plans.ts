/*
 * Registers the routes that quote the fees of a payment into savings plans, take it by one of
 * three roads, and list or delete schedules. A posted payment goes through `read`, which turns the
 * body into lines, refuses what the road or plan doesn't allow, and prices and invests the rest
 * plan by plan. Its result carries the lines before fees, the purchases after fees and the fees
 * themselves, and goes to `order.record` by way of `authorised`. Insured PERCO plans take a detour
 * through `compartmentLines`, which replaces their single line with weights per fund.
 */
import { type SimulationTarification, VERSEMENT_PATHS } from '@zuv/models';
import { groupBy } from '@zuv/utils/group-by';
import { z } from 'zod';
import { found } from '../../http/refusal';
import type { Routes, SaverCall } from '../../http/routes';
import { authorised } from '../../records/operations';
import { parameterOf } from '../../records/parameters';
import { schedules } from '../../records/schedules';
import { closedFund } from '../../savers/funds';
import { cents, total } from '../../savers/money';
import { type Line, sumOf } from '../../savers/orders';
import type { SubPlan } from '../../savers/plans';
import { positionOf } from '../../savers/portfolio';
import { openFunds } from '../switch/holdings';
import { allocationOf, compartmentOf } from './affiliations';
import * as order from './order';
import { feeOf } from './terms';

type Road = 'one-off' | 'scheduled' | 'insurer-managed';

/** These alone are paid by compartment; a "PER" with an insurer is paid fund by fund, as any plan. */
const isInsuredPerco = ({ plan }: SubPlan) => !!plan.insured && /^PERCO[IL]?$/.test(plan.type);

/** Payments into savings and retirement plans, once or on a schedule. */
export function planPayments(routes: Routes): void {
  routes.post(VERSEMENT_PATHS.tarification, (call): SimulationTarification => {
    const { instructions } = call.body.read(z.object({ instructions: order.INSTRUCTIONS }));
    // `feeOf` gives undefined where nothing is charged; the empty array makes `flatMap` drop that
    // instruction, so the list may be shorter than the instructions.
    return {
      fraisDtoListe: instructions.flatMap(
        one => feeOf(positionOf(call, one.idDispositif).part, one.valeur) ?? [],
      ),
    };
  });

  const post = (road: Road) => (call: SaverCall) =>
    order.record(
      call,
      authorised(call, 'VERSEMENT', () => read(call, road)),
    );
  routes.post(VERSEMENT_PATHS.exceptionnel, post('one-off'));
  routes.post(VERSEMENT_PATHS.programmes, post('scheduled'));
  routes.post(VERSEMENT_PATHS.peruPercola, post('insurer-managed'));

  routes.get(VERSEMENT_PATHS.programmes, schedules);
  routes.delete(VERSEMENT_PATHS.programme, call => {
    call.needs('individuOperation.valider');
    const all = schedules(call);
    // `found` has to stand between `find` and `indexOf`: an undefined passed on would give -1, and
    // `splice(-1, 1)` would remove the last schedule. The entry is cut out in place, which relies
    // on `schedules` handing back the kept array and not a copy.
    all.splice(all.indexOf(found(all.find(({ idOperation }) => idOperation === call.params.idOperation))), 1);
  });
}

function read(call: SaverCall, road: Road): order.PaymentOrder {
  const body = call.body.read(order.ORDER);
  const gross = order.linesOf(call, body);
  // A schedule must name a frequency and a one-off payment must not; the insurer-managed road
  // takes both.
  if (road !== 'insurer-managed' && !!body.periodicite !== (road === 'scheduled'))
    order.refuse('Cette fréquence ne convient pas à ce versement.');
  // Art. 83 parts are refused on every road, insured PERCO parts on all but the insurer-managed
  // one. A single unfit line refuses the whole payment.
  if (gross.some(({ part }) => order.isArt83(part) || (isInsuredPerco(part) && road !== 'insurer-managed'))) {
    order.refuse('Ce plan ne reçoit pas ce type de versement.');
  }
  if (sumOf(gross) !== body.montantVersement)
    order.refuse('La répartition ne correspond pas au montant versé.');
  order.checkPayer(call, body, gross[0]!.part.plan.company);

  const hasAccount = call.saver.individu.ibanDto.some(({ flux }) => flux === 'PREL');
  if (body.modeReglement === 'PRELEV' && (!hasAccount || order.lacksMandate(call))) {
    order.refuse('Un prélèvement demande un compte et un mandat signé.');
  }
  // A threshold of zero, or one that isn't a number, switches the proofs off. The limit itself
  // already asks for them.
  const threshold = Number(parameterOf(call.run, 'SEUIL_VV_ORIGINE_FONDS'));
  if (threshold && body.montantVersement >= threshold) order.needsProofs(call, body.idLotUpload);

  // Grouping comes before pricing because a fee is due per plan, not per line: lines of 60 and 40
  // in one plan are charged once, on 100.
  const byPlan = Object.values(
    groupBy(
      gross.map(line => ({ line, code: line.part.plan.code })),
      'code',
    ),
  ).map(lines =>
    invested(
      call,
      body,
      lines.map(({ line }) => line),
    ),
  );
  return {
    body,
    // Before the fee, and in this order: a schedule lists them, and is named after the plan of the first.
    gross: gross.flatMap(line =>
      isInsuredPerco(line.part) ? order.spread(line.amount, compartmentLines(call, body, [line])) : line,
    ),
    buys: byPlan.flatMap(({ buys }) => buys),
    fees: byPlan.flatMap(({ fees }) => fees),
  };
}

/** What the lines of one plan buy, once its fee is taken. */
function invested(call: SaverCall, body: order.Body, lines: Line[]) {
  const { part } = lines[0]!;
  const amount = sumOf(lines);
  const charge = feeOf(part, amount);
  if (isInsuredPerco(part)) order.checkInsured(call, body, amount);
  // Weights are percentages for a compartment and amounts for other plans, so only their ratio
  // matters. With a fee rate of 2, lines of 600 and 400 pay 20, and the 980 left are spread as 588
  // and 392.
  const weights = isInsuredPerco(part) ? compartmentLines(call, body, lines) : lines;
  return {
    buys: order.spread(cents(amount - (charge?.montantTTC ?? 0)), weights),
    fees: order.feesOf(charge),
  };
}

/** A compartment is paid with one line, and invested by the allocation that comes with it, else by the one in force. */
function compartmentLines(call: SaverCall, { repartitions }: order.Body, lines: Line[]): Line[] {
  const { part } = lines[0]!;
  // `read` calls `invested` with all lines of a plan before it calls this with one line at a time,
  // so a second instruction is caught there.
  if (lines.length > 1) order.refuse('Un compartiment reçoit une seule instruction.');
  const parts = compartmentOf(call, part);
  const given = repartitions.find(({ numContrat }) => numContrat === part.plan.code);
  // No entry for this contract, or one without any choice in it, falls back on the allocation in
  // force.
  if (!given?.investissementAHorizon && !given?.investissementsLibres.length) return allocationOf(parts);

  const managed = parts.find(({ mode }) => mode === 'PILOTE');
  const free = parts.find(({ mode }) => mode === 'LIBRE');
  const chosen: Line[] = [
    ...[given.investissementAHorizon ?? []]
      .flat()
      .map(({ pourcentage }) =>
        managed
          ? { part: managed, fund: managed.funds[0]!, amount: pourcentage }
          : order.refuse('Ce compartiment n’a pas de gestion pilotée.'),
      ),
    ...given.investissementsLibres.map(({ idFonds, pourcentage }) => {
      // Without a free part the list of funds is empty, so any fund chosen there is refused as
      // closed.
      const fund = openFunds(free?.funds ?? [], call.today).find(one => one === idFonds);
      if (!free || !fund) throw closedFund(idFonds);
      return { part: free, fund, amount: pourcentage };
    }),
  ];
  // Both modes count together: 60 on the horizon with 25 and 15 in free funds passes, 60 with 25
  // doesn't.
  if (total(chosen.map(({ amount }) => amount)) !== 100) order.refuse('La répartition doit atteindre 100 %.');
  return chosen;
}

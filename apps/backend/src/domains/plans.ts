/*
 * Answers what a saver's plans are worth on a day or over a period, and lists their retirement
 * contracts and pension rights. Each route reads positions from the portfolio of the call and has
 * `recordOf` or `amountOn` value them for a day. Dates from the query pass through `pastDay`, so
 * no route here values a future day. The chart is built in two steps: `history` picks the
 * positions that count, then `chartDays` sets the days on which their sum is taken.
 */
import {
  type BlocagesWexil,
  type ContratPer,
  type HistoriquePositions,
  PATHS,
  type PositionsFondsMigrees,
} from '@zuv/models';
import { type Day, earlier } from '@zuv/utils/days';
import { Refusal } from '../http/refusal';
import type { Routes, SaverCall } from '../http/routes';
import { holdingBack } from '../records/operations';
import { pensionRights } from '../savers/figures';
import type { Position } from '../savers/holdings';
import { total } from '../savers/money';
import { contractParts, portfolioOf, positionOf, recordOf } from '../savers/portfolio';
import { amountOn, firstDay } from '../savers/positions';

/** What the saver's plans are worth, today and before. */
export function plans(routes: Routes): void {
  routes.get(PATHS.dispositifs, call => {
    const day = call.query.optional('date') ? pastDay(call) : call.today;
    const company = call.query.optional('idEnt');
    // A plan that began after the day asked for is left out, not shown with zero.
    return {
      listPositionsSalarieDispositifsDto: portfolioOf(call)
        .positions.filter(({ part }) => !company || part.plan.company === company)
        .filter(position => firstDay(position, call.today) <= day)
        .map(position => ({ ...recordOf(call, position, day), ...pendingSale(call, position) })),
    };
  });

  routes.get(PATHS.historiquePositions, history);

  routes.get(PATHS.positionsFondsMigrees, (call): PositionsFondsMigrees => {
    const { query } = call;
    const day = pastDay(call);
    const records = contractParts(call, query.text('numContrat'), query.text('numAffilie')).map(part =>
      recordOf(call, part, day),
    );
    const sum = (some: typeof records) => total(some.map(({ mtBrut }) => mtBrut));
    // Whatever isn't PILOTE counts as free, so the two totals always cover the same records as
    // `positionsTotales`.
    return {
      listPositionsSalarieDispositifsDto: records.flatMap(record => record.positionsSalarieFondsDto),
      totalPilote: sum(records.filter(record => record.modeGestionDispositif === 'PILOTE')),
      totalLibre: sum(records.filter(record => record.modeGestionDispositif !== 'PILOTE')),
      positionsTotales: sum(records),
    };
  });

  routes.get(PATHS.perContrats, call => {
    // Keyed by contract, so several positions under one contract give a single entry, filled from
    // the last of them. Positions that lack a contract or an affiliate number are skipped.
    const contracts = new Map<string, ContratPer>();
    for (const position of portfolioOf(call).positions) {
      const record = recordOf(call, position);
      if (!record.idContratPER || !record.numeroAffilieRetraite) continue;
      contracts.set(record.idContratPER, {
        idContrat: record.idContratPER,
        numeroContrat: record.codeDispositifMetier,
        nomContrat: record.libelleDispositifMetier,
        numeroAffilieRetraite: record.numeroAffilieRetraite,
        idEntreprise: record.idEntreprise,
        nomEntreprise: record.nomEntreprise,
        flagDeployePacte: record.flagDeployePacte,
        art82: record.typeDispositif === 'ART82',
        typeFormulaireRente: position.part.plan.annuityForm ?? 'STANDARD',
      });
    }
    return { contrats: [...contracts.values()] };
  });

  routes.get(PATHS.droitsRente, ({ saver }) => {
    const droitsRenteAffiliation = pensionRights(saver.individu.login);
    return {
      montantTotal: total(droitsRenteAffiliation.map(right => right.montant)),
      droitsRenteAffiliation,
    };
  });
}

/** The managed allocation can't start on units that are being sold; a switch of its own gives way to the next. */
function pendingSale(call: SaverCall, { part }: Position): BlocagesWexil {
  const isSold = holdingBack(call).some(
    ({ order }) => order.by !== 'WEXIL' && order.sells?.some(sale => sale.part.id === part.id),
  );
  // The flag is left out, not set to false, when nothing is pending.
  return part.plan.managedAllocation && isSold ? { flagAlerteOpeEnCoursWexIl: true } : {};
}

const PERIODS = [3, 6, 12, 36, 60];

/** One sum for all sub-plans asked: a point a week up to six months, a point a month beyond. */
function history(call: SaverCall): HistoriquePositions {
  const { query, today } = call;
  const duree = query.number('duree') ?? 12;
  const ids = query.list('idDispositifs');
  if (!PERIODS.includes(duree) || !ids.length) throw new Refusal(400);
  // Every id is looked up before the filter, so a foreign one fails the request, while an own plan
  // that never held anything just drops out. A plan emptied since stays in by its `before`.
  const known = ids
    .map(id => positionOf(call, id))
    .filter(one => one.age !== null && (one.holdings.length || one.before?.length));
  // Days sort as text because they are written year first. With no position left, the first day is
  // undefined and the chart empty.
  const begun = known.map(one => firstDay(one, today)).sort()[0];
  const days = begun ? chartDays(begun, duree, today) : [];
  return {
    duree,
    listegrapheHistoriqueMvDetailDto: days.map(date => ({
      date,
      montant: total(known.map(position => amountOn(position, date, today))),
    })),
  };
}

/** The first day lies exactly `months` back, or where the plan began; the last is today. */
function chartDays(begun: Day, months: number, today: Day): Day[] {
  const wanted = earlier(today, { months });
  const first = wanted < begun ? begun : wanted;
  // Each point is counted back from today, not from its neighbour, so a short month can't shift
  // the ones before it.
  const before = (step: number) => earlier(today, months <= 6 ? { days: 7 * step } : { months: step });
  const days = [];
  // Strictly later than `first`, which is put in front by itself and would otherwise appear twice.
  // The first gap may thus be shorter: over 90 days the weekly points end 84 days back, and the
  // next is 6 days earlier. A plan that began today gets one point.
  for (let step = 0; before(step) > first; step++) days.push(before(step));
  return [first, ...days.reverse()];
}

function pastDay({ query, today }: SaverCall): Day {
  const day = query.day('date');
  // Today itself is allowed; a missing day is refused like a future one, so callers with an
  // optional date must test for it first.
  if (!day || day > today) throw new Refusal(400);
  return day;
}

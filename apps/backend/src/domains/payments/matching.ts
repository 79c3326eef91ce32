/*
 * Answers what a company adds to a saver's payments: what it has added, what it would add to a
 * given payment, how to pay in best, and by which rules. The rules come from rulesOf for the
 * company, and matchingReceived tells how much of them is used up. Routes that advise the saver or
 * show what remains narrow the rules to plans he holds, while ceilings and offers cover the
 * company's whole set. Nothing is recorded here, so the routes can be called in any order.
 */
import {
  type Abondement,
  type DispositifAbondable,
  type GroupeFondsAbondement,
  PATHS,
  type ReglesAbondement,
  type SimulationAbondement,
  VERSEMENT_PATHS,
} from '@zuv/models';
import { z } from 'zod';
import { found } from '../../http/refusal';
import type { Routes, SaverCall } from '../../http/routes';
import { type FundId, fundName, fundSheet } from '../../savers/funds';
import {
  bestPayments,
  isMatched,
  type MatchingRule,
  matchingOf,
  matchingReceived,
  receivedBy,
  rulesOf,
  stillOpen,
} from '../../savers/matching';
import { total } from '../../savers/money';
import { netOfLevies } from '../../savers/orders';
import { type CompanyId, OFFERS, type SubPlan } from '../../savers/plans';
import { portfolioOf } from '../../savers/portfolio';
import { companyOf, offer } from '../companies';
import { INSTRUCTIONS } from './order';

const ORIGIN = { oav: 'VV', cadre: 'NORMAL', label: 'abondement#ui.page.avoirs.origin.VV' };
const GROUPS: Record<string, string> = { PEE: 'ES', PERCO: 'ER' };

/** What a company has added to the saver's payments, what it would add, and by which rules. */
export function matching(routes: Routes): void {
  routes.get(PATHS.abondement, call => received(call, companyOf(call)));

  routes.get(PATHS.abondementDispositifs, call => ({
    dispositifs: matchedParts(call, companyOf(call)).map((part): DispositifAbondable => ({
      ...offer(call, part),
      titreDispositif: part.plan.label,
      mtBrutAbdt: receivedBy(part.plan.code, matchingReceived(call)),
      oavDispo: [
        {
          label: ORIGIN.label,
          origine: ORIGIN.oav,
          idDispositif: part.id,
          modeDeGestion: part.mode,
          cadre: ORIGIN.cadre,
          trigger: ORIGIN.oav,
        },
      ],
    })),
  }));

  routes.post(PATHS.abondementOptimisation, call => {
    // Without an "oav" the payment counts as voluntary ("VV"). A kind that is not matched gets an
    // empty list, whereas a saver without a reachable rule gets an empty object below.
    if (!isMatched(call.body.optional('oav') ?? 'VV')) return { versement: [] };
    // An absent or unknown group gives undefined, and isAsked then lets every plan through.
    const family = GROUPS[call.body.optional('groupeDispositif') ?? ''];
    const rules = reachable(call, companyOf(call));
    if (!rules.length) return {};
    // The amount is shared out over all reachable rules first and filtered by family afterwards.
    // Asking for one family therefore shows its part of the whole, and those parts may make less
    // than mtVersement.
    const payments = bestPayments(rules, matchingReceived(call), call.body.number('mtVersement'));
    const isAsked = (code: string) =>
      !family || rules.some(({ plan }) => plan.code === code && plan.family === family);
    return { versement: payments.filter(one => isAsked(one.codeDispositifMetier)) };
  });

  routes.post(VERSEMENT_PATHS.abondementSimulation, (call): SimulationAbondement => {
    const company = companyOf(call);
    const { instructions } = call.body.read(z.object({ instructions: INSTRUCTIONS }));
    const lines = instructions.map(one => ({
      part: partOf(call, company, one.idDispositif),
      amount: one.valeur,
    }));
    // One zero for each line when the kind is not matched, so that gross keeps the same length and
    // order as the instructions and can be read by index.
    const gross = isMatched(call.body.optional('casGestion') ?? 'VV')
      ? matchingOf(call, lines)
      : lines.map(() => 0);
    // Filtering the rules, not the lines, counts a plan once even when several lines pay into it.
    const rules = rulesOf(call, company).filter(({ plan }) =>
      lines.some(({ part }) => part.plan.code === plan.code),
    );
    // The net total adds up the net amounts of the lines instead of taking the levies off the
    // gross total, so it agrees with what the lines show. mtAbondementPossible is what was open
    // before this payment: the simulated matching is not taken off it.
    return {
      instructions: instructions.map((one, index) => ({
        ...one,
        mtAbondementBrut: gross[index]!,
        mtAbondementNet: netOfLevies(gross[index]!),
      })),
      mtAbondementBrut: total(gross),
      mtAbondementNet: total(gross.map(netOfLevies)),
      mtAbondementPossible: total(rules.map(rule => stillOpen(rule, matchingReceived(call)))),
    };
  });

  routes.get(VERSEMENT_PATHS.abondementRegles, (call): ReglesAbondement => {
    const company = companyOf(call);
    const { plan } = partOf(call, company, call.params.idDispositif);
    // A plan that the saver can reach but that the company does not match ends here as not found.
    const rule = found(rulesOf(call, company).find(one => one.plan.code === plan.code));
    const parts = OFFERS[company].filter(part => part.plan.code === plan.code);
    // Sub-plans of one plan can share funds; the Set lists each fund once.
    const funds = [...new Set(parts.flatMap(part => part.funds))];
    // The leading digits of SRRI decide, from 5 upwards. A fund without SRRI gives NaN, which
    // fails the comparison, so it lands among the others.
    const isShares = (id: FundId) => parseInt(fundSheet(id, call.today, '').SRRI ?? '') >= 5;
    // The group's savings plan has one rule for its funds of shares and one for the others, under one ceiling.
    const groups =
      plan.code === 'PEG' ? [funds.filter(isShares), funds.filter(id => !isShares(id))] : [funds];
    // Groups are numbered from 1, which gives ids such as RA-PEG-1 and RA-PEG-2. Only when there
    // is more than one group is the ceiling also given as shared between them.
    return {
      typeDispositif: plan.type,
      listeAbondementGroupeFondsDto: groups.map((ids, index) =>
        group(rule, ids, index + 1, groups.length > 1),
      ),
    };
  });
}

/** What the company offers in the plans whose payments it matches. */
function matchedParts(call: SaverCall, company: CompanyId): readonly SubPlan[] {
  const plans = rulesOf(call, company).map(({ plan }) => plan.code);
  return OFFERS[company].filter(({ plan }) => plans.includes(plan.code));
}

/** The rules of the plans that the saver has: he can pay into no other. */
function reachable(call: SaverCall, company: CompanyId): MatchingRule[] {
  const { positions } = portfolioOf(call);
  return rulesOf(call, company).filter(({ plan }) =>
    positions.some(({ part }) => part.plan.code === plan.code),
  );
}

function received(call: SaverCall, company: CompanyId): Abondement {
  // Amounts received in a plan for which this company has no rule drop out of the list, because
  // the filter below finds nothing to map.
  const rules = rulesOf(call, company);
  const all = matchingReceived(call);
  // The first rule of the family gives the ceiling, and a family without a rule gives null, not 0.
  const ceilingOf = (family: string) => rules.find(({ plan }) => plan.family === family)?.upTo ?? null;
  // abondementRestant counts only plans that the saver holds, while the ceilings cover every rule
  // of the company. The remainder can thus be lower than the ceilings suggest, even before
  // anything is received. The ceiling over several plans appears only when there are at least two
  // rules.
  return {
    instructionsAbondement: all.flatMap(({ plan: code, amount, oav = ORIGIN.oav }) =>
      rules
        .filter(({ plan }) => plan.code === code)
        .map(({ plan }) => ({
          montantBrut: amount,
          codeDispositifMetier: code,
          typeDispositif: plan.type,
          oav,
          cadre: ORIGIN.cadre,
          oavLibelle: `abondement#ui.page.avoirs.origin.${oav}`,
        })),
    ),
    abondementRestant: total(reachable(call, company).map(rule => stillOpen(rule, all))),
    plafondPEENonActionnariat: ceilingOf('ES'),
    plafondPEEActionnariat: null,
    plafondPERCO: ceilingOf('ER'),
    plafondMultiDispNonActionnariat: rules.length > 1 ? total(rules.map(({ upTo }) => upTo)) : null,
    plafondMultiDispActionnariat: null,
    flagNonAffichagePlafond: false,
    flagRepartitionPropMultiDisp: false,
  };
}

/** A sub-plan that the saver holds in that company, or that it offers him. */
function partOf(call: SaverCall, company: CompanyId, id: string): SubPlan {
  // Held sub-plans come first, so a held one wins over an offer with the same id, and one that is
  // missing from OFFERS is still found. The company has to match in both cases.
  const held = portfolioOf(call).positions.map(({ part }) => part);
  return found([...held, ...OFFERS[company]].find(part => part.id === id && part.plan.company === company));
}

function group(
  { plan, rate, upTo }: MatchingRule,
  funds: FundId[],
  number: number,
  isShared: boolean,
): GroupeFondsAbondement {
  // The rule is shown as a single band from 0 without an upper bound. The rate becomes a whole
  // percentage: 0.57 * 100 is 56.99999999999999 in floating point, which rounding turns into 57.
  return {
    listeFondsDto: funds.map(id => ({ id, libelle: fundName(id) })),
    abondementRegleDto: {
      id: `RA-${plan.code}-${number}`,
      oav: ORIGIN.oav,
      plafondRegle: upTo,
      plafondInterRegle: isShared ? upTo : null,
      listeAbondementRegleTrancheDto: [
        {
          codeLibelleTranche: 'TAUX',
          montantBorneInf: 0,
          montantBorneSup: null,
          tauxBorneTranche: Math.round(rate * 100),
          forfaitBorneTranche: null,
        },
      ],
    },
  };
}

import type { AlerteFonds, PositionDispositif } from '@zuv/models';
import { type Day, yearOf } from '@zuv/utils/days';
import { type OfSaver, ofSaver } from '../run/memory';
import { found, Refusal } from '../http/refusal';
import type { Call, SaverCall } from '../http/routes';
import type { ManagedChoice } from './glide-paths';
import type { FundId } from './funds';
import { afterRetirement, type Position } from './holdings';
import { holdingsOf } from './people';
import type { SubPlan } from './plans';
import { positionRecord } from './positions';

/** What a saver owns, with what he has chosen and asked to be warned about. */
interface Portfolio {
  positions: readonly Position[];
  /** How his managed parts are steered, by sub-plan. */
  readonly choices: Map<string, ManagedChoice>;
  alerts: AlerteFonds[];
}

export const portfolioOf = ofSaver(({ saver, run }): Portfolio => {
  const { login, flagRetraiteJustifiee } = saver.individu;
  const positions = flagRetraiteJustifiee ? holdingsOf(login).map(afterRetirement) : holdingsOf(login);
  return {
    positions,
    choices: new Map(
      positions.flatMap(({ part }) => {
        const choice = firstChoice(part, run.today);
        return choice ? [[part.id, choice]] : [];
      }),
    ),
    alerts: [],
  };
});

/** After an operation is booked; a managed part that it has opened is steered as its plan proposes. */
export function replacePositions(of: OfSaver, positions: readonly Position[]): void {
  const portfolio = portfolioOf(of);
  portfolio.positions = positions;
  for (const { part } of positions) {
    const choice = portfolio.choices.get(part.id) ?? firstChoice(part, of.run.today);
    if (choice) portfolio.choices.set(part.id, choice);
  }
}

/** How a managed part is steered; until the saver has chosen, as its plan proposes. */
export function choiceOf(call: SaverCall, part: SubPlan): ManagedChoice {
  return portfolioOf(call).choices.get(part.id) ?? found(proposedChoice(part, call.today));
}

const firstChoice = (part: SubPlan, today: Day) => (part.managed?.unset ? null : proposedChoice(part, today));

function proposedChoice({ managed }: SubPlan, today: Day): ManagedChoice | null {
  if (!managed) return null;
  const { profile, years } = managed;
  return { profile, horizon: years ? `${yearOf(today) + years}-01-01` : null };
}

/** One of the saver's own sub-plans; anything else is unknown to him. */
export function positionOf(call: SaverCall, idDispositif: string): Position {
  return found(portfolioOf(call).positions.find(({ part }) => part.id === idDispositif));
}

/** The funds that one of his sub-plans lists, and that take his money: those of its offer, and those that he holds. */
export function fundsIn(of: OfSaver, part: SubPlan): FundId[] {
  const holdings = portfolioOf(of).positions.find(one => one.part.id === part.id)?.holdings ?? [];
  return [...part.funds, ...holdings.map(({ fund }) => fund)];
}

/** The sub-plans of one of the saver's retirement contracts, named by its identifier or by its number. */
export function contractParts(call: SaverCall, contract: string, member: string): Position[] {
  const parts = portfolioOf(call).positions.filter(
    ({ part: { plan } }) =>
      plan.contract?.member === member && (plan.contract.id === contract || plan.code === contract),
  );
  if (!parts.length) throw new Refusal(404);
  return parts;
}

/** Where the back end is reached, for links to its documents. */
export function siteOf({ request }: Pick<Call, 'request'>): string {
  return `${request.protocol}://${request.host}`;
}

/** A sub-plan as the application reads it, on a day. */
export function recordOf(call: SaverCall, position: Position, day = call.today): PositionDispositif {
  const { choices, alerts } = portfolioOf(call);
  return positionRecord(position, {
    day,
    today: call.today,
    edition: call.run.world.edition,
    site: siteOf(call),
    choice: choices.get(position.part.id) ?? firstChoice(position.part, call.today),
    alerts,
    employers: call.saver.employers,
  });
}

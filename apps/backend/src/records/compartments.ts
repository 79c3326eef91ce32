import type { CompartimentPer, GrillePilotage } from '@zuv/models';
import { type Day, yearOf } from '@zuv/utils/days';
import type { SaverCall } from '../http/routes';
import { fundSheet } from '../savers/funds';
import { glidePath, profileLabel } from '../savers/glide-paths';
import type { Position } from '../savers/holdings';
import { cut } from '../savers/money';
import { personOf } from '../savers/people';
import { MANAGEMENTS, POCKETS } from '../savers/plans';
import { contractParts, portfolioOf } from '../savers/portfolio';
import { holdingBack } from './operations';

/** One pocket of a retirement contract. */
export interface Compartment {
  parts: Position[];
  /** The part that tells how the pocket is managed: one that holds something, a managed one first. */
  lead: Position;
}

/** The insurer's codes of the three kinds of management. */
export const MODES = { LIBRE: 'LS', PILOTE: 'DR', INTEGRAL: 'GE' } as const;
/** Stands where a kind of management has no profile. */
export const NO_PROFILE = 'AUCUN';

export function compartmentsOf(call: SaverCall, contract: string, member: string): Compartment[] {
  const all = contractParts(call, contract, member);
  const rank = ({ part, holdings }: Position) => (holdings.length ? 2 : 0) + (part.managed ? 1 : 0);
  return [...new Set(all.map(({ part }) => part.pocket))].map(pocket => {
    const parts = all.filter(({ part }) => part.pocket === pocket);
    return { parts, lead: parts.reduce((best, one) => (rank(one) > rank(best) ? one : best)) };
  });
}

export function compartmentRecord(call: SaverCall, { parts, lead }: Compartment): CompartimentPer {
  const { id, pocket, mode } = lead.part;
  const choice = portfolioOf(call).choices.get(id);
  const isOwn = (line: { part: { id: string } }) => parts.some(({ part }) => part.id === line.part.id);
  const pending = holdingBack(call).find(({ order }) => order.type === 'ARB' && order.sells?.some(isOwn));
  return {
    codeCompartiment: pocket,
    libelleCompartiment: POCKETS[pocket],
    codeInvestissement: MODES[mode],
    libelleInvestisssement: MANAGEMENTS[mode],
    codeProfilInvestissement: choice?.profile ?? NO_PROFILE,
    libelleProfilInvestissement: choice ? profileLabel(choice.profile) : '',
    arbitrageEnCours: pending?.id ?? '',
    flagChgModeGestion: personOf(call.saver.individu.login)?.closedParts?.[id] ?? 'O',
    arbitrageHorizon: choice ? glidePath(choice, call.today) : heldToday(call, lead),
  };
}

/** The horizon of a compartment's managed part; where it has none yet, the one that the insurer proposes. */
export function horizonOf(call: SaverCall, { parts }: Compartment): Day | null {
  const choice = parts.map(({ part }) => portfolioOf(call).choices.get(part.id)).find(Boolean);
  return choice ? choice.horizon : `${yearOf(call.today) + 15}-01-01`;
}

/** A part that nobody steers has no path: one period, with the shares of its funds. */
export function heldToday({ today }: SaverCall, { holdings }: Pick<Position, 'holdings'>): GrillePilotage {
  const shares = cut(
    100,
    holdings.map(({ amount }) => amount),
  );
  return {
    profilRisque: '',
    dateHorizon: null,
    flag: 1,
    dates: [{ unite: 1 }],
    series: holdings.map(({ fund }, index) => {
      const { libelle, SRRI } = fundSheet(fund, today, '');
      return { codeSupport: fund, name: libelle, ssri: Number(SRRI?.[0]), taux: [shares[index] ?? 0] };
    }),
  };
}

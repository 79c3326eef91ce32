import type { PositionDispositif, PositionFonds } from '@zuv/models';
import type { OddCent } from '@zuv/utils';
import type { NoticedFund } from '../fonds/fund-notices/fund-notices';
import type { AmountUnit } from '../forms/amount/read-amount';
import type { Message } from '../glossim/message';

/** A fund, a managed part or a plan that can take a share. A journey adds the fields that it needs back. */
export interface AllocationLine {
  /** The sub-plan; for a line that is no fund, whatever names it. */
  idDispositif: string;
  /** Gives the line its risk, its sheet and its notices. */
  fond?: NoticedFund & Partial<Pick<PositionFonds, 'SRRI'>>;
  label: Message;
  /** Heading over this line and the next ones that have the same. */
  group?: string;
  /** Short texts under the name. */
  facts?: readonly Message[];
  /** Gives the line its plan's colour, where the lines are of several plans. */
  typeDispositif?: string;
  /** The least that the line takes if it takes anything, in the unit of the total. */
  min?: number | null;
  /** The most that it takes; more is capped. */
  max?: number | null;
  /** Can't be typed in, and still counts. */
  locked?: boolean;
  /** A managed part without a profile takes nothing; its line offers to choose one. */
  needsProfil?: PositionDispositif;
}

/** By `lineKey`; an empty line is absent. */
export type Entries = Readonly<Record<string, number>>;

/** What a journey stores to show the form again as it was. */
export interface AllocationDraft {
  unit: AmountUnit;
  entries: Entries;
}

export interface Share<L> {
  line: L;
  /** In the unit of the total. */
  amount: number;
  percent: number;
}

export interface AllocationOptions<L> {
  total: () => number;
  lines: () => readonly L[];
  /** Unit of the total: euros by default, "pourcentage" with a total of 100. */
  unit?: AmountUnit;
  /** Read at the start, and whenever the total changes or the lines are all others. Without entries, a lone line holds everything. */
  initial?: () => Partial<AllocationDraft> | null | undefined;
  oddCent?: OddCent;
  /** The saver may go on while something is left. */
  partial?: boolean;
  /** A rule of the journey's own: what is wrong with a line that has a share. */
  check?: (share: Share<L>, unit: AmountUnit) => Message | null | undefined;
}

/** One fund can be in two sub-plans, so both name a line. */
export const lineKey = ({
  idDispositif,
  fond,
}: {
  idDispositif: string;
  fond?: { idFonds: string };
}): string => (fond ? `${idDispositif}/${fond.idFonds}` : idDispositif);

/** A managed part has its risk profile, and the horizon that all but profiled management need. */
export function hasProfil({
  profilePilotageDto: profil,
  typePilotage,
}: Pick<PositionDispositif, 'profilePilotageDto' | 'typePilotage'>): boolean {
  return !!profil?.profilDeRisque && (!!profil.dateHorizonPlacement || typePilotage === 'Gestion profilée');
}

/*
 * Keeps each saver's list of scheduled payments: built from the person's seeds, added to on
 * request, and changed in place when a split changes. Seeds and additions are written by the same
 * function, which turns order lines into instructions, so both have the same shape.
 */
import type { InstructionProgrammee, Periodicite, VersementProgramme } from '@zuv/models';
import { type Day, later } from '@zuv/utils/days';
import { type OfSaver, ofRun, ofSaver } from '../run/memory';
import { COMPANIES } from '../savers/companies';
import { fundSheet } from '../savers/funds';
import { total } from '../savers/money';
import { type Line, sumOf } from '../savers/orders';
import { personOf } from '../savers/people';
import { POCKETS, type SubPlan } from '../savers/plans';
import { portfolioOf } from '../savers/portfolio';

const count = ofRun(() => ({ last: 1000 }));

/** The saver's scheduled payments. They are listed; no money moves. */
export const schedules = ofSaver((of): VersementProgramme[] => {
  const { login } = of.saver.individu;
  // Seeded identifiers use the end of the login and the position: a login ending in 42 gives
  // VVP-42-1. Added ones count up from VVP-1001.
  return (personOf(login)?.scheduledPayments ?? []).map(({ frequency, lines }, index) =>
    written(of, `VVP-${login.slice(-2)}-${index + 1}`, frequency, lines),
  );
});

export function addSchedule(
  of: OfSaver,
  frequency: Periodicite,
  lines: readonly Line[],
  day?: number,
): VersementProgramme {
  const schedule = written(of, `VVP-${++count(of).last}`, frequency, lines, day);
  schedules(of).push(schedule);
  return schedule;
}

/** Splits anew what goes into these parts of a compartment. Lines into other plans stay. */
export function splitAnew(
  of: OfSaver,
  parts: readonly SubPlan[],
  split: (amount: number) => readonly Line[],
): void {
  // Both the plan and the pocket must match, so another pocket under the same identifier is left
  // alone.
  const isOwn = ({ idDispositif, naturePoche }: InstructionProgrammee) =>
    parts.some(({ id, pocket }) => id === idDispositif && pocket === naturePoche);
  for (const schedule of schedules(of)) {
    const lines = schedule.vvpInstruction;
    const own = lines.filter(isOwn);
    const anew = split(total(own.map(({ montantNet }) => montantNet))).map(line => instruction(of, line));
    // The new lines take the place of the first own line and the other own lines go: with own 30,
    // other 20, own 50, split receives 80 and its lines come before the other. Without an own
    // line, nothing changes. The schedule's total is not computed again, so the split must keep
    // the sum.
    schedule.vvpInstruction = lines.flatMap(line => (line === own[0] ? anew : isOwn(line) ? [] : line));
  }
}

/** The first debit is next month. */
function firstDebit(today: Day, day: number): Day {
  // Keeps the year and month and replaces the day: from 2024-03-10 with day 5, the result is
  // 2024-04-05.
  return later(today, { months: 1 }).slice(0, 8) + String(day).padStart(2, '0');
}

function written(
  of: OfSaver,
  id: string,
  frequency: Periodicite,
  lines: readonly Line[],
  day = 5,
): VersementProgramme {
  const { today } = of.run;
  // There must be at least one line. The first one gives the company and the contract for the
  // whole schedule, so the lines should share them.
  const { plan, pocket } = lines[0]!.part;
  return {
    idOperation: id,
    montantNet: sumOf(lines),
    codeFrequence: frequency,
    dateProchainInvestissement: firstDebit(today, day),
    idEnt: plan.company,
    nomEntreprise: COMPANIES[plan.company].nomEntreprise,
    metier: plan.contract ? 'ASSU' : 'ZUV',
    ...(plan.contract && {
      contrat: { numeroContrat: plan.code, typeContrat: plan.type, libelleSousCompartiment: POCKETS[pocket] },
    }),
    vvpInstruction: lines.map(line => instruction(of, line)),
  };
}

function instruction(of: OfSaver, { part, fund, amount }: Line): InstructionProgrammee {
  const { libelle, nature } = fundSheet(fund, of.run.today, '');
  return {
    idDispositif: part.id,
    titreDuDispositif: part.plan.label,
    libelleDispositifMetier: part.plan.label,
    typeDeDispositif: part.plan.type,
    modeGestionDispositif: part.mode,
    naturePoche: part.pocket,
    natureFonds: nature,
    nomFonds: libelle,
    montantNet: amount,
    libelleCompartiment: part.plan.contract ? POCKETS[part.pocket] : null,
    /** The one in force, whenever the schedule is read. */
    get profilRisque() {
      // Being a getter, it looks the choice up at each read; copying the instruction with a spread
      // would freeze the value of that moment.
      return portfolioOf(of).choices.get(part.id)?.profile ?? null;
    },
  };
}

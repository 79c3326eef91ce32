import type { InstructionProgrammee, RachatProgramme, VersementProgramme } from '@zuv/models';
import { frenchDay, later, sumAmounts } from '@zuv/utils';
import { TypeOpProgramme } from '../../core/operation/operation.model';
import { facteurPeriodicite, type PeriodiciteRachat } from '../../core/rachat/rachat.model';

interface Programme {
  idOperation: string;
  /** Of one instalment. */
  montantNet: number;
  codeFrequence: string;
  dateProchainInvestissement: string;
  nomEntreprise?: string;
  libelleDispositifMetier: string;
}

export interface VersementSummary extends Programme {
  type: TypeOpProgramme.VERSEMENT;
  numeroContrat?: string;
}

export interface RetraitSummary extends Programme {
  type: TypeOpProgramme.RETRAIT;
  montantRestant: number;
  /** A day, "yyyy-MM-dd". It and the duration are absent where the rhythm is one that we don't know. */
  finEstimee?: string;
  /** Null unless it is paid out of retirement savings. */
  natureFiscale: string | null;
  dateMiseEnPlace: string;
  /** Absent or 0 when it runs until nothing is left. */
  nombreOccurrencesDemande?: number;
  dureeProgramme?: { annee: number; mois: number };
}

export type ProgrammeSummary = VersementSummary | RetraitSummary;

/** What a scheduled payment puts into one plan. */
export interface PlanGroup {
  /** What all its instructions share. */
  plan: InstructionProgrammee;
  instructions: InstructionProgrammee[];
  montant: number;
  /** Of the payment, in percent. */
  part: number;
}

export function versementSummary(vvp: VersementProgramme): VersementSummary {
  const { idOperation, montantNet, codeFrequence, dateProchainInvestissement, nomEntreprise } = vvp;
  return {
    type: TypeOpProgramme.VERSEMENT,
    idOperation,
    montantNet,
    codeFrequence,
    dateProchainInvestissement,
    nomEntreprise,
    libelleDispositifMetier: vvp.vvpInstruction.map(one => one.libelleDispositifMetier).find(Boolean) ?? '',
    numeroContrat: vvp.contrat?.numeroContrat,
  };
}

export function retraitSummary(programme: RachatProgramme, nomEntreprise?: string): RetraitSummary {
  const { id, montant, montantRestant, frequence, dateProchaineExecution, dateMiseEnPlace } = programme;
  const { nombreOccurrencesDemande, natureFiscale, instructionsProgramme } = programme;
  return {
    type: TypeOpProgramme.RETRAIT,
    idOperation: id,
    montantNet: montant,
    codeFrequence: frequence,
    dateProchainInvestissement: dateProchaineExecution,
    nomEntreprise,
    montantRestant,
    ...lengthOf(programme),
    natureFiscale: natureFiscale?.includes('RETRAITE') ? (natureFiscale.split('_')[1] ?? 'RETRAITE') : null,
    dateMiseEnPlace,
    libelleDispositifMetier: instructionsProgramme[0]?.libelleDispositifMetier ?? '',
    nombreOccurrencesDemande,
  };
}

function lengthOf(programme: RachatProgramme): Pick<RetraitSummary, 'finEstimee' | 'dureeProgramme'> {
  const { frequence, nombreOccurrencesDemande = 0, dateProchaineExecution } = programme;
  const period: number | undefined = facteurPeriodicite[frequence.toLowerCase() as PeriodiciteRachat];
  if (!period) return {};
  const months = nombreOccurrencesDemande * period;
  const annee = period === 12 || months >= 24 ? Math.floor(months / 12) : 0;
  // the next execution is the first of those that are left
  const monthsLeft = Math.max(instalmentsLeft(programme) - 1, 0) * period;
  return {
    finEstimee: later(frenchDay(dateProchaineExecution), { months: monthsLeft }),
    dureeProgramme: { annee, mois: months - 12 * annee },
  };
}

/** Without a fixed number, a last smaller one takes the rest. */
function instalmentsLeft(programme: RachatProgramme): number {
  const { montant, montantRestant, nombreOccurrencesDemande: asked, nombreRachatsGeneres: done } = programme;
  const covered = Math.round(montantRestant * 100) / Math.round(montant * 100);
  return asked ? Math.min(Math.floor(covered), asked - done) : Math.ceil(covered);
}

/** In the order of their first instruction. */
export function planGroups({ vvpInstruction, montantNet }: VersementProgramme): PlanGroup[] {
  return [...new Set(vvpInstruction.map(({ idDispositif }) => idDispositif))].map(id => {
    const instructions = vvpInstruction
      .filter(({ idDispositif }) => idDispositif === id)
      .map(one => (one.natureFonds === 'EURO' ? { ...one, nomFonds: 'SUPPORT EURO' } : one));
    const montant = sumAmounts(instructions.map(one => one.montantNet));
    return { plan: instructions[0]!, instructions, montant, part: (100 * montant) / montantNet };
  });
}

import type { BulletinPrime, InstructionVersement, PositionDispositif, PositionFonds } from '@zuv/models';
import type { Instruction } from '../core/operation/bo/bo.model';
import { isEpargneRetraite } from '../core/utils/plan-family';
import { familyRank } from '../core/utils/plan-order';
import { eligibleFunds } from '../shared/operation/message-saisie-prime/default-options';

/** A plan that takes the bonus: its first sub-plan speaks for it. */
export interface DispositifBO extends PositionDispositif {
  isAssurantiel: boolean;
  /** Its sub-plans, with the funds that take this bonus. */
  listDispos: PositionDispositif[];
}

/** The saver's active plans at the form's company, of which his own keeper keeps at least a part. */
export function dispositifsBO(
  plans: readonly PositionDispositif[],
  { idEnt, casDeGestion, montantNetLegal }: Pick<BulletinPrime, 'idEnt' | 'casDeGestion' | 'montantNetLegal'>,
  idTc: string | undefined,
): DispositifBO[] {
  const groups = new Map<string, DispositifBO>();
  for (const plan of plans.filter(one => one.flagDispositifActif && one.idEntreprise === idEnt)) {
    const positionsSalarieFondsDto = eligibleFunds(plan, casDeGestion).filter(fond => !fond.fondsVerrouille);
    if (!positionsSalarieFondsDto.length) continue;
    const group = groups.get(plan.codeDispositifMetier) ?? {
      ...plan,
      // else a small bonus could only be paid out
      seuilSouscriptionParFonds: Math.min(plan.seuilSouscriptionParFonds ?? 0, montantNetLegal),
      isAssurantiel: plan.typeGestionnaire === 'ASSURANCE',
      listDispos: [],
    };
    group.listDispos.push({ ...plan, positionsSalarieFondsDto });
    groups.set(plan.codeDispositifMetier, group);
  }
  return [...groups.values()]
    .filter(({ listDispos }) => listDispos.some(({ idTccpDispositif }) => idTccpDispositif === idTc))
    .sort((a, b) => familyRank(a.codeRegroupement) - familyRank(b.codeRegroupement));
}

/** Whether money put into this fund earns matching. A managed part answers with its first fund. */
export function isFondAbondable(fond: PositionFonds | undefined, casDeGestion: string | null): boolean {
  return (
    !!(casDeGestion === 'INT' ? fond?.flagAbondableINT : fond?.flagAbondableRSP) && fond?.nature !== 'CCB'
  );
}

/** For the matching simulation, where a managed part names its first fund. */
export function instructionsAbd(
  instructions: readonly Instruction[],
  groups: readonly DispositifBO[],
): InstructionVersement[] {
  const parts = groups.flatMap(({ listDispos }) => listDispos);
  const firstFund = (id: string) => parts.find(part => part.idDispositif === id)?.positionsSalarieFondsDto[0];
  return instructions
    .filter(({ valeur }) => valeur)
    .map(({ idDispositif, idFonds, valeur }) => ({
      idDispositif,
      idFonds: idFonds ?? firstFund(idDispositif)?.idFonds ?? '',
      valeur,
    }));
}

/** Where a company keeps its own reserve and its retirement plans apart: the side that a plan is on. */
export function exclusiveSide(typeDispositif: string | undefined): 'RSP' | 'retraite' | undefined {
  if (typeDispositif === 'RSP') return 'RSP';
  return isEpargneRetraite(typeDispositif) ? 'retraite' : undefined;
}

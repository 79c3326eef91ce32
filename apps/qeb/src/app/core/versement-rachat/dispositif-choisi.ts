import type {
  ContratVersement,
  InitVersement,
  InstructionVersement,
  PositionDispositif,
  SimulationAbondement,
} from '@zuv/models';
import { sumAmounts, toFixedNumber, toPercents } from '@zuv/utils';
import { isEpargneRetraite } from '../utils/plan-family';
import type { GroupeDispositifs } from '../utils/plan-groups';
import { checkVV } from './dispositifs-ouverts';
import type { Devis, DispositifChoisi, FrequenceVersement, PositionChoisie } from './versement.model';

/** An insurer takes the fees, and checks the payment. */
export const isAssureur = (plan: GroupeDispositifs): boolean => plan.dispositifArt83 || plan.isAssurantiel;

/** It is paid into by compartment, and the compartment has an allocation of its own. */
export const hasCompartiments = ({ isAssurantiel, sousTypeLegal }: GroupeDispositifs): boolean =>
  isAssurantiel && (sousTypeLegal === 'PERU' || sousTypeLegal === 'PERCOL');

export const isPilote = ({ modeGestionDispositif }: PositionDispositif): boolean =>
  modeGestionDispositif === 'PILOTE';

export function contratOf({ listDispos: [first] }: GroupeDispositifs): ContratVersement {
  return { idContrat: first?.idContratPER ?? '', numAffilie: first?.numeroAffilieRetraite ?? '' };
}

export const netOf = ({ montantSaisi, montantFrais }: DispositifChoisi): number =>
  sumAmounts([montantSaisi, -montantFrais]);

export const totalOf = (plans: readonly DispositifChoisi[]): number =>
  sumAmounts(plans.map(({ montantSaisi }) => montantSaisi));

/** What the company adds to all of them; nothing while that is unknown for one. */
export function abondementOf(plans: readonly DispositifChoisi[]): { brut: number; net: number } {
  const known = plans.some(one => one.isAbondementInconnu) ? [] : plans;
  return {
    brut: sumAmounts(known.map(({ mtAbondementBrut }) => mtAbondementBrut)),
    net: sumAmounts(known.map(({ mtAbondementNet }) => mtAbondementNet)),
  };
}

/** The sub-plans that a payment goes to. None when the plan lacks that pocket. */
export function positionsPayees(
  plan: GroupeDispositifs,
  deductible: boolean,
  frequence: FrequenceVersement | undefined,
): PositionDispositif[] {
  const open = plan.listDispos.filter(position => checkVV(position, frequence));
  const pocket = (name: string) => open.filter(({ naturePoche }) => naturePoche === name);
  const chosen = pocket(deductible ? 'VVDF' : 'VVNDF');
  if (plan.dispositifArt83) return (chosen.length ? chosen : open).slice(0, 1);
  if (!isEpargneRetraite(plan.typeDispositif)) return open;
  return plan.flagDeployePacte ? chosen : pocket('ES');
}

export function dispositifChoisi(
  plan: GroupeDispositifs,
  { montant, deductible, devis }: { montant: number; deductible: boolean; devis: Devis },
  frequence: FrequenceVersement | undefined,
): DispositifChoisi {
  const isDeducted = deductible && (plan.flagDeployePacte || plan.dispositifArt83);
  return {
    ...plan,
    ...devis,
    listDispos: positionsPayees(plan, deductible, frequence),
    montantSaisi: montant,
    switchPacte: isDeducted,
    natureVVDF: isDeducted,
  };
}

/**
 * An insurer's plan with the contract's supports: each takes its percentage of the net amount that the insurer states,
 * and the last one what is then missing to what the fee leaves.
 */
export function convertInitVersement(plan: DispositifChoisi, init: InitVersement): DispositifChoisi {
  const supports = init.supports ?? [];
  const net = plan.montantsNetsFrais ?? netOf(plan);
  const others = supports
    .slice(0, -1)
    .map(({ pourcentageSupport }) => toFixedNumber((net * pourcentageSupport) / 100));
  const amounts = [...others, sumAmounts([netOf(plan), -sumAmounts(others)])];
  return {
    ...plan,
    supports: supports.map((support, index) => ({ ...support, montantSupport: amounts[index]! })),
    typeVersements: init.listeTypeVersement?.typeVersements,
  };
}

/** A plan with its split. A line of a managed part names the part's first fund. Other plans may be simulated with it. */
export function withSplit(
  plan: DispositifChoisi,
  lines: readonly InstructionVersement[],
  simulation?: SimulationAbondement,
): DispositifChoisi {
  const percents = toPercents(
    lines.map(({ valeur }) => valeur),
    plan.montantSaisi,
  );
  const entryOf = (idDispositif: string, idFonds?: string) => {
    const is = (line: InstructionVersement) =>
      line.idDispositif === idDispositif && (!idFonds || line.idFonds === idFonds);
    const index = lines.findIndex(is);
    const { mtAbondementBrut, mtAbondementNet } = simulation?.instructions.find(is) ?? {};
    return { montant: lines[index]?.valeur, percent: percents[index], mtAbondementBrut, mtAbondementNet };
  };
  const split = (position: PositionChoisie): PositionChoisie => {
    if (isPilote(position)) {
      const { montant, percent, ...matching } = entryOf(position.idDispositif);
      return { ...position, ...matching, montantDispo: montant, percentDispo: percent };
    }
    return {
      ...position,
      positionsSalarieFondsDto: position.positionsSalarieFondsDto.map(fund => {
        const { montant, percent, ...matching } = entryOf(position.idDispositif, fund.idFonds);
        return { ...fund, ...matching, montantSupport: montant, percentSupport: percent };
      }),
    };
  };
  const own = simulation?.instructions.filter(line =>
    plan.listDispos.some(({ idDispositif }) => idDispositif === line.idDispositif),
  );
  return {
    ...plan,
    listDispos: plan.listDispos.map(split),
    mtAbondementBrut: own && sumAmounts(own.map(({ mtAbondementBrut }) => mtAbondementBrut)),
    mtAbondementNet: own && sumAmounts(own.map(({ mtAbondementNet }) => mtAbondementNet)),
    isReparti: true,
  };
}

export function withoutSplit(plan: DispositifChoisi): DispositifChoisi {
  return { ...withSplit(plan, []), isReparti: false, isPercent: false, repartitionCible: undefined };
}

/** The lines that are posted for a plan. */
export function instructionsVersement(plan: DispositifChoisi): InstructionVersement[] {
  const line = (
    { idDispositif }: PositionChoisie,
    idFonds: string | undefined,
    amount: number | undefined,
  ) => (amount && idFonds ? [{ idDispositif, idFonds, valeur: toFixedNumber(amount) }] : []);
  const firstFund = ({ positionsSalarieFondsDto }: PositionChoisie) => positionsSalarieFondsDto[0]?.idFonds;

  if (plan.dispositifArt83) {
    return (plan.supports ?? []).flatMap(one => line(plan.listDispos[0]!, one.idFonds, one.montantSupport));
  }
  if (hasCompartiments(plan)) {
    // One line for the compartment, however many parts it has.
    const { codeCompartiment, montantBrutVersement } = plan.repartitionCible ?? {};
    const part = plan.listDispos.find(
      one => one.codePocheEpargneRetraite === codeCompartiment && firstFund(one),
    );
    return part ? line(part, firstFund(part), montantBrutVersement) : [];
  }
  return plan.listDispos.flatMap(position =>
    isPilote(position)
      ? line(position, firstFund(position), position.montantDispo)
      : position.positionsSalarieFondsDto.flatMap(fund => line(position, fund.idFonds, fund.montantSupport)),
  );
}

/** Its lines add up to its amount; for an "ART 83" contract, to what the fees leave of it. */
export function isComplete(plan: DispositifChoisi): boolean {
  const placed = sumAmounts(instructionsVersement(plan).map(({ valeur }) => valeur));
  return !!plan.isReparti && placed === (plan.dispositifArt83 ? netOf(plan) : plan.montantSaisi);
}

import type { PositionDispositif } from '@zuv/models';
import { frenchTime } from '@zuv/utils';
import { filtreDispositifVVAutorise } from '../dispositifs/dispositifs.utils';
import { isEpargneRetraite, isEpargneSalariale } from '../utils/plan-family';
import { getNewArrayDispos, type GroupeDispositifs } from '../utils/plan-groups';
import { getFondsSort } from '../utils/plan-order';
import type { ChoixOperation, DispositifsChoix, FrequenceVersement } from './versement.model';

type Position = PositionDispositif;

export function checkVV({ flagVVE, flagVVP }: Position, frequence?: FrequenceVersement): boolean {
  if (!frequence) return flagVVE || flagVVP;
  return frequence === 'unique' ? flagVVE : flagVVP;
}

/** The funds of each sub-plan in display order. */
export function ordreSupports(positions: readonly Position[]): Position[] {
  return positions.map(position => ({
    ...position,
    positionsSalarieFondsDto: getFondsSort({
      ...position,
      positionsSalarieFondsDto: [...position.positionsSalarieFondsDto],
    }),
  }));
}

/** The sub-plans that take a voluntary payment, each with the funds that do. */
export function positionsOuvertes(positions: readonly Position[]): Position[] {
  return ordreSupports(
    positions.filter(filtreDispositifVVAutorise).map(position => ({
      ...position,
      positionsSalarieFondsDto: position.positionsSalarieFondsDto.filter(
        fund => fund.vvautoriseC && fund.statutFonds === 'Actif' && !fund.fondsVerrouille,
      ),
    })),
  );
}

export function dispositifsChoix(open: readonly Position[]): DispositifsChoix {
  const payable = open.filter(position => checkVV(position));
  const hasDispoEs = payable.filter(({ typeDispositif }) => isEpargneSalariale(typeDispositif));
  const hasDispoEr = payable.filter(({ typeDispositif }) => isEpargneRetraite(typeDispositif));
  return {
    hasDispoEs,
    hasDispoEr,
    reduireImpot: hasDispoEr.filter(
      ({ typeDispositif, naturePoche }) =>
        typeDispositif === 'ART 83' || ['VVDF', 'VVNDF'].includes(naturePoche),
    ),
    verLength: hasDispoEs.length + hasDispoEr.length,
    dispPELT: hasDispoEs.filter(
      ({ dureeBlocage, typeDispositif }) =>
        typeDispositif === 'CET' || (typeof dureeBlocage === 'number' && dureeBlocage !== 5),
    ),
    dispNoPELT: hasDispoEs.filter(({ dureeBlocage }) => dureeBlocage === 5),
  };
}

export const isAbondable = ({ positionsSalarieFondsDto }: Position): boolean =>
  positionsSalarieFondsDto.some(({ flagAbondableVV }) => flagAbondableVV);

/**
 * The plans of a goal; with a frequency, those that take it. The matching goal keeps the plans that take only
 * schedules too: its screen says why they can't be paid into.
 */
export function groupesOf(
  open: readonly Position[],
  goal: ChoixOperation,
  frequence?: FrequenceVersement,
): GroupeDispositifs[] {
  if (goal === 'abondement') {
    return getNewArrayDispos(open.filter(position => checkVV(position) && isAbondable(position)));
  }
  const { hasDispoEs, hasDispoEr } = dispositifsChoix(open);
  return getNewArrayDispos(goal === 'versement-es' ? hasDispoEs : hasDispoEr).filter(({ listDispos }) =>
    listDispos.some(position => checkVV(position, frequence)),
  );
}

/** A plan that has the name of another company's plan is named with its company. */
export function withOwnName(plan: GroupeDispositifs, all: readonly Position[]): GroupeDispositifs {
  const { libelleDispositifMetier: name, idEntreprise, nomEntreprise } = plan;
  const hasTwin = all.some(
    other => other.libelleDispositifMetier === name && other.idEntreprise !== idEntreprise,
  );
  return hasTwin ? { ...plan, libelleDispositifMetier: `${name} (${nomEntreprise})` } : plan;
}

/** A retirement plan whose sub-plans belong to several colleges is offered once for each. */
export function explodeByCollege(
  plans: readonly GroupeDispositifs[],
): (GroupeDispositifs & { college?: string })[] {
  return plans.flatMap(plan => {
    if (!isEpargneRetraite(plan.typeDispositif)) return [plan];
    const colleges = [...new Set(plan.listDispos.flatMap(({ college }) => college || []))];
    if (colleges.length < 2) return [{ ...plan, college: colleges[0] }];
    return colleges.map(college => ({
      ...plan,
      college,
      listDispos: plan.listDispos.filter(position => position.college === college),
    }));
  });
}

/** An access date that has not come yet. An empty or unreadable one never is. */
export function isAhead(date: string | null | undefined): date is string {
  return !!date && frenchTime(date) > frenchTime(Date.now());
}

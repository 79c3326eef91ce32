import type { PositionDispositif, PositionEligible, PositionsEligibles } from '@zuv/models';
import { sumAmounts } from '@zuv/utils';

type Plan = Pick<
  PositionDispositif,
  'idDispositif' | 'mtBrut' | 'mtBrutDispo' | 'codeRegroupement' | 'flagDeployePacte' | 'flagDispositifMaitre'
>;

/** Whether a sub-plan has pockets: where it has a master plan, that one tells. */
function isDeploye({ idDispositifMaitre, flagDeployePacte }: PositionEligible, plans: readonly Plan[]) {
  const master = plans.find(plan => plan.flagDispositifMaitre && plan.idDispositif === idDispositifMaitre);
  return master?.flagDeployePacte ?? flagDeployePacte;
}

/**
 * Adds to each sub-plan whether it has pockets, and what the saver holds beyond it. Less than a euro comes from rounding,
 * and is eligible too.
 */
export function withNonEligible(
  answer: PositionsEligibles,
  plans: readonly Plan[],
  isDispoOnly: boolean,
): PositionsEligibles {
  const dispositifs = answer.dispositifs.map((found): PositionEligible => {
    const position = { ...found, flagDeployePacte: isDeploye(found, plans) };
    const plan = plans.find(({ idDispositif }) => idDispositif === position.idDispositif);
    if (!plan) return { ...position, mtNonEligible: 0 };
    const { mtBrutDispoTot, mtBrutIndispoTot } = position;
    const rest = sumAmounts(
      isDispoOnly ? [plan.mtBrutDispo, -mtBrutDispoTot] : [plan.mtBrut, -mtBrutDispoTot, -mtBrutIndispoTot],
    );
    return {
      ...position,
      codeRegroupement: plan.codeRegroupement,
      mtNonEligible: rest < 1 ? 0 : rest,
      mtBrutIndispoTot: rest < 1 ? sumAmounts([plan.mtBrut, -plan.mtBrutDispo]) : mtBrutIndispoTot,
    };
  });
  return {
    ...answer,
    dispositifs,
    mtBrutIndispoTot: sumAmounts(dispositifs.map(one => one.mtBrutIndispoTot)),
  };
}

/** What a withdrawal of available savings can draw on. */
export function withoutIndispo({ dispositifs }: PositionsEligibles): PositionsEligibles {
  const available = (position: PositionEligible): PositionEligible => ({
    ...position,
    mtBrutIndispoTot: 0,
    fonds: position.fonds
      .filter(({ mtBrutDispo }) => mtBrutDispo > 0)
      .map(fond => ({ ...fond, mtBrutIndispo: 0, nbPartsIndispo: 0 })),
    dispositifsPiloteLies: position.dispositifsPiloteLies.map(available),
  });
  return { dispositifs: dispositifs.map(available), mtBrutIndispoTot: 0 };
}

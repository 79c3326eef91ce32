import type { CompartimentPer, GrillePilotage } from '@zuv/models';
import type { GraphePilote } from '../dispositifs.model';

/** A glide path as the charts draw it. */
export function toGraphePilote({
  profilRisque,
  series,
  dates,
  flag,
  dateHorizon,
}: GrillePilotage): GraphePilote {
  const units = dates.map(({ unite }) => unite);
  return {
    profilRisque,
    series: [...series].sort((a, b) => b.ssri - a.ssri),
    datesList: units.map((unit, index) => (index ? unit : `${unit}+`)),
    indexDate: units.indexOf(flag || 1),
    dateHorizon,
  };
}

/** The one of a compartment; nothing where the contract has no such compartment. */
export function toGraphePilotePer(
  compartiments: readonly CompartimentPer[] | undefined,
  code: string | null,
): GraphePilote | undefined {
  const found = compartiments?.find(({ codeCompartiment }) => codeCompartiment === code);
  return found && toGrapheCompartiment(found);
}

export function toGrapheCompartiment(compartiment: CompartimentPer): GraphePilote {
  return {
    ...toGraphePilote(compartiment.arbitrageHorizon),
    typeGestion: compartiment.libelleInvestisssement,
    profilRisque: compartiment.libelleProfilInvestissement,
  };
}

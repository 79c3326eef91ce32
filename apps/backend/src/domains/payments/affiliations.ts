import type { Affiliation, Compartiment, PartCompartiment } from '@zuv/models';
import type { SaverCall } from '../../http/routes';
import { COMPANIES } from '../../savers/companies';
import { PROFILES } from '../../savers/glide-paths';
import { cut, total } from '../../savers/money';
import { type Line, sumOf } from '../../savers/orders';
import { POCKETS, type SubPlan } from '../../savers/plans';
import { portfolioOf, positionOf, recordOf } from '../../savers/portfolio';
import { mandateOf, termsOf } from './terms';

const partsOf = (call: SaverCall) => portfolioOf(call).positions.map(({ part }) => part);

/** The managed and the free part of the pocket that this sub-plan belongs to. */
export function compartmentOf(call: SaverCall, { plan, pocket }: SubPlan): SubPlan[] {
  return partsOf(call).filter(part => part.plan.code === plan.code && part.pocket === pocket);
}

/** The allocation in force, in percent: a line for a managed part, one for each free fund. Equal parts where none is set. */
export function allocationOf(parts: readonly SubPlan[]): Line[] {
  const lines = parts.flatMap(part => {
    const { share } = part;
    return (part.mode === 'PILOTE' ? part.funds.slice(0, 1) : part.funds).map(fund => ({
      part,
      fund,
      amount: (typeof share === 'number' ? share : share?.[fund]) ?? 0,
    }));
  });
  if (sumOf(lines)) return lines;
  const equal = cut(
    100,
    lines.map(() => 1),
  );
  return lines.map((line, index) => ({ ...line, amount: equal[index]! }));
}

/** The saver's contracts, compartment by compartment. */
export function affiliationsOf(call: SaverCall): Affiliation[] {
  const parts = partsOf(call);
  const first =
    (same: (one: SubPlan, other: SubPlan) => boolean) => (part: SubPlan, index: number, all: SubPlan[]) =>
      all.findIndex(other => same(part, other)) === index;
  return parts.filter(first((one, other) => one.plan.code === other.plan.code)).flatMap(lead => {
    const { plan } = lead;
    const { refusesPayments, debitDays } = termsOf(lead);
    return plan.contract
      ? {
          idAffiliation: plan.contract.member,
          idContrat: plan.contract.id,
          numeroContrat: plan.code,
          nomContrat: plan.label,
          nomEntreprise: COMPANIES[plan.company].nomEntreprise,
          compartiments: parts
            .filter(part => part.plan.code === plan.code)
            .filter(first((one, other) => one.pocket === other.pocket))
            .map(part => compartment(call, compartmentOf(call, part))),
          numAffilie: plan.contract.member,
          optionsVersement: {
            autorisationTypeVersement: refusesPayments ? 'N' : 'O',
            mandat: mandateOf(call, plan),
            jourPrelevements: [...debitDays],
            compteReflet: `CR-${plan.code}`,
          },
        }
      : [];
  });
}

function compartment(call: SaverCall, parts: SubPlan[]): Compartiment {
  const allocation = allocationOf(parts);
  const records = parts.map(part => ({ part, held: recordOf(call, positionOf(call, part.id)) }));
  return {
    codeCompartiment: parts[0]!.pocket,
    libelleCompartiment: POCKETS[parts[0]!.pocket],
    montantEncours: total(records.map(({ held }) => held.mtBrut)),
    dispositifs: records.map(({ part, held }): PartCompartiment => {
      const lines = allocation.filter(line => line.part === part);
      const shareOf = (idFonds: string) => lines.find(({ fund }) => fund === idFonds)?.amount ?? 0;
      return {
        idDispositif: part.id,
        modeGestion: part.mode,
        type: part.plan.type,
        poche: part.pocket,
        pourcentage: sumOf(lines),
        ...(part.managed
          ? {
              profilDeRisque: held.profilePilotageDto?.profilDeRisque ?? null,
              profilsDisponible: [...PROFILES],
            }
          : {
              fonds: held.positionsSalarieFondsDto.map(fund => ({
                ...fund,
                pourcentage: shareOf(fund.idFonds),
              })),
            }),
      };
    }),
  };
}

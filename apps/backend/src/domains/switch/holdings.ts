import type { DispositifCible, DispositifEligible, EcheanceArbitrable, FondsArbitrable } from '@zuv/models';
import { later } from '@zuv/utils/days';
import type { SaverCall } from '../../http/routes';
import { freePositions, holdingBack } from '../../records/operations';
import { unitsOf } from '../../records/operations/lines';
import { COMPANIES } from '../../savers/companies';
import { type FundId, fundSheet } from '../../savers/funds';
import type { Position } from '../../savers/holdings';
import { cents, rounded } from '../../savers/money';
import { personOf } from '../../savers/people';
import { POCKETS, type SubPlan } from '../../savers/plans';
import { portfolioOf, recordOf } from '../../savers/portfolio';

export const sumUnits = (units: readonly number[]) =>
  rounded(
    units.reduce((sum, one) => sum + one, 0),
    4,
  );

/** Only employee savings are switched here; an insurer's contract has its own order. */
const isSwitchable = ({ plan, pocket }: SubPlan) => pocket === 'ES' && !plan.insured && !plan.contract;

export function openFunds(funds: readonly FundId[], today: string): FundId[] {
  return funds.filter(fund => !fundSheet(fund, today, '').fondsVerrouille);
}

/** Where a sub-plan's money may go: its own plan and, from a savings plan, the company's retirement plan. */
export function targetsOf(call: SaverCall, source: SubPlan): SubPlan[] {
  const leadsTo = ({ plan }: SubPlan) =>
    plan.code === source.plan.code ||
    (source.plan.family === 'ES' && plan.family === 'ER' && plan.company === source.plan.company);
  return isSwitchable(source)
    ? portfolioOf(call)
        .positions.map(({ part }) => part)
        .filter(part => isSwitchable(part) && leadsTo(part) && openFunds(part.funds, call.today).length)
    : [];
}

export function eligiblePlans(call: SaverCall): DispositifEligible[] {
  return portfolioOf(call).positions.flatMap(({ part, holdings }) => {
    const targets = targetsOf(call, part);
    const funds = openFunds(
      holdings.map(({ fund }) => fund),
      call.today,
    );
    if (!targets.length || !funds.length) return [];
    const dispositifsCible = { dispositifs: targets.map(target => targetRecord(target, call.today)) };
    return {
      ...namesOf(part),
      idEntreprise: part.plan.company,
      libelleNaturePoche: POCKETS[part.pocket],
      flagArbitrage: true,
      flagTransfert: targets.some(({ plan }) => plan.code !== part.plan.code),
      fonds: funds.map(id => ({ id, dispositifsCible })),
    };
  });
}

function namesOf({ id, plan, pocket, mode }: SubPlan) {
  return {
    idDispositif: id,
    codeDispositifMetier: plan.code,
    libelleDispositifMetier: plan.label,
    typeDeDispositif: plan.type,
    libelleEntreprise: COMPANIES[plan.company].nomEntreprise,
    naturePoche: pocket,
    pilote: mode === 'PILOTE',
  };
}

function targetRecord(part: SubPlan, today: string): DispositifCible {
  return {
    ...namesOf(part),
    fonds: openFunds(part.funds, today).map(id => {
      const { libelle, SRRI, modeTraitementII, dateDebutTrtII, dateFinTrtII } = fundSheet(id, today, '');
      return { id, idFonds: id, libelle, SRRI, modeTraitementII, dateDebutTrtII, dateFinTrtII };
    }),
  };
}

/** What can be switched of each fund. An order also meets the blockages that no list shows. */
export function switchableFunds(
  call: SaverCall,
  position: Position,
  when: 'list' | 'order',
): FondsArbitrable[] {
  const { part } = position;
  const { today } = call;
  const unsold = freePositions(call).find(one => one.part.id === part.id) ?? position;
  const free = recordOf(call, unsold).positionsSalarieFondsDto;
  const blockages = (personOf(call.saver.individu.login)?.blockages ?? []).filter(
    blockage => blockage.part === part.id && (when === 'order' || !blockage.unseen),
  );

  return recordOf(call, position)
    .positionsSalarieFondsDto.filter(fund => fund.mtBrut > 0 && !fund.fondsVerrouille)
    .map(fund => {
      const { idFonds, libelleFonds, SRRI, precisionParts, instrumentsDeclenchement, vl } = fund;
      const { modeTraitementII, dateDebutTrtII, dateFinTrtII } = fund;
      const blocages = blockages
        .filter(blockage => blockage.fund === idFonds)
        .map(({ reason, units, days }) => ({
          libelle: reason,
          nbParts: units,
          dtFinContrainte: days ? later(today, { days }) : null,
        }));
      let blocked = sumUnits(blocages.map(({ nbParts }) => nbParts));
      const maturities = free.find(one => one.idFonds === idFonds)?.positionSalarieFondsEchDto ?? [];
      const echeances = maturities.map(({ dtEcheance, nbParts, mtBrut }): EcheanceArbitrable => {
        const taken = Math.min(blocked, nbParts);
        blocked = sumUnits([blocked, -taken]);
        const left = sumUnits([nbParts, -taken]);
        return {
          dateEcheance: dtEcheance,
          nbPartsArbitrable: left,
          mntArbitrable: taken ? cents(left * vl) : mtBrut,
        };
      });
      return {
        ...{ idFonds, libelleFonds, SRRI, precisionParts, instrumentsDeclenchement },
        ...{ modeTraitementII, dateDebutTrtII, dateFinTrtII },
        idFondsMaitre: part.mode === 'PILOTE' ? (part.funds[0] ?? null) : null,
        nbPartsTotal: sumUnits(fund.positionSalarieFondsEchDto.map(({ nbParts }) => nbParts)),
        nbPartsArbitrable: sumUnits(echeances.map(({ nbPartsArbitrable }) => nbPartsArbitrable)),
        echeances,
        blocages,
        operationsEnCours: salesOf(call, part, idFonds),
      };
    });
}

function salesOf(call: SaverCall, part: SubPlan, fund: string): FondsArbitrable['operationsEnCours'] {
  return holdingBack(call).flatMap(({ id, day, order }) => {
    const sales = (order.sells ?? []).filter(sale => sale.part.id === part.id && sale.fund === fund);
    const nbParts = sumUnits(sales.map(sale => unitsOf(sale, day)));
    return sales.length ? { idOpeInd: id, dateOperation: day, nbParts } : [];
  });
}

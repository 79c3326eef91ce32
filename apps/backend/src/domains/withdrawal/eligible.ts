import {
  ACHAT_RESIDENCE_PRINCIPALE,
  type BaseJuridique,
  type BlocageRachat,
  type CasRachat,
  DEBLOCAGES_PLAFONNES,
  type FondsEligible,
  type InstructionEnCours,
  type PositionEligible,
  type PositionFonds,
  type TypeAvoirs,
} from '@zuv/models';
import { type Day, later } from '@zuv/utils/days';
import { Refusal } from '../../http/refusal';
import type { SaverCall } from '../../http/routes';
import { earlyReleases } from '../../records/legal-bases';
import { freePositions, holdingBack, type Kept } from '../../records/operations';
import { afterSales } from '../../records/operations/booking';
import { unitsOf } from '../../records/operations/lines';
import { fundName } from '../../savers/funds';
import type { Blockage, Position } from '../../savers/holdings';
import { cents, cut, rounded, total } from '../../savers/money';
import { sumOf } from '../../savers/orders';
import { personOf } from '../../savers/people';
import type { SubPlan } from '../../savers/plans';
import { portfolioOf, recordOf } from '../../savers/portfolio';
import { releaseDay } from '../../savers/positions';

export const isExceptional = (code: string | null | undefined) => DEBLOCAGES_PLAFONNES.includes(code ?? '');
export const isForHome = (basis?: BaseJuridique) => basis?.codeSousMotif === ACHAT_RESIDENCE_PRINCIPALE;

/** The case that a request names, when its event lies in the case's window. */
export function caseOf(
  today: Day,
  { idSousMotif, dateMotif = '' }: CasRachat,
  cases = earlyReleases(today),
): BaseJuridique | undefined {
  if (!idSousMotif) return undefined;
  const basis = cases.find(one => one.idSousMotif === idSousMotif);
  if (!basis) throw new Refusal(422, 'Ce cas de déblocage n’est pas proposé.');
  if (dateMotif > today || dateMotif <= (basis.dateMinimaleMotif ?? '')) {
    throw new Refusal(422, 'La date de l’événement ne permet pas ce déblocage.');
  }
  return basis;
}

/** What can be withdrawn for a case; without one, what is available. */
export function eligiblePositions(
  call: SaverCall,
  basis?: BaseJuridique,
  idEnt?: string,
): PositionEligible[] {
  const positions = freePositions(call)
    .filter(({ part }) => opens(part, basis) && (!idEnt || part.plan.company === idEnt))
    .map(position => eligible(call, position, basis))
    .filter(
      ({ fonds, blocages, insOpeEnCours }) => fonds.length || blocages?.length || insOpeEnCours?.length,
    );
  const isManaged = ({ modeGestionDispositif }: PositionEligible) => modeGestionDispositif === 'PILOTE';
  return positions.map(position => ({
    ...position,
    dispositifsPiloteLies: positions.filter(
      other =>
        !isManaged(position) &&
        isManaged(other) &&
        other.codeDispositifMetier === position.codeDispositifMetier &&
        other.naturePoche === position.naturePoche,
    ),
  }));
}

function opens({ plan, pocket }: SubPlan, basis?: BaseJuridique): boolean {
  if (plan.insured) return false;
  if (!basis) return true;
  return (plan.family !== 'ER' || !!basis.motifPERCO) && !(pocket === 'CO' && isForHome(basis));
}

function eligible(call: SaverCall, position: Position, basis?: BaseJuridique): PositionEligible {
  const { part } = position;
  const record = recordOf(call, position);
  const blocages: BlocageRachat[] = [];
  const fonds = record.positionsSalarieFondsDto.flatMap((fund): FondsEligible[] => {
    const held = byAvailability(fund, call.today);
    // A claim takes the earliest maturities first, as it does for a switch.
    const hold = (motif: string, wanted: number, dateFin: Day | null = null) => {
      for (const avoirs of ['DISPO', 'INDISPO'] as const) {
        const montant = cents(Math.min(wanted, held[avoirs]));
        held[avoirs] = cents(held[avoirs] - montant);
        wanted -= montant;
        if (montant) blocages.push({ motif, libelleFonds: fund.libelleFonds, avoirs, montant, dateFin });
      }
    };
    for (const { reason, units, days } of blockagesOf(call, part, fund.idFonds)) {
      hold(reason.toUpperCase(), cents(units * fund.vl), days ? later(call.today, { days }) : null);
    }
    if (fund.fondsVerrouille) hold('FONDS_VERROUILLE', Infinity);
    // What is available anyway must not use up the ceiling of the exceptional release.
    const mtBrutDispo = isExceptional(basis?.codeSousMotif) ? 0 : held.DISPO;
    const mtBrutIndispo = basis ? held.INDISPO : 0;
    if (!mtBrutDispo && !mtBrutIndispo) return [];
    return [
      {
        idFonds: fund.idFonds,
        libelleFonds: fund.libelleFonds,
        mtBrutDispo,
        mtBrutIndispo,
        nbPartsDispo: rounded(mtBrutDispo / fund.vl, 4),
        nbPartsIndispo: rounded(mtBrutIndispo / fund.vl, 4),
        fondOrigine: fund,
        instrumentsDeclenchement: fund.instrumentsDeclenchement ?? [],
      },
    ];
  });
  return {
    idDispositif: part.id,
    codeDispositifMetier: record.codeDispositifMetier,
    libelleDispositifMetier: record.libelleDispositifMetier,
    libelleDispositif: record.libelleDispositif,
    typeDispositif: record.typeDispositif,
    codeRegroupement: record.codeRegroupement,
    ordreAffichage: record.ordreAffichageDispositif,
    naturePoche: record.naturePoche,
    modeGestionDispositif: record.modeGestionDispositif,
    flagDeployePacte: record.flagDeployePacte,
    idEnt: record.idEntreprise,
    libelleEntreprise: record.nomEntreprise,
    mtBrutDispoTot: total(fonds.map(({ mtBrutDispo }) => mtBrutDispo)),
    mtBrutIndispoTot: total(fonds.map(({ mtBrutIndispo }) => mtBrutIndispo)),
    fonds,
    dispositifsPiloteLies: [],
    blocages,
    insOpeEnCours: salesInProgress(call, part),
  };
}

function byAvailability(fund: PositionFonds, today: Day): Record<TypeAvoirs, number> {
  const due = fund.positionSalarieFondsEchDto.filter(({ dtEcheance }) => dtEcheance <= today);
  const available = total(due.map(({ mtBrut }) => mtBrut));
  return { DISPO: available, INDISPO: cents(fund.mtBrut - available) };
}

function blockagesOf({ saver }: SaverCall, part: SubPlan, idFonds: string): Blockage[] {
  const all = personOf(saver.individu.login)?.blockages ?? [];
  return all.filter(blockage => blockage.part === part.id && blockage.fund === idFonds);
}

/** What operations in progress are going to sell: a line for each kind of savings that a sale takes. */
function salesInProgress(call: SaverCall, part: SubPlan): InstructionEnCours[] {
  let { positions } = portfolioOf(call);
  const linesOf = ({ id, day, order }: Kept) =>
    (order.sells ?? [])
      .filter(sale => sale.part.id === part.id)
      .flatMap(sale => {
        const [left, { releases }] = afterSales(positions, { ...order, sells: [sale] }, call.today);
        positions = left;
        const due = sumOf(releases.filter(({ on }) => releaseDay(on, call.today) <= call.today));
        const taken = sumOf(releases);
        // What an older sale takes already isn’t held back twice.
        const units = cut(unitsOf(sale, day), [due, taken - due, sale.amount - taken], { decimals: 4 });
        return (['DISPO', 'INDISPO'] as const)
          .map((avoirs, index) => ({
            idOpeInd: id,
            dateCreation: day,
            idDispositif: part.id,
            idFonds: sale.fund,
            libelleFonds: fundName(sale.fund),
            avoirs,
            nombreDeParts: units[index] ?? 0,
          }))
          .filter(({ nombreDeParts }) => nombreDeParts);
      });
  // The oldest takes first, as where they hold back what they sell.
  return holdingBack(call).toReversed().map(linesOf).toReversed().flat();
}

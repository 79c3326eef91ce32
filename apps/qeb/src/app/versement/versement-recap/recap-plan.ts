import { splitAmount, sumAmounts } from '@zuv/utils';
import { hasCompartiments, isAssureur, isPilote, netOf } from '../../core/versement-rachat/dispositif-choisi';
import type { DispositifChoisi } from '../../core/versement-rachat/versement.model';

/** One placement of a plan: a fund, or without a name its managed part. */
export interface RecapRow {
  libelleFonds?: string;
  profilDeRisque?: string | null;
  montant: number;
  pourcentage?: number;
  /** Net. */
  abondement?: number;
  /** Its share of the plan's fee, where the amount still holds that. */
  frais?: number;
}

export interface RecapPlan {
  rows: RecapRow[];
  /** The rows are what the fee leaves; otherwise it is taken from them. */
  isNetOfFees: boolean;
  net: number;
  /** Each time, for a schedule: matching is sure for its first payment alone. Absent while the matching is unknown. */
  totalInvestit?: number;
}

export function recapOf(plan: DispositifChoisi, isProgramme: boolean): RecapPlan {
  const isNetOfFees = plan.dispositifArt83 || hasCompartiments(plan);
  const rows = rowsOf(plan).filter(({ montant }) => montant);
  const hasFeeShares = !isAssureur(plan) && plan.montantFrais > 0 && rows.length > 1;
  const frais = splitAmount(
    plan.montantFrais,
    rows.map(({ montant }) => montant),
  );
  return {
    isNetOfFees,
    rows: hasFeeShares ? rows.map((row, i) => ({ ...row, frais: frais[i] })) : rows,
    net: netOf(plan),
    totalInvestit: totalInvestit(plan, isProgramme),
  };
}

function totalInvestit(plan: DispositifChoisi, isProgramme: boolean): number | undefined {
  if (isProgramme) return netOf(plan);
  return plan.isAbondementInconnu ? undefined : sumAmounts([netOf(plan), plan.mtAbondementNet]);
}

function rowsOf(plan: DispositifChoisi): RecapRow[] {
  if (hasCompartiments(plan)) return plan.lignesCompartiment ?? [];
  if (plan.dispositifArt83) {
    return (plan.supports ?? []).map(({ libelleFonds, montantSupport, pourcentageSupport }) => ({
      libelleFonds,
      montant: montantSupport,
      pourcentage: pourcentageSupport,
    }));
  }
  return plan.listDispos.flatMap((position): RecapRow[] =>
    isPilote(position)
      ? [
          {
            profilDeRisque: position.profilePilotageDto?.profilDeRisque,
            montant: position.montantDispo ?? 0,
            pourcentage: position.percentDispo,
            abondement: position.mtAbondementNet,
          },
        ]
      : position.positionsSalarieFondsDto.map(fund => ({
          libelleFonds: fund.libelleFonds,
          montant: fund.montantSupport ?? 0,
          pourcentage: fund.percentSupport,
          abondement: fund.mtAbondementNet,
        })),
  );
}

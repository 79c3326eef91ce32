import type { PositionDispositif } from '@zuv/models';
import { sumAmounts, toFixedNumber } from '@zuv/utils';

/** For a year, in euros and in percent of the diversifiable amount; not rounded. */
export interface FraisGestion {
  fraisAdministratifs: number;
  pourcentAdministratif: number;
  /** Null, like its rate, where the back end tells no fee of the funds. */
  fraisSupport: number | null;
  pourcentFraisSupport: number | null;
}

/**
 * @param mtFactureTTC the company's capping fee, of which the diversifiable amount bears its share
 * @param plans those of that company: retirement contracts bear none of it
 * @param pourcentFraisSupport of the target's funds
 */
export function fraisGestion(
  mtBrutWexil: number,
  mtFactureTTC: number,
  plans: readonly Pick<PositionDispositif, 'codeRegroupement' | 'mtBrut'>[],
  pourcentFraisSupport: number | null,
): FraisGestion {
  const totalAvoirsHors83 = sumAmounts(
    plans.filter(plan => plan.codeRegroupement !== 'RC').map(plan => plan.mtBrut),
  );
  const fraisAdministratifs = (totalAvoirsHors83 && (mtFactureTTC * mtBrutWexil) / totalAvoirsHors83) || 0;
  return {
    fraisAdministratifs,
    pourcentAdministratif: mtBrutWexil && (fraisAdministratifs * 100) / mtBrutWexil,
    fraisSupport: pourcentFraisSupport === null ? null : (pourcentFraisSupport * mtBrutWexil) / 100,
    pourcentFraisSupport,
  };
}

interface FeeRow {
  label: string;
  euros: number | null;
  percent: number | null;
  isTotal?: boolean;
}

/** The total is the sum of the lines as they are shown; there is none while one isn't known. */
export function feeRows(frais: FraisGestion): FeeRow[] {
  const rows: FeeRow[] = [
    {
      label: 'wexil#frais.administratifs',
      euros: frais.fraisAdministratifs,
      percent: frais.pourcentAdministratif,
    },
    { label: 'wexil#frais.supports', euros: frais.fraisSupport, percent: frais.pourcentFraisSupport },
  ];
  const sum = (figure: 'euros' | 'percent') => sumAmounts(rows.map(row => toFixedNumber(row[figure])));
  return frais.fraisSupport === null
    ? rows
    : [...rows, { label: 'wexil#frais.total', euros: sum('euros'), percent: sum('percent'), isTotal: true }];
}

import type { PositionDispositif } from '@zuv/models';
import { sumAmounts } from '@zuv/utils';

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

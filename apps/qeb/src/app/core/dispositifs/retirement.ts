import type { PositionDispositif } from '@zuv/models';
import { frenchDay } from '@zuv/utils';

/** The maturity that stands for retirement, whenever that may be. */
export const RETRAITE = '2100-01-01';

/** Something in the plan is blocked until retirement. */
export const waitsForRetirement = ({ positionsSalarieFondsDto: fonds }: PositionDispositif) =>
  fonds.some(({ positionSalarieFondsEchDto }) =>
    positionSalarieFondsEchDto?.some(
      ({ dtEcheance, mtBrut }) => mtBrut > 0 && frenchDay(dtEcheance) === RETRAITE,
    ),
  );

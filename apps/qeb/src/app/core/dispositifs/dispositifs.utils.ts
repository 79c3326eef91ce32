import type { PositionDispositif } from '@zuv/models';

type Authorisation = Pick<
  PositionDispositif,
  'flagDispositifVVautoriseC' | 'flagDispositifSousAutorise' | 'flagDispositifActif'
>;

/** The saver may pay into this sub-plan. */
export function filtreDispositifVVAutorise(dispositif: Authorisation): boolean {
  const { flagDispositifVVautoriseC, flagDispositifSousAutorise, flagDispositifActif } = dispositif;
  return flagDispositifVVautoriseC && flagDispositifSousAutorise && flagDispositifActif;
}

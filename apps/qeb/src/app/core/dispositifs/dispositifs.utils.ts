import type { PositionDispositif, PositionFonds } from '@zuv/models';

type Authorisation = Pick<
  PositionDispositif,
  'flagDispositifVVautoriseC' | 'flagDispositifSousAutorise' | 'flagDispositifActif'
>;

/** The saver may pay into this sub-plan. */
export function filtreDispositifVVAutorise(dispositif: Authorisation): boolean {
  const { flagDispositifVVautoriseC, flagDispositifSousAutorise, flagDispositifActif } = dispositif;
  return flagDispositifVVautoriseC && flagDispositifSousAutorise && flagDispositifActif;
}

/** Leaves out what the saver neither holds nor may begin to fill. */
export function removeDispositifNonAutoriseesEtSsAvoirs(
  dispositifs: readonly PositionDispositif[],
): PositionDispositif[] {
  return dispositifs.filter(dispositif => dispositif.mtBrut > 0 || filtreDispositifVVAutorise(dispositif));
}

/** The saver has a single contract and no other plan, and it is one of article 83. No saver sees an "ART39". */
export function isMono83(dispositifs: readonly PositionDispositif[]): boolean {
  const seen = removeDispositifNonAutoriseesEtSsAvoirs(dispositifs).filter(
    ({ typeDispositif }) => typeDispositif !== 'ART39',
  );
  const contracts = new Set(seen.map(({ codeDispositifMetier }) => codeDispositifMetier));
  return contracts.size === 1 && seen.every(({ dispositifArt83 }) => dispositifArt83);
}

/** A fund without any performance may come without the list of them. */
export function withPerformances(fond: PositionFonds): PositionFonds {
  return fond.performanceDtoList ? fond : { ...fond, performanceDtoList: [] };
}

export function withPerformancesOfFonds(dispositif: PositionDispositif): PositionDispositif {
  return {
    ...dispositif,
    positionsSalarieFondsDto: dispositif.positionsSalarieFondsDto.map(withPerformances),
  };
}

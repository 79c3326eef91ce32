import type { PositionDispositif } from '@zuv/models';
import { sumAmounts } from '@zuv/utils';
import type { CarteDispositif } from './cartes';

/** The parts of a plan that have a page of their own: free first, then managed, then under one management as a whole. */
export function heldParts(carte: CarteDispositif): PositionDispositif[] {
  // A contract is looked at by compartment.
  if (carte.typeDispositif === 'ART 83') return [];
  const held = carte.listeDispositifsDto.filter(({ mtBrut }) => mtBrut !== 0);
  return ['LIBRE', 'PILOTE', 'INTEGRAL'].flatMap(mode =>
    held.filter(({ modeGestionDispositif }) => modeGestionDispositif === mode),
  );
}

/** What the plan has gained or lost; unknown when none of its funds tells. */
export function mtPmvGlobale({ listeDispositifsDto }: CarteDispositif): number | undefined {
  const gains = listeDispositifsDto
    .flatMap(({ positionsSalarieFondsDto }) => positionsSalarieFondsDto)
    .flatMap(({ mtPMV }) => mtPMV ?? []);
  return gains.length ? sumAmounts(gains) : undefined;
}

/** The pages of a retirement contract show no gains once it has such a part. */
export function hidesContractGains({ dispositifArt83, typeDispositif }: PositionDispositif): boolean {
  return dispositifArt83 || typeDispositif === 'ART82';
}

/** Topic of the help about a plan. */
export function faqType({
  flagDeployePacte,
  codeRegroupement,
}: Pick<CarteDispositif, 'flagDeployePacte' | 'codeRegroupement'>): string {
  return `K9RW_D_${flagDeployePacte ? 'PACTE_' : ''}${codeRegroupement}`;
}

/** A page of the back end, and what its places are filled with. */
export interface PageInformation {
  name: string;
  data: Record<string, unknown>;
}

/** The page that explains this kind of plan; savings outside the plans have none, nor has a lock of unknown length. */
export function pageInformation({
  codeRegroupement,
  listeDispositifsDto,
}: CarteDispositif): PageInformation | undefined {
  switch (codeRegroupement) {
    case 'ES': {
      const dureeBlocage = listeDispositifsDto[0]?.dureeBlocage;
      return dureeBlocage ? { name: 'dispositif_es', data: { dureeBlocage } } : undefined;
    }
    case 'ER':
    case 'PER':
      return { name: 'dispositif_er', data: {} };
    case 'RC':
      return { name: 'dispotifi_rc', data: {} }; // the back end spells it this way
    default:
      return undefined;
  }
}

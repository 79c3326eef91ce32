import type { PositionDispositif, PositionFonds } from '@zuv/models';
import { getArrondis } from '@zuv/utils';
import { splitFonds } from '../utils/fonds/split-fonds';
import type { OrigineFond } from './active-fond.action';

/** A fund of a plan: what all its sub-plans hold of it, or else one that is open to payments. */
export function findFond(parts: readonly PositionDispositif[], idFonds: string): PositionFonds | undefined {
  const { fondsActifs, fondsAutorisees } = splitFonds(parts.flatMap(part => part.positionsSalarieFondsDto));
  return [...fondsActifs, ...fondsAutorisees].find(fond => fond.idFonds === idFonds);
}

const ORIGINES: Partial<Record<string, keyof OrigineFond>> = {
  ES: 'empl',
  VVDF: 'vvdf',
  VVNDF: 'vvndf',
  CO: 'retr',
};

/** What a plan holds of a fund, by the source of the money. */
export function originesFond(parts: readonly PositionDispositif[], idFonds: string): OrigineFond {
  const origines: OrigineFond = {};
  for (const { naturePoche, positionsSalarieFondsDto } of parts) {
    const origine = ORIGINES[naturePoche];
    const fond = positionsSalarieFondsDto.find(fond => fond.idFonds === idFonds && fond.mtBrut);
    if (!origine || !fond) continue;
    const { mtBrut, nbParts } = origines[origine] ?? { mtBrut: 0, nbParts: 0 };
    origines[origine] = {
      mtBrut: getArrondis(mtBrut + fond.mtBrut, 2),
      nbParts: getArrondis(nbParts + (fond.nbParts ?? 0), 4),
    };
  }
  return origines;
}

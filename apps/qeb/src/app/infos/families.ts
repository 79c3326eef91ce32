import { type Individu, Tcc } from '@zuv/models';

/** Ends the name of a content: employee savings, or retirement contracts. */
export type FamilySuffix = '' | '-jyx';

/** Which plans the reader holds: employee savings ("zuv"), retirement contracts ("jyx"), or both. */
export interface Families {
  isZuv: boolean;
  isJyx: boolean;
  isZuvAndJyx: boolean;
  /** The family that a page opens with. */
  first: FamilySuffix;
}

/** For a visitor, the edition decides. */
export function familiesOf(
  individu: Pick<Individu, 'estIndividuZUV' | 'estIndividuPER'> | undefined,
  tcc: string | undefined,
): Families {
  const [isZuv, isJyx] = individu ? [!!individu.estIndividuZUV, !!individu.estIndividuPER] : [true, false];
  const contractsFirst = individu ? isJyx && !isZuv : tcc === Tcc.JYX || tcc === Tcc.MELVOR;
  return { isZuv, isJyx, isZuvAndJyx: isZuv && isJyx, first: contractsFirst ? '-jyx' : '' };
}

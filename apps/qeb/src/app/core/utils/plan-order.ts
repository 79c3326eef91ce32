import { type PositionFonds, YesNoEnum } from '@zuv/models';

type Order<T> = [key: keyof T, direction: 1 | -1];

/** Compares as texts, so that 10 comes before 2; what is missing comes after every digit and capital. */
function byTexts<T>(orders: Order<T>[]): (a: T, b: T) => number {
  return (a, b) => {
    for (const [key, direction] of orders) {
      const [textA, textB] = [String(a[key] || 'z'), String(b[key] || 'z')];
      if (textA !== textB) return textA < textB ? -direction : direction;
    }
    return 0;
  };
}

interface OrderedPlan {
  ordreAffichageCodeDisp?: string | number | null;
  ordreAffichageDispositif?: string | number | null;
}

/** Puts the plans of a payment into display order. Sorts the list that it is given. */
export function ordreDispositifs<T extends OrderedPlan>(dispositifs: T[], typeVersement: string): T[] {
  const family = typeVersement === 'abondement' ? 1 : -1;
  return dispositifs.sort(
    byTexts<OrderedPlan>([
      ['ordreAffichageCodeDisp', family],
      ['ordreAffichageDispositif', 1],
    ]),
  );
}

type OrderedFund = Partial<Pick<PositionFonds, 'ordreAffichage' | 'SRRI' | 'libelleFonds'>>;

/** Puts the funds of a plan into display order, by risk unless the plan imposes its own. Sorts the plan's list. */
export function getFondsSort<T extends OrderedFund>(dispositif: {
  flagForcageOrdreFond?: string | null;
  positionsSalarieFondsDto: T[];
}): T[] {
  const risk: Order<OrderedFund>[] = [
    ['SRRI', 1],
    ['libelleFonds', 1],
  ];
  const forced = dispositif.flagForcageOrdreFond === YesNoEnum.YES;
  return dispositif.positionsSalarieFondsDto.sort(
    byTexts<OrderedFund>(forced ? [['ordreAffichage', 1], ...risk] : risk),
  );
}

/** Rank of a plan family on the screen: "PER" and unknown ones come first. */
export function familyRank(codeRegroupement: string): number {
  return ['ES', 'ER', 'RC', 'HES'].indexOf(codeRegroupement);
}

/** Order of the plan cards. */
export function sortByCodeRegroupement(): (a: OrderedCard, b: OrderedCard) => number {
  return (a, b) =>
    familyRank(a.codeRegroupement) - familyRank(b.codeRegroupement) || a.ordreAffichage - b.ordreAffichage;
}

interface OrderedCard {
  codeRegroupement: string;
  ordreAffichage: number;
}

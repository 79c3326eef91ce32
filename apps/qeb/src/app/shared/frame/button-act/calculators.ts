import { Tcc } from '@zuv/models';

const WITHOUT_CALCULATORS: unknown[] = [Tcc.FYQ, Tcc.WUZ, Tcc.MELVOR];

export const hasCalculators = (tcc: string | undefined) => !WITHOUT_CALCULATORS.includes(tcc);

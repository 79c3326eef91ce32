import type { DispositifEligible } from '@zuv/models';
import type { DatesVl } from '../core/arbitrage/arbitrage.model';

/** The sub-plans of one plan and pocket, which are offered together. */
export type PlanSource = [DispositifEligible, ...DispositifEligible[]];

/** By fund. */
export type DatesFonds = Readonly<Record<string, (DatesVl & { isNonQuotidien: boolean }) | undefined>>;

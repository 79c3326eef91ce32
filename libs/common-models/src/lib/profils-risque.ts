/**
 * What the risk questionnaire gives, the safest first. Analytics knows them from the first page on, which needs nothing
 * else of the questionnaire: so they have a file of their own.
 */
export const PROFILS_RISQUE: readonly string[] = [
  'WEXIL-PRUDENT-1',
  'WEXIL-PRUDENT-2',
  'WEXIL-EQUILIBRE',
  'WEXIL-DYNAMIQUE-1',
  'WEXIL-DYNAMIQUE-2',
];

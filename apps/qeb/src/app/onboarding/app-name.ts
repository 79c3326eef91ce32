/* eslint-disable @typescript-eslint/no-duplicate-enum-values -- several editions share one application */

/** The phone application of each edition. */
export enum AppName {
  xiq = 'Brimora',
  fyq = 'Brimora',
  oqb = 'Brimora',
  jyx = 'Brimora',
  hux = 'TIRVANE',
  wuz = 'La Banque Sorelle Épargne Salariale',
  melvor = 'Melvor Épargne Salariale',
  tansoly = 'Tansoly',
}

/** Empty for an edition that has none. */
export function getMobileAppName(tcc: string): string {
  return AppName[tcc as keyof typeof AppName] ?? '';
}

/** The edition whose texts and pictures speak of the application. */
export function appEdition(tcc = ''): string {
  return ['fyq', 'oqb', 'jyx', 'vyd'].includes(tcc) ? 'xiq' : tcc;
}

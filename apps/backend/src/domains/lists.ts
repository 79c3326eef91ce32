import { PATHS, PROFILS_RISQUE, TypeListe, type ValeurListe } from '@zuv/models';
import { found } from '../http/refusal';
import type { Routes } from '../http/routes';

type Value = [nom: string, low: string, high: string, valeur?: string];

/** How often an annuity is paid, in the back office's order. */
export const ANNUITY_PERIODS: readonly Value[] = [
  ['A', '', '', 'Annuelle'],
  ['M', '', '', 'Mensuelle'],
  ['S', '', '', 'Semestrielle'],
  ['T', '', '', 'Trimestrielle'],
];

const RISK_LABELS = ['Très prudent', 'Prudent', 'Équilibre', 'Dynamique', 'Très dynamique'];

/** Lists of values that screens offer, by the name of their type. */
const LISTS: Record<string, readonly Value[]> = {
  // Operation types: name of the label, code to filter with, business line.
  [TypeListe.LIBELLE_OPERATION]: [
    ['SOUS', 'SOUS', 'ZUV'],
    ['ARB', 'ARB', 'ZUV'],
    ['RACH', 'RACH', 'ZUV'],
    ['ECHLEG', 'ECHLEG', 'ZUV'],
    ['TRSF', 'TRSF', 'ZUV'],
    ['DISTRIBUTION', 'DISTRIBUTION', 'ZUV'],
    ['OST', 'OST', 'ZUV'],
    ['VERSEMENT', 'SOUS', 'ASSU'],
    ['ARB', 'ARB', 'ASSU'],
    ['RACHAT', 'RACH', 'ASSU'],
  ],
  PERIODICITE_RENTE: ANNUITY_PERIODS,
  // Risk profiles: code, label, service.
  [TypeListe.PROFIL_RISQUE]: PROFILS_RISQUE.map((profile, rank) => [
    profile,
    RISK_LABELS[rank] ?? '',
    'WEXIL',
  ]),
  // Projects: code, shortest and longest horizon in years.
  [TypeListe.PROJET_WEXIL]: [
    ['ES_RES_PRC', '2', '15'],
    ['ES_MAR_PAC', '1', '5'],
    ['ES_RES_ARG', '1', '10'],
    ['ES_RET', '5', '40'],
    ['ER_RET', '5', '40'],
    ['ER_RES_PRC', '2', '15'],
  ],
};

/** The longest horizon of a project, in years; undefined for a project that doesn't exist. */
export function longestHorizon(project: string): number | undefined {
  const entry = LISTS[TypeListe.PROJET_WEXIL]?.find(([code]) => code === project);
  return entry && Number(entry[2]);
}

export function lists(routes: Routes): void {
  routes.get(PATHS.listeValeurs, ({ params, query }) => {
    const values = found(Object.hasOwn(LISTS, params.type) ? LISTS[params.type] : null);
    return {
      data: {
        listeValeursDto: values
          .slice(0, query.number('limit') ?? values.length)
          .map(([nom, low, high, valeur = nom], index): ValeurListe => ({
            nom,
            valeur,
            low,
            high,
            orderBy: index + 1,
          })),
      },
    };
  });
}

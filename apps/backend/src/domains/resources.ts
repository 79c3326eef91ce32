/*
 * Serves logos, pictures and PDF documents, which are made by functions when they are asked for. A
 * resource path either lies under fonds, where a sheet is built from the figures of a fund for the
 * day of the call, or must be a key of FILES. Whatever is in neither place ends in found.
 */
import { PATHS } from '@zuv/models';
import type { Day } from '@zuv/utils/days';
import { ARTICLES } from '../files/articles';
import { pdf } from '../files/pdf';
import { companyLogo, editionLogo, loanBanner, treeRings } from '../files/pictures';
import { found } from '../http/refusal';
import type { Content, Routes } from '../http/routes';
import { inWords } from '../savers/calendar';
import { FUND_IDS, fundSheet } from '../savers/funds';

/** Pictures and documents that everybody may see: logos, pictures of alerts, sheets of funds. */
export function resources(routes: Routes): void {
  routes.get(PATHS.logoDistributeur, ({ params }) => found(editionLogo(params.id)));
  routes.get(PATHS.logoEntreprise, ({ params }) => found(companyLogo(params.id)));
  routes.get(PATHS.resource, ({ params, today }) => {
    const [folder, file = ''] = params['*'].split('/');
    // Comes before the table because these sheets depend on the day and so have no entry there.
    if (folder === 'fonds') return fundDocument(file, today);
    // hasOwn keeps inherited names such as constructor from passing for files. The entry is called
    // only here, so a document is built when it is asked for.
    return found(Object.hasOwn(FILES, params['*']) ? FILES[params['*']]?.() : null);
  });
}

/**
 * Articles come first: the first element of each is its title, the others its lines. An entry
 * written out below would replace an article with the same path.
 */
const FILES: Record<string, () => Content> = {
  ...Object.fromEntries(
    Object.entries(ARTICLES).map(([name, [title, ...lines]]) => [`pdf/${name}.pdf`, () => pdf(title, lines)]),
  ),
  'pdf/releve.pdf': () =>
    pdf('Lire son relevé annuel', [
      'La première page donne le total de vos plans au 31 décembre.',
      'Les pages suivantes détaillent chaque plan : versements, abondement, retraits et frais.',
    ]),
  'alertes/epargne.svg': () => treeRings(5, '#0e81a0'),
  'alertes/retraite.svg': () => treeRings(8, '#87206a'),
  'offres/vrel.svg': loanBanner,
  'pdf/reglement.pdf': () =>
    pdf('Règlement du plan d’épargne groupe', [
      'Ce document présente les règles du plan : versements, abondement, durée de blocage',
      'et cas de déblocage anticipé.',
    ]),
};

function fundDocument(file: string, today: Day): Content {
  // The whole file name is compared with the known ids, so only a listed fund gets a sheet.
  const fund = fundSheet(found(FUND_IDS.find(id => file === `${id}.pdf`)), today, '');
  return pdf(fund.libelle, [
    `Niveau de risque : ${fund.SRRI}`,
    `Durée de placement conseillée : ${fund.horizonPlacement ?? 'non communiquée'}`,
    `Valeur de la part au ${inWords(fund.dtVl, { year: true })} : ${fund.vl.toLocaleString('fr-FR')} €`,
    ...fund.performanceDtoList.map(
      ({ codeDonnee, valeur }) => `${PERFORMANCES[codeDonnee]} : ${valeur.toLocaleString('fr-FR')} %`,
    ),
    '',
    'Les performances passées ne préjugent pas des performances futures.',
  ]);
}

/**
 * Keyed by codeDonnee. Each code that a sheet can list needs an entry here, or its line would
 * begin with "undefined".
 */
const PERFORMANCES: Record<string, string> = {
  BIP_PERF_1Y_N: 'Performance sur 1 an',
  PERF365_GLIS_5Y_N: 'Performance annuelle sur 5 ans',
  PERF_GLIS_5Y_NA_N: 'Performance cumulée sur 5 ans',
};

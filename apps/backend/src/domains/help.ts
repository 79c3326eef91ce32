/*
 * Serves practical sheets as PDFs and puts the knowledge base behind HTTP routes. The sheets are
 * held in SHEETS, while articles and topics come from the records. Routes that take a portal check
 * it first, so a wrong one is refused before any lookup.
 */
import { type ConfigurationAide, PATHS, type RessourceAide } from '@zuv/models';
import {
  articleOf,
  articlesOf,
  popularArticles,
  PORTAL,
  searchArticles,
  topicTree,
} from '../records/knowledge';
import { pageOf } from '../http/paging';
import { pdf } from '../files/pdf';
import { found, Refusal } from '../http/refusal';
import type { Routes } from '../http/routes';

/** Help sheets and the knowledge base. */
export function help(routes: Routes): void {
  // With ressource, whatever its value, the answer is the list of file names; without it, one
  // tutorial per sheet, verser.pdf being labelled verser.
  routes.get(PATHS.aideConfig, ({ query }): ConfigurationAide | RessourceAide =>
    query.optional('ressource')
      ? { video: null, fiches: Object.keys(SHEETS), dossiers: '' }
      : {
          flagMasquerVideo: true,
          flagMasquerFichePratique: false,
          flagMasquerDossier: true,
          tutoriels: Object.keys(SHEETS).map(fiches => ({
            labelCode: fiches.replace('.pdf', ''),
            video: null,
            fiches,
            dossier: null,
          })),
        },
  );
  routes.get(PATHS.aideContent, ({ params }) => {
    // hasOwn keeps names that objects inherit, such as toString, from counting as files; null
    // makes found refuse. The first line of a sheet becomes the title, the rest its body.
    const [title, ...lines] = found(Object.hasOwn(SHEETS, params.file) ? SHEETS[params.file] : null);
    return pdf(title ?? '', lines);
  });

  // Other languages have no portal yet.
  routes.get(PATHS.kbPortails, () => ({ 'fr-FR': [PORTAL] }));
  routes.get(PATHS.kbPopulaires, ({ params, query }) => {
    known(params.portail);
    return popularArticles(query.optional('topicType') ?? '');
  });
  routes.get(PATHS.kbRecherche, ({ params, query }) => {
    known(params.portail);
    // Without page and taille this gives the first page, of ten articles at most.
    return pageOf(
      searchArticles(query.text('texte')),
      query.number('page') ?? 1,
      query.number('taille') ?? 10,
    );
  });
  routes.get(PATHS.kbThemes, ({ params }) => {
    known(params.portail);
    return topicTree();
  });
  routes.get(PATHS.kbThemeArticles, ({ params }) => {
    known(params.portail);
    return articlesOf(params.id);
  });
  routes.get(PATHS.kbArticle, ({ params }) => {
    known(params.portail);
    return found(articleOf(params.id));
  });
}

/**
 * A wrong portal leaves by the exception, so callers need no test of their own.
 */
function known(portal: string): void {
  if (portal !== PORTAL) throw new Refusal(404);
}

/**
 * A key is both the listed file name and the name the content route accepts, so one new entry
 * serves both.
 */
const SHEETS: Record<string, string[]> = {
  'verser.pdf': [
    'Verser sur un plan',
    'Choisissez un plan, un montant, puis les fonds qui le reçoivent.',
    'L’abondement de votre entreprise s’ajoute au versement.',
  ],
  'retirer.pdf': [
    'Retirer une épargne disponible',
    'Choisissez les sommes disponibles, puis le compte bancaire qui les reçoit.',
    'Le virement part après la vente des parts, en quelques jours.',
  ],
};

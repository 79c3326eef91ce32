/*
 * Assembles the help routes: configuration and sheets are answered here, then knowledge and
 * videoService register theirs on the same routes object.
 */
import { type ConfigurationAide, PATHS, type RessourceAide } from '@zuv/models';
import { pdf } from '../../files/pdf';
import { found } from '../../http/refusal';
import type { Routes } from '../../http/routes';
import { siteOf } from '../../savers/portfolio';
import { knowledge } from './knowledge';
import { videoService } from './video-service';

/** Help sheets, videos and the knowledge base. */
export function help(routes: Routes): void {
  // The value bri gives an empty list of sheets, another non-empty ressource gives them all.
  // Without ressource the answer describes the whole help centre.
  routes.get(PATHS.aideConfig, (call): ConfigurationAide | RessourceAide =>
    call.query.optional('ressource')
      ? {
          video: null,
          fiches: call.query.text('ressource') === 'bri' ? [] : Object.keys(SHEETS),
          dossiers: '',
        }
      : helpCentre(siteOf(call)),
  );
  routes.get(PATHS.aideContent, ({ params }) => {
    // An inherited name such as constructor is not an own key, so it ends in found's refusal like
    // an unknown file.
    const [title, ...lines] = found(Object.hasOwn(SHEETS, params.file) ? SHEETS[params.file] : null);
    return pdf(title ?? '', lines);
  });
  knowledge(routes);
  videoService(routes);
}

function helpCentre(site: string): ConfigurationAide {
  // Spread first in each tutorial, so a kind it lacks is null rather than absent: retirer has a
  // sheet, but its video and dossier are null.
  const none = { video: null, fiches: null, dossier: null };
  return {
    flagMasquerVideo: false,
    flagMasquerFichePratique: false,
    flagMasquerDossier: false,
    tutoriels: [
      { ...none, labelCode: 'verser', fiches: 'verser.pdf', video: '6002' },
      { ...none, labelCode: 'retirer', fiches: 'retirer.pdf' },
      { ...none, labelCode: 'releve', dossier: `${site}/public/resource/pdf/releve.pdf` },
    ],
  };
}

/**
 * helpCentre names these files by hand, so a renamed key must be changed there too.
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

import { PANACHAGE_PROVIDER, type PanachageProviderImpl } from '../../core/panachage/panachage.provider';
import type { Step } from '../../shared/journey/journey.model';
import { journeyRoute } from '../../shared/journey/journey-route';
import { namesIn } from '../compartiment/routed-compartiment';

const tag = (name: string) => ({ name, chapter1: 'modifier_mes_placements', level2: 2 });
const CONTRACT = { customVars: { site: { 1: '[RC]' } } };

const isLoaded: Step<PanachageProviderImpl>['needs'] = (panachage, { params }) =>
  !!panachage.getCompartiment(...namesIn(params));

/** The switch of one compartment. */
export const ARBITRAGE_ROUTE = journeyRoute({
  path: ':id/arbitrage/:codeCompartiment',
  title: 'arbitrage#ui.page.arbitrage.accueil.modifier_placement',
  texts: ['panachage', 'arbitrage', 'versement', 'vuxo-core:vuxo', 'vuxo-core:operations'],
  facade: PANACHAGE_PROVIDER,
  clear: panachage => panachage.reset(),
  steps: [
    {
      path: '',
      name: 'panachage#ui.page.pagetitle.arbitrage.perimetre',
      tag: { ...tag('choix_placements_destination'), ...CONTRACT },
      done: ({ choixPerimetre }) => !!choixPerimetre,
      loadComponent: () => import('./arbitrage-perimetre.component').then(m => m.ArbitragePerimetreComponent),
    },
    {
      path: 'repartition',
      name: 'panachage#etapes.repartition',
      tag: { ...tag('repartition'), ...CONTRACT },
      needs: isLoaded,
      done: ({ repartitionCible }) => !!repartitionCible,
      loadComponent: () =>
        import('./arbitrage-repartition.component').then(m => m.ArbitrageRepartitionComponent),
    },
    {
      path: 'recap',
      name: 'arbitrage#ui.page.pagetitle.arbitrage.recap',
      tag: tag('recapitulatif'),
      needs: isLoaded,
      loadComponent: () => import('./arbitrage-recap.component').then(m => m.ArbitrageRecapComponent),
    },
    {
      path: 'synthese',
      confirmation: true,
      tag: tag('confirmation'),
      loadComponent: () => import('./arbitrage-synthese.component').then(m => m.ArbitrageSyntheseComponent),
    },
  ],
});

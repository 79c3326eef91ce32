import { inject, NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import type { TagPage } from '../core/atinternet/tag.model';
import { journeyRoute } from '../shared/journey/journey-route';
import type { Step } from '../shared/journey/journey.model';
import { getBlocage } from './accueil/accueil';
import { ArbitrageAccueilComponent } from './accueil/arbitrage-accueil.component';
import { ARBITRAGE_PROVIDER, type ArbitrageProviderImpl } from './arbitrage.provider';
import { ArbitragePerProvider } from './contrat/arbitrage-per.provider';

type SwitchStep = Step<ArbitrageProviderImpl>;

const tag = (name: string, more?: Partial<TagPage>) => ({
  name,
  chapter1: 'modifier_mes_placements',
  level2: 2,
  ...more,
});
const CONTRACT_TAG = { customVars: { site: { 1: '[RC]' } } };

const isContrat = ({ entries }: ArbitrageProviderImpl) =>
  entries().arbitrageAccueilForm?.choixParcours === 'JYX';
const isPlan = (arbitrage: ArbitrageProviderImpl) => !isContrat(arbitrage);
const gestion = ({ entries }: ArbitrageProviderImpl) => entries().gestionFinanciereChoisie;

const PLAN_STEPS: SwitchStep[] = [
  {
    path: 'choix-source',
    name: 'arbitrage#etapes.vente',
    when: isPlan,
    needs: ({ planSource }) => !!planSource || '/dashboard',
    done: ({ entries }) => !!entries().source,
    tag: tag('choix_placements_depart'),
    loadComponent: () =>
      import('./choix-source/arbitrage-choix-source.component').then(m => m.ArbitrageChoixSourceComponent),
  },
  {
    path: 'choix-dispositif',
    name: 'arbitrage#etapes.placement',
    when: isPlan,
    needs: ({ planSource }) => !!planSource,
    done: ({ entries }) => !!entries().repartition,
    tag: tag('choix_dispositifs_destination'),
    loadComponent: () =>
      import('./choix-dispositif/arbitrage-choix-dispositif.component').then(
        m => m.ArbitrageChoixDispositifComponent,
      ),
  },
  {
    path: 'choix-cible/:code',
    name: 'arbitrage#etapes.placement',
    when: isPlan,
    needs: ({ entries }, { params }) =>
      entries().repartition?.some(plan => plan.codeDispositifMetier === params['code']) || 'choix-dispositif',
    done: ({ ordre }) => !!ordre(),
    tag: tag('choix_placements_destination'),
    loadComponent: () =>
      import('./choix-cible/arbitrage-choix-cible.component').then(m => m.ArbitrageChoixCibleComponent),
  },
  {
    path: 'recapitulatif',
    name: 'arbitrage#ui.page.pagetitle.arbitrage.recap',
    when: isPlan,
    tag: tag('recapitulatif'),
    loadComponent: () => import('./recap/arbitrage-recap.component').then(m => m.ArbitrageRecapComponent),
  },
  {
    path: 'timeline',
    name: 'arbitrage#etapes.validation',
    when: isPlan,
    tag: tag('timeline'),
    loadComponent: () =>
      import('./timeline/arbitrage-timeline.component').then(m => m.ArbitrageTimelineComponent),
  },
  {
    path: 'synthese',
    confirmation: true,
    needs: () => '/dashboard',
    tag: tag('confirmation'),
    loadComponent: () =>
      import('./synthese/arbitrage-synthese.component').then(m => m.ArbitrageSyntheseComponent),
  },
];

const CONTRACT_STEPS: SwitchStep[] = [
  {
    path: 'jyx-mode-gestion',
    name: 'arbitrage#ui.page.pagetitle.arbitrage.gestion_financiere',
    when: isContrat,
    // The home stores a compartment as soon as it is picked, also one that it then refuses.
    needs: () => {
      const choix = inject(ArbitragePerProvider).choix;
      return !!choix && !getBlocage(choix.compartiment);
    },
    done: arbitrage => !!gestion(arbitrage),
    loadComponent: () => import('./contrat/jyx-mode-gestion.component').then(m => m.JyxModeGestionComponent),
  },
  {
    path: 'jyx-choix-source',
    name: 'arbitrage#ui.page.pagetitle.arbitrage.choix_desinvestissement',
    when: arbitrage => gestion(arbitrage)?.codeTypeArbitrage === 'ARB',
    done: ({ entries }) => !!entries().stocksPerForm,
    tag: tag('choix_placements_depart', CONTRACT_TAG),
    loadComponent: () => import('./contrat/jyx-choix-source.component').then(m => m.JyxChoixSourceComponent),
  },
  {
    path: 'jyx-choix-cible',
    name: 'arbitrage#etapes.placement',
    when: arbitrage => isContrat(arbitrage) && gestion(arbitrage)?.codeInvestissement !== 'DR',
    done: ({ entries }) => !!entries().supportsEligiblesPerForm,
    tag: tag('choix_placements_destination', CONTRACT_TAG),
    loadComponent: () => import('./contrat/jyx-choix-cible.component').then(m => m.JyxChoixCibleComponent),
  },
  {
    path: 'jyx-recap',
    name: 'arbitrage#ui.page.pagetitle.arbitrage.recap',
    when: isContrat,
    tag: tag('recapitulatif'),
    loadComponent: () => import('./contrat/jyx-recap.component').then(m => m.JyxRecapComponent),
  },
  {
    path: 'jyx-synthese',
    confirmation: true,
    needs: () => '/dashboard',
    tag: tag('confirmation'),
    loadComponent: () => import('./contrat/jyx-synthese.component').then(m => m.JyxSyntheseComponent),
  },
];

@NgModule({
  imports: [
    RouterModule.forChild([
      journeyRoute({
        title: 'arbitrage#ui.page.arbitrage.accueil.modifier_placement',
        texts: ['arbitrage', 'dispositif', 'vuxo-core:vuxo', 'vuxo-core:m_alertes'],
        facade: ARBITRAGE_PROVIDER,
        clear: arbitrage => arbitrage.clear(),
        steps: [
          {
            path: '',
            name: 'arbitrage#etapes.plan',
            tag: tag('choix_dispositifs_depart'),
            component: ArbitrageAccueilComponent,
          },
          ...PLAN_STEPS,
          ...CONTRACT_STEPS,
        ],
      }),
    ]),
  ],
})
export class ArbitrageRoutingModule {}

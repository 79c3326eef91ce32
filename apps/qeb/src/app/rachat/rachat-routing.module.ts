import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { journeyRoute } from '../shared/journey/journey-route';
import type { Step } from '../shared/journey/journey.model';
import { RachatAccueilComponent } from './accueil/rachat-accueil.component';
import { RACHAT_PROVIDER } from './rachat.provider';
import type { RachatProviderImpl } from './rachat-provider.impl';
import { EpargneGlobalResolver, SaisieDetailResolver, SaisieResolver } from './rachat.resolvers';

type Steps = Step<RachatProviderImpl>[];

const tag = (name: string) => (rachat: RachatProviderImpl) => ({
  name,
  chapter1: 'retrait',
  chapter2: rachat.nomMotifForTag(),
  level2: 2,
});

const PROGRAMME: Steps = [
  {
    path: 'frequence',
    name: 'rachat#steps.frequence',
    when: rachat => rachat.hasChoixFrequence(),
    done: rachat => !!rachat.frequenceForm(),
    loadComponent: () =>
      import('./programme/rachat-frequence.component').then(m => m.RachatFrequenceComponent),
  },
  {
    path: 'souhait-epargne',
    name: 'rachat#steps.epargne',
    when: rachat => rachat.isProgramme(),
    done: rachat => !!rachat.souhaitEpargneForm(),
    loadComponent: () =>
      import('./programme/rachat-souhait-epargne.component').then(m => m.RachatSouhaitEpargneComponent),
  },
  {
    path: 'montant-periode',
    name: 'rachat#steps.montant',
    when: rachat => rachat.isProgramme(),
    done: rachat => !!rachat.montantPeriodeForm(),
    loadComponent: () =>
      import('./programme/rachat-critere-montant-periode.component').then(
        m => m.RachatCritereMontantPeriodeComponent,
      ),
  },
  {
    path: 'montant-percu',
    name: 'rachat#steps.montant',
    when: rachat => rachat.isProgramme(),
    done: rachat => !!rachat.montantPercuForm(),
    loadComponent: () =>
      import('./programme/rachat-montant-percu.component').then(m => m.RachatMontantPercuComponent),
  },
];

const DEBLOCAGE: Steps = [
  {
    path: 'avoirs-eligibles',
    name: 'rachat#steps.epargne',
    tag: tag('montant_eligibles'),
    when: rachat => rachat.isDeblocage(),
    done: rachat => rachat.positions().length > 0,
    loadComponent: () =>
      import('./avoirs-eligibles/rachat-avoirs-eligibles.component').then(
        m => m.RachatAvoirsEligiblesComponent,
      ),
  },
  {
    path: 'documents-requis',
    name: 'rachat#steps.justificatifs',
    tag: tag('documents_justificatifs'),
    when: rachat => rachat.isDeblocage(),
    loadComponent: () =>
      import('./documents/rachat-document-requis.component').then(m => m.RachatDocumentRequisComponent),
  },
];

const CONTRAT: Steps = [
  {
    path: 'article83/documents-requis',
    name: 'rachat#steps.demande',
    when: rachat => rachat.isContrat(),
    loadComponent: () =>
      import('./article83/documents-requis.component').then(m => m.DocumentsRequisComponent),
  },
  {
    path: 'article83/pieces',
    name: 'rachat#steps.justificatifs',
    when: rachat => rachat.isContrat(),
    loadComponent: () =>
      import('./article83/pieces-justificatives.component').then(m => m.PiecesJustificativesComponent),
  },
];

const MONTANTS: Steps = [
  {
    path: 'choix-remboursement',
    name: 'rachat#steps.montant',
    tag: tag('choix_montant'),
    when: rachat => rachat.isPonctuel(),
    done: rachat => !!rachat.choixRemboursement(),
    resolve: { epargneGlobal: EpargneGlobalResolver },
    loadComponent: () =>
      import('./saisie/rachat-choix-remboursement.component').then(m => m.RachatChoixRemboursementComponent),
  },
  // It stands before the list of plans, since it gives that step its answer.
  {
    path: 'saisie-detail',
    name: 'rachat#steps.montant',
    detour: true,
    when: rachat => rachat.isPonctuel(),
    needs: (rachat, { queryParamMap }) =>
      rachat.positionsOf(queryParamMap.get('code')).length > 0 || 'saisie',
    resolve: { dispositifs: SaisieDetailResolver },
    loadComponent: () =>
      import('./saisie/rachat-saisie-detail.component').then(m => m.RachatSaisieDetailComponent),
  },
  {
    path: 'saisie',
    name: 'rachat#steps.montant',
    tag: tag('choix_montant_manuel_dispositifs'),
    when: rachat => rachat.isPonctuel(),
    done: rachat => rachat.instructions().length > 0,
    resolve: { dispositifs: SaisieResolver },
    loadComponent: () => import('./saisie/rachat-saisie.component').then(m => m.RachatSaisieComponent),
  },
];

const VALIDATION: Steps = [
  {
    path: 'coordonnees',
    name: 'rachat#steps.compte',
    tag: tag('coordonnees'),
    when: rachat => !rachat.isContrat() && !rachat.isFullEntPay(),
    done: rachat => rachat.isReglementValidated(),
    loadComponent: () =>
      import('./coordonnees/rachat-coordonnees.component').then(m => m.RachatCoordonneesComponent),
  },
  {
    path: 'recap',
    name: 'rachat#steps.verification',
    tag: tag('recapitulatif'),
    when: rachat => !rachat.isContrat(),
    done: rachat => !!rachat.simulationResponse() && !rachat.isAbovePlafond(),
    loadComponent: () => import('./recap/rachat-recap.component').then(m => m.RachatRecapComponent),
  },
  {
    path: 'timeline',
    name: 'rachat#steps.verification',
    when: rachat => rachat.isPonctuel(),
    loadComponent: () => import('./timeline/rachat-timeline.component').then(m => m.RachatTimelineComponent),
  },
  {
    path: 'synthese',
    confirmation: true,
    tag: tag('confirmation'),
    loadComponent: () => import('./synthese/rachat-synthese.component').then(m => m.RachatSyntheseComponent),
  },
  {
    path: 'article83/demande-enregistree',
    confirmation: true,
    loadComponent: () =>
      import('./article83/demande-enregistree.component').then(m => m.DemandeEnregistreeComponent),
  },
];

const journey = journeyRoute<RachatProviderImpl>({
  title: 'rachat#ui.page.rachats.titre',
  texts: ['rachat', 'vuxo-core:base-juridique', 'vuxo-core:m_alertes', 'vuxo-core:operations'],
  facade: RACHAT_PROVIDER,
  clear: rachat => rachat.reset(),
  steps: [
    {
      path: '',
      done: rachat => !!rachat.typeParcours(),
      tag: { name: 'accueil_retrait', chapter1: 'retrait', level2: 2 },
      component: RachatAccueilComponent,
    },
    ...PROGRAMME,
    ...DEBLOCAGE,
    ...CONTRAT,
    ...MONTANTS,
    ...VALIDATION,
  ],
});

@NgModule({ imports: [RouterModule.forChild([journey])] })
export class RachatRoutingModule {}

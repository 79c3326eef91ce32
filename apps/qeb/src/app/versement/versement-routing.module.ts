import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { isComplete } from '../core/versement-rachat/dispositif-choisi';
import { VERSEMENT_PROVIDER, type VersementProviderImpl } from '../core/versement-rachat/versement.provider';
import type { Step } from '../shared/journey/journey.model';
import { journeyRoute } from '../shared/journey/journey-route';
import { resumeAfterCard, RETOUR_CB } from './card-return';
import { pageTag } from './tags';
import { VersementComponent } from './versement.component';

const OBJECTIF = 'versement#etapes.objectif';
const MONTANTS = 'versement#etapes.montants';
const PAIEMENT = 'versement#etapes.paiement';

const documents = {
  tag: pageTag('documents_justificatifs'),
  loadComponent: () =>
    import('./documents-requis/documents-requis.component').then(m => m.DocumentsRequisComponent),
};

const split: Omit<Step<VersementProviderImpl>, 'path'> = {
  name: 'versement#etapes.placement',
  needs: (versement, { params }) => !!versement.getDispositifById(params['idDisp'] as string),
  loadComponent: () =>
    import('./versement-support/versement-support.component').then(m => m.VersementSupportComponent),
};

const steps: Step<VersementProviderImpl>[] = [
  {
    path: '',
    name: OBJECTIF,
    tag: pageTag('type_versement'),
    done: versement => !!versement.choixOperation,
    component: VersementComponent,
  },
  {
    path: 'versement-er',
    name: OBJECTIF,
    when: versement =>
      versement.choixOperation === 'versement-er' && versement.hasDispositifsChoix().reduireImpot.length > 0,
    loadComponent: () => import('./versement-er/versement-er.component').then(m => m.VersementErComponent),
  },
  {
    path: 'donnees-fiscales',
    name: OBJECTIF,
    detour: true,
    loadComponent: () =>
      import('./donnees-fiscales/versement-donnees-fiscales.component').then(
        m => m.VersementDonneesFiscalesComponent,
      ),
  },
  {
    path: 'calculette',
    name: OBJECTIF,
    detour: true,
    loadComponent: () => import('./calculette/calculette.component').then(m => m.CalculetteComponent),
  },
  {
    path: 'frequence-versement',
    name: OBJECTIF,
    when: versement => versement.choixOperation !== 'abondement',
    tag: versement => pageTag('choix_reglement', versement.choixOperation),
    done: versement => !!versement.frequenceVersement,
    loadComponent: () =>
      import('./frequence-versement/frequence-versement.component').then(m => m.FrequenceVersementComponent),
  },
  {
    path: 'versement-dispositif',
    name: MONTANTS,
    tag: pageTag('saisie_montants'),
    done: versement => versement.dispositifsChoisis.length > 0,
    loadComponent: () =>
      import('./versement-dispositif/versement-dispositif.component').then(
        m => m.VersementDispositifComponent,
      ),
  },
  {
    ...documents,
    path: 'pieces-justifs/:idDisp',
    name: MONTANTS,
    when: versement => !!versement.motifOrigineFonds,
    done: versement => versement.isUploadValidated(versement.motifOrigineFonds),
  },
  {
    ...documents,
    path: 'pieces-assureur',
    name: MONTANTS,
    when: versement => !!versement.adresseCompartiment && !!versement.motifLcbft,
  },
  { ...split, path: 'versement-support/:idDisp/:codeCompartiment', detour: true },
  {
    ...split,
    path: 'versement-support/:idDisp',
    done: versement => versement.dispositifsChoisis.every(isComplete),
  },
  {
    path: 'mode-reglement',
    name: PAIEMENT,
    tag: versement =>
      pageTag('choix_reglement', versement.flagArt83 ? 'versement-er' : versement.choixOperation),
    // Behind the embedded form, the browser's Back leads here while the payment is still being confirmed.
    needs: versement => versement.confirmationCb(RETOUR_CB) ?? true,
    done: versement => !!versement.modeReglementVersement,
    loadComponent: () =>
      import('./mode-reglement/versement-mode-reglement.component').then(
        m => m.VersementModeReglementComponent,
      ),
  },
  {
    ...documents,
    path: 'pieces-justifs',
    name: PAIEMENT,
    when: versement => !!versement.motifLcbft,
    done: versement => versement.isUploadValidated(versement.motifLcbft),
  },
  {
    path: 'versement-recap',
    name: 'versement#etapes.verification',
    tag: pageTag('recapitulatif'),
    loadComponent: () =>
      import('./versement-recap/versement-recap.component').then(m => m.VersementRecapComponent),
  },
  {
    path: 'paiement-cb',
    detour: true,
    needs: versement => versement.confirmationCb(RETOUR_CB) ?? !!versement.paiementCb?.formToken,
    loadComponent: () => import('./cb-vantrel/cb-vantrel.component').then(m => m.CbVantrelComponent),
  },
  {
    path: 'versement-synthese',
    confirmation: true,
    // The card provider's return brings a reference, and no record.
    needs: (_versement, { queryParamMap }) => queryParamMap.has('reference'),
    loadComponent: () =>
      import('./versement-synthese/versement-synthese.component').then(m => m.VersementSyntheseComponent),
  },
];

const routes: Routes = [
  {
    path: 'abondement/:codedispositifMetier',
    data: { title: 'ui.component.nav_header.abondement', tag: pageTag('optimisation_abondement') },
    loadComponent: () =>
      import('./mon-abondement/mon-abondement.component').then(m => m.MonAbondementComponent),
  },
  // The savings goal has nothing to explain.
  { path: 'versement-es', redirectTo: 'frequence-versement' },
  {
    path: '',
    canActivate: [resumeAfterCard],
    children: [
      journeyRoute({
        title: 'versement#titre',
        texts: ['versement', 'dispositif', 'vuxo-core:vuxo', 'vuxo-core:operations', 'vuxo-core:m_alertes'],
        facade: VERSEMENT_PROVIDER,
        clear: versement => versement.reset(),
        also: /^\/panachage\/[^/]+\/versement\//,
        ends: /\/synthese$/,
        steps,
      }),
    ],
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class VersementRoutingModule {}

import { inject, NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { APP_PROVIDER } from '../core/app/app.provider';
import { EditionTexts } from '../shared/glossim/edition-texts';
import { ProfilComponent } from './menu/profil.component';

const page = (section: string, name?: string) => ({
  title: `profil#ui.page.profil.main_page.${section}`,
  tag: name && { name, chapter1: 'consulter', level2: 3 },
});

const enter = () => {
  inject(APP_PROVIDER).refreshIndividu();
  return inject(EditionTexts).load('profil', 'shared', 'vuxo-core:vuxo');
};

const routes: Routes = [
  {
    path: '',
    canActivate: [enter],
    children: [
      { path: '', data: page('titre', 'mon_profil'), component: ProfilComponent },
      {
        path: 'etat-civil',
        data: page('etat_civil', 'mon_etat_civil'),
        loadComponent: () => import('./etat-civil/profil-etat-civil-page.component'),
      },
      {
        path: 'coordonnees',
        data: page('coordonnees', 'mes_coordonnees'),
        loadComponent: () => import('./coordonnees/profil-coordonnees-page.component'),
      },
      {
        path: 'donnees-fiscales',
        data: page('donnees_fiscales', 'mes_donnees_fiscales'),
        loadComponent: () => import('./donnees-fiscales/profil-donnees-fiscales-page.component'),
      },
      {
        path: 'comptes-bancaires',
        data: page('donnees_bancaires', 'mes_coordonnees_bancaires'),
        loadComponent: () => import('./iban/profil-iban-page.component'),
      },
      {
        path: 'entreprises',
        data: page('statut_pro', 'mon_statut_professionnel'),
        loadComponent: () => import('./entreprises/profil-entreprises-page.component'),
      },
      {
        path: 'operations',
        data: page('operations'),
        loadComponent: () => import('./operations/profil-operations-list.component'),
      },
      {
        path: 'operations/:idOp',
        data: page('operations'),
        loadComponent: () => import('./operations/profil-operations-detail.component'),
      },
      {
        path: 'clause-beneficiaire',
        data: page('clause_beneficiaire', 'clause_beneficiaire'),
        loadComponent: () => import('./contenus/clause-beneficiaire.component'),
      },
      {
        path: 'vision-agregee',
        data: page('vision_agregee'),
        loadComponent: () => import('./vision-agregee/profil-vision-agregee-page.component'),
      },
      {
        path: 'mot-de-passe',
        data: page('mot_de_passe', 'mon_mot_de_passe'),
        loadComponent: () => import('./password/profil-password-page.component'),
      },
      {
        path: 'appareils',
        data: page('appareils', 'mes_appareils'),
        loadComponent: () => import('./devices/profil-devices.component'),
      },
      {
        path: 'preferences-contact',
        data: page('pref_contact', 'mes_preferences_contact'),
        loadComponent: () => import('./contact/profil-contact-page.component'),
      },
      {
        path: 'consentements',
        data: page('consentements', 'mes_consentements'),
        loadComponent: () => import('./consentements/profil-consentements-page.component'),
      },
      {
        path: 'cookies',
        data: page('cookies', 'mes_cookies'),
        loadComponent: () => import('./consentements/profil-cookies-page.component'),
      },
      {
        path: 'donnees-collectees',
        data: page('donnees_collectees', 'donnees_collectees'),
        loadComponent: () => import('./contenus/profil-donnees-collectees.component'),
      },
      {
        path: 'documents-per',
        data: page('docs_per_entreprise', 'documents_per'),
        loadComponent: () => import('./documents/documents-per.component'),
      },
      {
        path: 'epargnant',
        loadChildren: () =>
          import('./profil-epargnant/profil-risque.module').then(m => m.ProfileRisqueModule),
      },
      {
        path: 'profil-placement',
        loadChildren: () => import('./profil-maj-profil-placement/profil-maj-profil-placement.routes'),
      },
      {
        path: 'guide-tarifaire',
        data: { title: 'profil#ui.page.profil.guide_tarifaire.title_guide_tarifaire' },
        loadComponent: () => import('./documents/guide-tarifaire.component'),
      },
    ],
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class ProfilRoutingModule {}

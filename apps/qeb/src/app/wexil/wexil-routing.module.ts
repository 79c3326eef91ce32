import { inject, NgModule } from '@angular/core';
import { type CanActivateFn, RouterModule, type Routes } from '@angular/router';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { journeyRoute } from '../shared/journey/journey-route';
import type { Step } from '../shared/journey/journey.model';
import { ThemeDispositifPipe } from '../shared/pipes/theme.pipe';
import { questionnaireRoute } from '../shared/questionnaire/questionnaire-route';
import { WexilAccueilComponent } from './accueil/wexil-accueil.component';
import { WexilConsultationResolver } from './consultation/wexil-consultation.resolver';
import { wexilTag } from './wexil-screen';
import { WEXIL_PROVIDER, type WexilProviderImpl } from './wexil.provider';

const TITLE = 'wexil#titre';
const TEXTS = ['wexil', 'profil-epargnant', 'vuxo-core:m_alertes'];

const tag = (name: string) => (wexil: WexilProviderImpl) =>
  wexilTag(name, wexil.getCarteChoisi()!.codeRegroupement, wexil.getProjetChoisi()?.nom);

const STEPS: readonly Step<WexilProviderImpl>[] = [
  { path: '', component: WexilAccueilComponent, done: wexil => !!wexil.getCarteChoisi() },
  {
    path: 'projet',
    name: 'wexil#projet',
    tag: wexil => wexilTag('choix_projet', wexil.getCarteChoisi()!.codeRegroupement),
    loadComponent: () => import('./projet/wexil-projet.component').then(m => m.WexilProjetComponent),
    done: wexil => !!wexil.getProjetChoisi(),
  },
  {
    path: 'echeance',
    name: 'wexil#echeance',
    tag: tag('echeance_projet'),
    loadComponent: () => import('./echeance/wexil-echeance.component').then(m => m.WexilEcheanceComponent),
    // The project of a subscription may be offered no more, and then has no bounds.
    needs: wexil => !!wexil.getProjetChoisi()?.high || 'projet',
    done: wexil => !!wexil.getDureeChoisi(),
  },
  {
    // Before the profile's step: it opens while no profile is chosen.
    path: 'profil/risque/synthese',
    detour: true,
    tag: tag('resultat_profil'),
    loadComponent: () => import('./profil/risque-synthese.component').then(m => m.RisqueSyntheseComponent),
  },
  {
    path: 'profil',
    name: 'wexil#profil',
    tag: tag('choix_profil'),
    loadComponent: () => import('./profil/wexil-profil.component').then(m => m.WexilProfilComponent),
    done: wexil => !!wexil.getProfilChoisi(),
  },
  {
    path: 'proposition',
    name: 'wexil#ui.page.wexil.repartition.proposition_titre',
    tag: tag('proposition'),
    loadComponent: () =>
      import('./proposition/wexil-proposition.component').then(m => m.WexilPropositionComponent),
    done: wexil => !!wexil.entries().deltaPlacement,
  },
  {
    path: 'validation',
    name: 'wexil#ui.page.wexil.validation.titre',
    tag: tag('recapitulatif'),
    loadComponent: () =>
      import('./validation/wexil-validation.component').then(m => m.WexilValidationComponent),
  },
  {
    path: 'synthese',
    confirmation: true,
    loadComponent: () => import('./validation/wexil-synthese.component').then(m => m.WexilSyntheseComponent),
  },
];

const texts: CanActivateFn = () =>
  inject(GLOSSIM_PROVIDER)
    ._i18n.loadNamespaces(TEXTS)
    .then(() => true);

const routes: Routes = [
  {
    path: 'consultation',
    data: { title: 'wexil#consultation.titre' },
    canActivate: [texts],
    resolve: { isResolved: WexilConsultationResolver },
    loadComponent: () =>
      import('./consultation/wexil-consultation.component').then(m => m.WexilConsultationComponent),
  },
  journeyRoute({
    title: TITLE,
    texts: TEXTS,
    facade: WEXIL_PROVIDER,
    clear: wexil => wexil.clear(),
    steps: STEPS,
  }),
  questionnaireRoute('profil/risque', TITLE, () => {
    const wexil = inject(WEXIL_PROVIDER);
    const themes = inject(ThemeDispositifPipe);
    return {
      start: '/wexil/profil',
      end: '/wexil/profil/risque/synthese',
      progress: wexil.progression,
      theme: () => themes.transform(wexil.getCarteChoisi()?.typeDispositif),
    };
  }),
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class WexilRoutingModule {}

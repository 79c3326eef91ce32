/*
 * Maps the steps of one journey, addressed by an id, to their components. Each step hands
 * journeyRoute its conditions as functions over the facade behind AMED_PROVIDER, so the steps
 * share no state but the facade's. The split in montantReparti() decides on payment and on the
 * entry by option, while steps() decides on the fund pages. The bare address redirects to the
 * dashboard.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { hasCompanyWord } from '../core/operation/option-forms/form-state';
import { journeyRoute } from '../shared/journey/journey-route';
import { AmedAccueilComponent } from './accueil/amed-accueil.component';
import { AMED_PROVIDER } from './amed.provider';
import type { AmedProviderImpl } from './amed-provider.impl';
import { AmedEtapeComponent } from './fonds/amed-etape.component';
import { MotEntrepriseComponent } from './lettre/mot-entreprise.component';
import { AmedReglementComponent } from './reglement/amed-reglement.component';
import { AmedSaisieComponent } from './saisie/amed-saisie.component';
import { AmedSouhaitComponent } from './souhait/amed-souhait.component';
import { AmedSyntheseComponent } from './synthese/amed-synthese.component';
import { AmedValidationComponent } from './validation/amed-validation.component';

/** The steps after the wish lead home without one. A reloaded page holds nothing at all, and starts anew. */
function amedGuard(amed: AmedProviderImpl): boolean | string {
  if (amed.montantReparti()) return true;
  return amed.opeAmed() || amed.syntheseOperation() ? '/dashboard' : false;
}

const ROUTE = journeyRoute({
  path: ':id',
  title: 'amed#titre',
  texts: ['amed', 'vuxo-core:vuxo'],
  facade: AMED_PROVIDER,
  clear: amed => amed.clear(),
  steps: [
    { path: '', component: AmedAccueilComponent },
    {
      path: 'lettre',
      detour: true,
      needs: amed => hasCompanyWord(amed.opeAmed()),
      component: MotEntrepriseComponent,
    },
    {
      path: 'souhait',
      name: 'amed#etapes.souhait',
      needs: amed => !!amed.regleAmed(),
      component: AmedSouhaitComponent,
    },
    {
      path: 'reglement',
      name: 'amed#etapes.reglement',
      // A missing split gives undefined, which is not 0, so this holds until a split says that
      // nothing is collected.
      when: amed => amed.montantReparti()?.collected !== 0,
      needs: amedGuard,
      component: AmedReglementComponent,
    },
    {
      path: 'saisie',
      name: 'amed#etapes.saisie',
      // Both tests look for one exact value: a split or a rule that isn't there counts as a yes,
      // and only a current share of 0 or an epargne of false turns the step off.
      when: amed => amed.montantReparti()?.current !== 0 && amed.regleAmed()?.epargne !== false,
      done: amed => !!amed.repartitionAmedForm(),
      needs: amedGuard,
      component: AmedSaisieComponent,
    },
    {
      path: 'saisie/:code',
      name: 'amed#etapes.saisie',
      when: amed => amed.steps().length > 0,
      // One step without stored lines makes this false. An empty chain would count as done, a case
      // that `when` above excludes.
      done: amed => amed.steps().every(step => amed.getFormValue(step)),
      component: AmedEtapeComponent,
    },
    {
      path: 'validation',
      name: 'amed#etapes.validation',
      needs: amedGuard,
      component: AmedValidationComponent,
    },
    { path: 'synthese', confirmation: true, component: AmedSyntheseComponent },
  ],
});

/**
 * The empty path is a prefix of every address, so the redirect needs pathMatch 'full' to leave
 * `:id` to ROUTE.
 */
@NgModule({
  imports: [RouterModule.forChild([{ path: '', pathMatch: 'full', redirectTo: '/dashboard' }, ROUTE])],
})
export class AmedRoutingModule {}

import { inject, NgModule } from '@angular/core';
import { type CanActivateFn, type Route, RouterModule } from '@angular/router';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { of } from 'rxjs';
import { CONFIG_PROVIDER } from '../core/config/config.provider';
import { areaGate } from '../core/security/closed-area';
import { hasCalculators } from '../shared/frame/button-act/calculators';
import { CalculettesComponent } from './calculettes.component';
import { ChoixPlacementComponent } from './choix-placement.component';
import { ChoixPlacementResolver } from './choix-placement.resolver';
import { MES_OUTILS_PROVIDER } from './mes-outils.provider';
import { OffreVrelComponent } from './offres/offre-vrel.component';
import { OffresPartenairesComponent } from './offres/offres-partenaires.component';

const withTexts: CanActivateFn = async () => {
  await inject(GLOSSIM_PROVIDER)._i18n.loadNamespaces(['mes-outils']);
  return true;
};

const calculettesGuard: CanActivateFn = () => {
  const tcc = inject(CONFIG_PROVIDER).configTCC;
  return areaGate()(() => of(hasCalculators(tcc)));
};

const vrelGuard: CanActivateFn = () => {
  const outils = inject(MES_OUTILS_PROVIDER);
  return areaGate()(() => outils.canAccessVrel());
};

const data = (title: string, name: string) => ({
  title: `mes-outils#${title}.titre`,
  tag: { name, chapter1: 'mes_outils', level2: 2 },
});

const area: Route = {
  path: '',
  canActivate: [withTexts],
  children: [
    {
      path: 'calculettes',
      data: data('calculettes', 'calculettes'),
      canActivate: [calculettesGuard],
      component: CalculettesComponent,
    },
    {
      path: 'choix-placement',
      data: data('guide', 'choix_placement'),
      providers: [ChoixPlacementResolver],
      resolve: { isLoaded: ChoixPlacementResolver },
      component: ChoixPlacementComponent,
    },
    {
      path: 'offres-partenaires',
      data: data('offres', 'offres_partenaires'),
      canActivate: [vrelGuard],
      component: OffresPartenairesComponent,
    },
    {
      path: 'offre-vrel',
      data: data('vrel', 'offre_vrel'),
      canActivate: [vrelGuard],
      component: OffreVrelComponent,
    },
    // The one tool that every saver has.
    { path: '', pathMatch: 'full', redirectTo: 'choix-placement' },
  ],
};

@NgModule({ imports: [RouterModule.forChild([area])] })
export class MesOutilsRoutingModule {}

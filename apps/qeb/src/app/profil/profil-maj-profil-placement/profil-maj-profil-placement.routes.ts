import type { Routes } from '@angular/router';
import { journeyRoute } from '../../shared/journey/journey-route';
import { AcceuilMajProfilPlacementComponent } from './acceuil/acceuil-maj-profil-placement.component';
import { ChoixCibleComponent } from './choix-cible/choix-cible.component';
import { ProfilMaJProfilPlacementProviderImpl } from './profil-maj-profil-placement-provider.impl';
import { PROFIL_MAJ_PROFIL_PLACEMENT_PROVIDER } from './profil-maj-profil-placement.provider';

const routes: Routes = [
  {
    path: '',
    providers: [
      { provide: PROFIL_MAJ_PROFIL_PLACEMENT_PROVIDER, useClass: ProfilMaJProfilPlacementProviderImpl },
    ],
    children: [
      journeyRoute({
        title: 'profil#ui.page.profil.maj-profil-placement.title',
        texts: ['profil', 'dispositif', 'vuxo-core:vuxo'],
        facade: PROFIL_MAJ_PROFIL_PLACEMENT_PROVIDER,
        clear: placement => placement.clear(),
        steps: [
          {
            path: '',
            name: 'profil#placement.etape_plan',
            component: AcceuilMajProfilPlacementComponent,
            tag: { name: 'choix_dispositifs_depart', chapter1: 'modifier_mes_placements', level2: 2 },
          },
          {
            path: 'choix-cible/:code',
            name: 'profil#placement.etape_repartition',
            component: ChoixCibleComponent,
            needs: (placement, { params }) =>
              placement.dispositif()?.codeDispositifMetier === params['code'] || '/dashboard',
          },
        ],
      }),
    ],
  },
];

export default routes;

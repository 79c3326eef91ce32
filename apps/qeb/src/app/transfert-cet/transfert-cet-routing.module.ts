import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { journeyRoute } from '../shared/journey/journey-route';
import { AccueilTransfertComponent } from './accueil/accueil-transfert.component';
import { SaisieDispositifTransfertComponent } from './dispositifs/saisie-dispositif-transfert.component';
import { hasLetter } from './jours';
import { MotEntrepriseComponent } from './lettre/mot-entreprise.component';
import { RecapTransfertComponent } from './recap/recap-transfert.component';
import { RepartitionTransfertComponent } from './repartition/repartition-transfert.component';
import { SaisieTransfertComponent } from './saisie/saisie-transfert.component';
import { SyntheseTransfertComponent } from './synthese/synthese-transfert.component';
import { TRANSFERT_CET_PROVIDER } from './transfert-cet.provider';
import { TransfertCetGuard } from './transfert-cet.guard';

const canActivate = [TransfertCetGuard];

const ROUTE = journeyRoute({
  path: ':idOpeInd',
  title: 'transfert-cet#titre',
  heading: cet => cet.opeCet() && `transfert-cet#ui.page.transfert.accueil.${cet.cadre()}`,
  texts: ['transfert-cet', 'vuxo-core:vuxo'],
  facade: TRANSFERT_CET_PROVIDER,
  clear: cet => cet.clear(),
  steps: [
    { path: '', component: AccueilTransfertComponent },
    {
      path: 'lettre',
      detour: true,
      needs: cet => hasLetter(cet.opeCet()),
      component: MotEntrepriseComponent,
    },
    {
      path: 'saisie',
      name: 'transfert-cet#etapes.jours',
      needs: cet => cet.plans().length > 0,
      component: SaisieTransfertComponent,
    },
    {
      path: 'dispositifs',
      name: 'transfert-cet#etapes.plans',
      when: cet => cet.plans().length !== 1,
      // Without days, the guard decides.
      done: cet => !cet.transferttReparti() || cet.steps().length > 0,
      canActivate,
      component: SaisieDispositifTransfertComponent,
    },
    {
      path: 'repartition/:code',
      name: 'transfert-cet#etapes.fonds',
      done: cet => cet.maRepartition().every(({ fonds }) => fonds.length),
      needs: (cet, { params }) =>
        !cet.transferttReparti() || cet.steps().includes(params['code'] as string) || 'saisie',
      canActivate,
      component: RepartitionTransfertComponent,
    },
    {
      path: 'recapitulatif',
      name: 'transfert-cet#etapes.recap',
      canActivate,
      component: RecapTransfertComponent,
    },
    { path: 'synthese', confirmation: true, component: SyntheseTransfertComponent },
  ],
});

@NgModule({
  imports: [RouterModule.forChild([{ path: '', pathMatch: 'full', redirectTo: '/dashboard' }, ROUTE])],
})
export class TransfertCetRoutingModule {}

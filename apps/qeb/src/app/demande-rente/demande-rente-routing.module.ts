import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { TypeFormulaireDemandeRente } from '../core/demande-rente/demande-rente.model';
import { DemandeRenteGuard } from '../core/security/demande.guards';
import { journeyRoute } from '../shared/journey/journey-route';
import { AccueilComponent } from './accueil/accueil.component';
import { DEMANDERENTE_PROVIDER } from './demande-rente.provider';

const journey = journeyRoute({
  title: 'demande-rente#demande_rente.main_page.title',
  texts: ['demande-rente', 'vuxo-core:base-juridique'],
  facade: DEMANDERENTE_PROVIDER,
  clear: rente => rente.reset(),
  steps: [
    {
      path: '',
      name: 'demande-rente#steps.contrat',
      done: rente => !!rente.contrat(),
      component: AccueilComponent,
    },
    {
      path: 'infos',
      name: 'demande-rente#steps.situation',
      loadComponent: () => import('./etapes/mes-infos.component').then(m => m.MesInfosComponent),
    },
    {
      path: 'infos-fiscales',
      name: 'demande-rente#steps.situation',
      done: rente => rente.bodyParam().flagResFisc !== undefined,
      loadComponent: () => import('./etapes/infos-fiscales.component').then(m => m.InfosFiscalesComponent),
    },
    {
      path: 'choix-rente',
      name: 'demande-rente#steps.rente',
      done: rente =>
        rente.typeFormulaire() !== TypeFormulaireDemandeRente.DM_STANDARD || !!rente.bodyParam().periodicite,
      loadComponent: () => import('./choix-rente/choix-rente.component').then(m => m.ChoixRenteComponent),
    },
    {
      path: 'donnees-personnelles',
      name: 'demande-rente#steps.donnees',
      done: rente => rente.codeSSMotif !== undefined,
      loadComponent: () =>
        import('./etapes/utilisation-donnees-perso.component').then(m => m.UtilisationDonneesPersoComponent),
    },
    {
      path: 'justificatifs',
      name: 'demande-rente#steps.envoi',
      loadComponent: () => import('./etapes/upload-files.component').then(m => m.UploadFilesComponent),
    },
    {
      path: 'confirmation',
      confirmation: true,
      loadComponent: () => import('./etapes/confirmation.component').then(m => m.ConfirmationComponent),
    },
  ],
});

@NgModule({
  imports: [RouterModule.forChild([{ path: '', canActivate: [DemandeRenteGuard], children: [journey] }])],
})
export class DemandeRenteRoutingModule {}

import { NgModule } from '@angular/core';
import { ConnexionProviderImpl } from './connexion-provider.impl';
import { ConnexionRoutingModule } from './connexion-routing.module';
import { CONNEXION_PROVIDER } from './connexion.provider';

/** The pages for whoever is signed out. */
@NgModule({
  imports: [ConnexionRoutingModule],
  providers: [{ provide: CONNEXION_PROVIDER, useClass: ConnexionProviderImpl }],
})
export class ConnexionModule {}

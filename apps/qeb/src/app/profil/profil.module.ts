import { NgModule } from '@angular/core';
import { ProfilRoutingModule } from './profil-routing.module';

/** What the account keeper holds of the saver, and what he has chosen. Its facades bind themselves. */
@NgModule({ imports: [ProfilRoutingModule] })
export class ProfilModule {}

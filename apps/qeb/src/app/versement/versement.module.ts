import { NgModule } from '@angular/core';
import { VersementRoutingModule } from './versement-routing.module';

/** The voluntary payment. Its facade, `VERSEMENT_PROVIDER`, binds itself: other areas use it too. */
@NgModule({ imports: [VersementRoutingModule] })
export class VersementModule {}

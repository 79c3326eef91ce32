import { NgModule } from '@angular/core';
import { PanachageRoutingModule } from './panachage-routing.module';

/** The retirement contracts that mix a managed and a free part. Their facade, `PANACHAGE_PROVIDER`, binds itself. */
@NgModule({ imports: [PanachageRoutingModule] })
export class PanachModule {}

import { NgModule } from '@angular/core';
import { DispositifsRoutingModule } from './dispositifs-routing.module';

/** The pages of one plan. Their facade, `DISPOSITIFS_PROVIDER`, binds itself: other areas use it too. */
@NgModule({ imports: [DispositifsRoutingModule] })
export class DispositifsModule {}

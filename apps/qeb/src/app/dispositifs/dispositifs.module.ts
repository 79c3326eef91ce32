import { NgModule } from '@angular/core';
import { DispositifsRoutingModule } from './dispositifs-routing.module';
import { loadTexts } from './texts';

/** The pages of one plan. Their facade, `DISPOSITIFS_PROVIDER`, binds itself: other areas use it too. */
@NgModule({ imports: [DispositifsRoutingModule] })
export class DispositifsModule {
  constructor() {
    // The area is loaded ahead, from the home page: its texts with it.
    void loadTexts();
  }
}

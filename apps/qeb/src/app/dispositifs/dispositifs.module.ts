import { inject, NgModule } from '@angular/core';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { DispositifsRoutingModule } from './dispositifs-routing.module';
import { TEXTS } from '../shared/dispositifs/plan-pages/texts';

/** The pages of one plan. Their facade, `DISPOSITIFS_PROVIDER`, binds itself: other areas use it too. */
@NgModule({ imports: [DispositifsRoutingModule] })
export class DispositifsModule {
  constructor() {
    // The area is loaded ahead, from the home page: its texts with it.
    inject(GLOSSIM_PROVIDER).loadNamespaces(TEXTS, () => undefined);
  }
}

import { NgModule } from '@angular/core';
import { provideStates } from '@ngxs/store';
import { ProfilRisqueState } from '../core/survey/survey.state';
import { WexilState } from '../core/wexil/wexil.state';
import { WexilProviderImpl } from './wexil-provider.impl';
import { WexilRoutingModule } from './wexil-routing.module';
import { WEXIL_PROVIDER } from './wexil.provider';

/** The managed allocation: funds chosen for the saver's project, horizon and risk profile. */
@NgModule({
  imports: [WexilRoutingModule],
  providers: [
    provideStates([ProfilRisqueState, WexilState]),
    { provide: WEXIL_PROVIDER, useClass: WexilProviderImpl },
  ],
})
export class WexilModule {}

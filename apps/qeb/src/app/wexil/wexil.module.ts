import { NgModule } from '@angular/core';
import { provideStates } from '@ngxs/store';
import { ProfilRisqueState } from '../core/survey/survey.state';
import { WexilState } from '../core/wexil/wexil.state';
import { WexilRoutingModule } from './wexil-routing.module';

/** The managed allocation: funds chosen for the saver's project, horizon and risk profile. */
@NgModule({
  imports: [WexilRoutingModule],
  providers: [provideStates([ProfilRisqueState, WexilState])],
})
export class WexilModule {}

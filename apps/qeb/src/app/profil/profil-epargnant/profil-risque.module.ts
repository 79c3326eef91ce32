/*
 * Routes the risk profile page at the module's root and the questionnaire beneath it, and provides
 * the store state that both rely on. The questionnaire starts from and ends on the profile page.
 */
import { inject, NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { provideStates } from '@ngxs/store';
import { PROFIL_RISQUE_PROVIDER } from '../../core/survey/profil-risque.provider';
import { ProfilRisqueState } from '../../core/survey/survey.state';
import { questionnaireRoute } from '../../shared/questionnaire/questionnaire-route';
import { ProfilEpargnantComponent } from './profil-epargnant.component';

const TITLE = 'profil#ui.page.profil.main_page.profil_epargne';
/**
 * Absolute, so it must follow any change of the path under which this module is mounted.
 */
const PAGE = '/profil/epargnant';

const routes: Routes = [
  {
    path: '',
    component: ProfilEpargnantComponent,
    data: { title: TITLE, tag: { name: 'mon_profil_depargne', chapter1: 'consulter', level2: 3 } },
  },
  questionnaireRoute('risque', TITLE, () => {
    const survey = inject(PROFIL_RISQUE_PROVIDER);
    // A function, so that each call reads the progress of the moment rather than the one at entry.
    return { start: PAGE, end: PAGE, progress: () => survey.state().progression };
  }),
];

/** The saver's risk profile, and the questionnaire that gives it. */
@NgModule({ imports: [RouterModule.forChild(routes)], providers: [provideStates([ProfilRisqueState])] })
export class ProfileRisqueModule {}

/*
 * Brings together the saver's record and the latest questionnaire result, and reduces them to the
 * three facts that the template needs: the profile code, whether this is a first time, and whether
 * another attempt is allowed today. The page displays the profile or a heading that asks for one,
 * and its button leads to the first step of the questionnaire.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { type Individu, QUESTIONNAIRES_A_DAY, type ResultatQuestionnaire } from '@zuv/models';
import { combineLatest, map } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { PROFIL_RISQUE_PROVIDER } from '../../core/survey/profil-risque.provider';
import { ProfilResultComponent } from '../../shared/questionnaire/profil-result.component';
import { QuestionnaireButtonComponent } from '../../shared/questionnaire/questionnaire-button.component';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { ProfilPageComponent } from '../frame/profil-page.component';

/**
 * Pure, so the rules can be read apart from the loading. The result is partial: its code may be
 * missing, and the one on file then takes over.
 */
function viewOf(
  { statutPcoMif, nbPcoMifDateDuJour, individuProfilDto }: Individu,
  result: Partial<ResultatQuestionnaire>,
) {
  const onFile = individuProfilDto?.codeQuestionnaire;
  // A code needs both the status INTEG and a questionnaire on file. With one on file but another
  // status, code is null and isFirst false, which selects the heading for a profile to be redone.
  // With none on file, a code in the result alone isn't displayed.
  return {
    code: statutPcoMif === 'INTEG' && onFile ? (result.codeQuestionnaire ?? onFile) : null,
    isFirst: !onFile,
    // A record without the count allows nothing.
    stillCanUpdate: nbPcoMifDateDuJour < QUESTIONNAIRES_A_DAY,
  };
}

/** The saver's risk profile, and the way into the questionnaire. */
@Component({
  selector: 'app-profil-epargnant',
  imports: [
    LoadedDirective,
    ProfilPageComponent,
    ProfilResultComponent,
    QuestionnaireButtonComponent,
    SharedModule,
  ],
  template: `
    <app-profil-page>
      <glossim ns="profil-epargnant" [templateRef]="content" />
    </app-profil-page>
    <ng-template #content>
      <div *appLoaded="view; let shown; height: 240" class="stack">
        <p class="quiet"><trad key="profil-epargnant#intro" /></p>
        <section class="card stack">
          @if (shown.code) {
            <h2 class="small quiet"><trad key="profil-epargnant#votre_profil" /></h2>
            <app-profil-result [code]="shown.code" />
          } @else {
            <h2>
              <trad
                [key]="shown.isFirst ? 'profil-epargnant#aucun_profil' : 'profil-epargnant#profil_a_refaire'"
              />
            </h2>
          }
          <p class="small quiet"><trad key="profil-epargnant#duree" /></p>
          <app-questionnaire-button
            [isAllowed]="shown.stillCanUpdate"
            [isFirst]="shown.isFirst"
            (started)="next()"
          />
        </section>
      </div>
    </ng-template>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfilEpargnantComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly survey = inject(PROFIL_RISQUE_PROVIDER);

  /**
   * combineLatest waits until both sources have emitted, then maps again whenever either one does,
   * so a new result renews the view without a reload.
   */
  protected readonly view = rxResource({
    stream: () =>
      combineLatest([this.survey.getIndividu(), this.survey.getSurveyResult()]).pipe(
        map(([individu, result]) => viewOf(individu, result)),
      ),
  });

  /**
   * An absolute path: it has to agree with the place where the questionnaire's routes are mounted,
   * under "risque".
   */
  protected next(): void {
    this.app.navigate(['/profil/epargnant/risque/date-naissance']);
  }
}

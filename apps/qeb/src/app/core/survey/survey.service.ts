import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type Questionnaire, QUESTIONNAIRE_PATHS, type ResultatQuestionnaire } from '@zuv/models';
import { backEndUrl, expecting, repeatable } from '@zuv/services';
import { map, type Observable } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class ProfileRisqueService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  getFormaulaire(code: string, lang: string): Observable<Questionnaire> {
    return this.http.get<Questionnaire>(this.url(QUESTIONNAIRE_PATHS.formulaire, { code, lang }), {
      context: expecting({ blocs: [{}] }),
    });
  }

  hasComplementaryQuestions(survey: Questionnaire): Observable<boolean> {
    return this.http
      .post<{ showQuestionComplementaire?: boolean }>(
        this.url(QUESTIONNAIRE_PATHS.questionsComplementaires),
        survey,
      )
      .pipe(map(answer => !!answer.showQuestionComplementaire));
  }

  hasCoherentAnswers(survey: Questionnaire): Observable<boolean> {
    return this.http
      .post<{ risqueRendementCoherent?: boolean }>(this.url(QUESTIONNAIRE_PATHS.coherence), survey)
      .pipe(map(answer => answer.risqueRendementCoherent === true));
  }

  finishSurvey(survey: Questionnaire): Observable<ResultatQuestionnaire> {
    return this.http
      .post<{ resultat: { noteGlobale: number; niveauRisque: { code: string } } }>(
        this.url(QUESTIONNAIRE_PATHS.niveauRisque),
        survey,
      )
      .pipe(
        map(({ resultat }) => ({
          codeQuestionnaire: `WEXIL-${resultat.niveauRisque.code}`,
          versionQuestionnaire: 'v0',
          noteQuestionnaire: resultat.noteGlobale,
        })),
      );
  }

  putsurvey(questionnaire: ResultatQuestionnaire): Observable<unknown> {
    return this.http.put(this.url(QUESTIONNAIRE_PATHS.profilRisque), questionnaire, {
      context: repeatable(),
    });
  }
}

import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import type { ConfigurationAide, RessourceAide, TutorielAide } from '@zuv/models';
import { filter, map, type Observable } from 'rxjs';
import { APP_PROVIDER } from '../app/app.provider';
import { GetConfigHelpAction, GetConfigHelpPageAction } from './tutorial-help.action';
import { TutorialHelpState } from './tutorial-help.state';
import { QuestionsFrequentesProvider } from '../egain/questions-frequentes/questions-frequentes.provider';

/** Kinds of help that are hidden. */
export type DisplayHelpTabs = Omit<ConfigurationAide, 'tutoriels'>;

/** Which help there is, and where. */
@Injectable({ providedIn: 'root' })
export class TutorialHelpProvider {
  private readonly store = inject(Store);
  private readonly app = inject(APP_PROVIDER);
  private readonly questions = inject(QuestionsFrequentesProvider);

  get baseUrl(): string {
    return this.app.url;
  }

  get lng(): string {
    return this.app.activeLng;
  }

  /** Undefined until `getDisplayHelpTabs` has given them. */
  get displayHelpTabs(): DisplayHelpTabs | undefined {
    return this.store.selectSnapshot(TutorialHelpState.configuration);
  }

  /** Nothing comes when they can't be loaded. */
  getDisplayHelpTabs(): Observable<DisplayHelpTabs> {
    this.store.dispatch(new GetConfigHelpPageAction()).subscribe({ error: () => undefined });
    return this.store.select(TutorialHelpState.configuration).pipe(filter(configuration => !!configuration));
  }

  /** The tutorials of the help centre. It fails with its request, so that a page can offer to try again. */
  getConfigPageContact(): Observable<TutorielAide[]> {
    return this.store.dispatch(new GetConfigHelpPageAction()).pipe(
      map(() => this.store.selectSnapshot(TutorialHelpState.configuration)?.tutoriels),
      filter(tutoriels => !!tutoriels),
    );
  }

  /** The help of one journey. Nothing comes when it can't be loaded. */
  getConfigHelp(ressource: string): Observable<RessourceAide> {
    this.store.dispatch(new GetConfigHelpAction({ ressource })).subscribe({ error: () => undefined });
    return this.store.select(TutorialHelpState.getRessource(ressource)).pipe(filter(help => !!help));
  }

  hasArticlesForFaqType(faqType: string): Observable<boolean> {
    return this.questions.hasArticles(faqType);
  }

  /** Help sheets are written for what the saver has: employee savings, retirement contracts, or both. */
  getIndividuCase(): string {
    const { estIndividuZUV, estIndividuPER } = this.app.individu ?? {};
    return [estIndividuZUV && 'ZUV', estIndividuPER && 'PER'].filter(Boolean).join('_');
  }
}

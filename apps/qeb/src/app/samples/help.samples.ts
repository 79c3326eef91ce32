/*
 * Shows the help components with a knowledge base and a tutorial service that answer from
 * constants. The two replacement providers are declared on the component, so they reach its child
 * components and leave the rest of the application alone. The topic or article asked for decides
 * whether the answer is a list, an empty list, an error or silence. A button opens the video
 * dialog separately.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { NEVER, of, throwError } from 'rxjs';
import { QuestionsFrequentesProvider } from '../core/egain/questions-frequentes/questions-frequentes.provider';
import { TutorialHelpProvider } from '../core/tutorial-help/tutorial-help.provider';
import { dialogOpener } from '../shared/dialog/dialog-opener';
import { FaqComponent } from '../shared/help/faq/faq.component';
import { HelpTabsComponent } from '../shared/help/help-tabs/help-tabs.component';
import { HelpWidgetComponent } from '../shared/help/help-widget/help-widget.component';
import { QuestionsFrequentesComponent } from '../shared/questions-frequentes/questions-frequentes.component';
import { SubnavComponent } from '../shared/subnav/subnav.component';

/**
 * The id is the position written as a string: "0", "1" and "2". getArticle relies on that to find
 * the entry again, so the order matters.
 */
const articles = [
  'Qu’est-ce que l’abondement ?',
  'Que fait la gestion pilotée ?',
  'Une réponse qui manque',
].map((name, id) => ({ id: `${id}`, kbId: '1001', name }));

/** The knowledge base: "closed" is a topic without a portal, "slow" one that never answers. */
const questions: Partial<QuestionsFrequentesProvider> = {
  getActiveLng: () => 'fr-FR',
  // The language key equals the active language above, and the base number equals the kbId of the
  // articles. They have to change together.
  getKb: () => of({ 'fr-FR': ['1001'] }),
  isEgainIndispo: of(false),
  // The topic "slow" gets a stream that neither emits nor completes, which keeps the waiting state
  // on screen. Any other non-empty topic gets the three articles, and a missing one an empty list.
  getArticlesPopulaires: ({ topicType }) => (topicType === 'slow' ? NEVER : of(topicType ? articles : [])),
  // Article "2" fails, so the third title in the list shows the error case. For the others the id
  // is turned back into an index: "1" gives the second article, with the same content as the
  // first.
  getArticle: ({ articleId }) =>
    articleId === '2'
      ? throwError(() => new Error('missing'))
      : of({
          ...articles[+articleId]!,
          content:
            '<p>C’est la somme que votre entreprise <b>ajoute</b> à vos versements.</p><ul><li>Un</li><li>Deux</li></ul>',
          related: { article: [], externalArticle: [] },
        }),
  // Has nothing to do, since the articles are returned by the getter above without a loading step.
  loadArticlesPopulaires: () => undefined,
};

/**
 * A partial object passed with useValue is not checked against the class, so a component that
 * calls a member not listed here fails at run time.
 */
const help: Partial<TutorialHelpProvider> = {
  baseUrl: '.',
  lng: 'fr-FR',
  getIndividuCase: () => 'ZUV',
  // No flag asks for anything to be hidden, so video, sheets and folder can be seen together.
  getDisplayHelpTabs: () =>
    of({ flagMasquerVideo: false, flagMasquerFichePratique: false, flagMasquerDossier: false }),
  // One entry for each of the three flags above, with two sheets to show a list. The video id is
  // the one that play opens.
  getConfigHelp: () =>
    of({
      video: '6001',
      fiches: ['verser.pdf', 'retirer.pdf'],
      dossiers: '<p>Tout savoir sur votre plan.</p>',
    }),
  // True whatever the type, so help is not held back for lack of articles.
  hasArticlesForFaqType: () => of(true),
};

/** Frequent questions in each of their places, help tabs, and the video dialog. */
@Component({
  imports: [
    FaqComponent,
    HelpTabsComponent,
    HelpWidgetComponent,
    QuestionsFrequentesComponent,
    SubnavComponent,
  ],
  providers: [
    { provide: QuestionsFrequentesProvider, useValue: questions },
    { provide: TutorialHelpProvider, useValue: help },
  ],
  template: `
    <app-subnav [navInfo]="{ text: { key: 'ui.page.pagetitle.journal' }, action: '#help-modal' }" />
    <app-faq type="K9RW_ARB" />
    <div class="stack">
      <div class="card row">
        <h2>Épargne groupe</h2>
        <app-help-widget faqType="K9RW_VV" colorHelp="c-peg" />
        <button type="button" class="btn" (click)="play()">Video</button>
      </div>
      <app-help-tabs resource="versement" faqType="K9RW_VV" />
      <app-help-tabs resource="dashboard" faqType="K9RW_VV" [isDashboard]="true" />
      <div class="card"><app-questions-frequentes type="" /></div>
      <div class="card"><app-questions-frequentes type="slow" /></div>
    </div>
  `,
  styles: `
    .stack {
      display: grid;
      gap: 20px;
      max-width: 640px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HelpSamples {
  private readonly dialog = dialogOpener();

  /**
   * The video component is fetched on the first click; later clicks reuse the module that was
   * loaded.
   */
  protected play(): void {
    this.dialog.open(
      () => import('../shared/help/video-modal/video-modal.component').then(m => m.VideoModalComponent),
      { glossimKey: 'ui.page.pagetitle.journal', videoId: '6001' },
      { panelClass: 'mat-fullscreen-modal' },
    );
  }
}

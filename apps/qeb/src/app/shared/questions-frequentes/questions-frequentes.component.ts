import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import type { ArticleReference } from '@zuv/models';
import { catchError, filter, map, merge, type Observable, of, Subject, switchMap, tap } from 'rxjs';
import { ErrorContactEnum } from '../../core/error-handler/error-codes';
import { ERROR_PROVIDER } from '../../core/error-handler/error.provider';
import { QuestionsFrequentesProvider } from '../../core/egain/questions-frequentes/questions-frequentes.provider';
import { startPlayer, withVideos } from '../../core/utils/video';
import { NothingComponent } from '../ui/nothing/nothing.component';
import { BypassSanitizeHtmlPipe } from '../pipes/html.pipe';
import { SharedModule } from '../shared.module';

const FAILURE = { name: ErrorContactEnum.ARTICLE_POPULAIRE_SERVICE_ERROR };

/** What savers ask most about a topic, one answer open at a time. */
@Component({
  selector: 'app-questions-frequentes',
  imports: [BypassSanitizeHtmlPipe, NothingComponent, SharedModule],
  templateUrl: './questions-frequentes.component.html',
  styleUrl: './questions-frequentes.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuestionsFrequentesComponent {
  private readonly provider = inject(QuestionsFrequentesProvider);
  private readonly errors = inject(ERROR_PROVIDER);

  /** Topic of the knowledge base, such as "K9RW_ARB". */
  readonly type = input.required<string>();

  /** Absent until loaded. */
  protected readonly questions = signal<ArticleReference[] | undefined>(undefined);
  protected readonly unavailable = signal(false);
  /** Asking again would not help a saver whose language has no portal. */
  protected readonly isTranslated = signal(true);
  protected readonly opened = signal<ArticleReference | undefined>(undefined);
  /** The answer to the opened question: absent until loaded, null when it could not be. */
  protected readonly content = signal<string | null | undefined>(undefined);
  protected readonly again = new Subject<void>();

  private readonly asked = new Subject<{ articleId: string; portalId: string }>();
  private readonly answer = viewChild<ElementRef<HTMLElement>>('answer');

  constructor() {
    merge(this.errors.getError(FAILURE).pipe(map(() => true)), this.provider.isEgainIndispo)
      .pipe(takeUntilDestroyed())
      .subscribe(unavailable => this.unavailable.set(unavailable));

    merge(toObservable(this.type), this.again)
      .pipe(
        switchMap(() => this.load()),
        takeUntilDestroyed(),
      )
      .subscribe(questions => this.questions.set(questions));

    // An answer that comes late must not stand under another question.
    this.asked
      .pipe(
        switchMap(question => this.provider.getArticle(question).pipe(catchError(() => of(null)))),
        takeUntilDestroyed(),
      )
      .subscribe(article => this.content.set(article && withVideos(article.content).content));

    afterRenderEffect(() => {
      if (!this.content()) return;
      for (const video of this.answer()?.nativeElement.querySelectorAll<HTMLElement>('video') ?? []) {
        startPlayer(video);
      }
    });
  }

  private load(): Observable<ArticleReference[]> {
    // An old failure would hide a good answer.
    this.errors.clearError(FAILURE);
    this.unavailable.set(false);
    this.questions.set(undefined);
    this.opened.set(undefined);
    return this.provider.getKb().pipe(
      map(portals => portals[this.provider.getActiveLng()]?.[0]),
      tap(portalId => this.isTranslated.set(!!portalId)),
      filter(portalId => !!portalId),
      switchMap(portalId =>
        this.provider.getArticlesPopulaires({ topicType: this.type(), portalId: portalId! }),
      ),
    );
  }

  protected toggle(question: ArticleReference): void {
    const isOpened = question === this.opened();
    this.opened.set(isOpened ? undefined : question);
    if (!isOpened) this.getArticle(question.id, question.kbId);
  }

  getArticle(articleId: string, portalId: string): void {
    this.content.set(undefined);
    this.asked.next({ articleId, portalId });
  }
}

/*
 * Runs a loop of questions: each one loads an article, opens the dialog and waits for its result,
 * and a related article chosen there goes back into the same subject as the next question. The
 * caller gets `open` to ask and `pending` to show that an article is loading.
 */
import { inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { ArticleReference } from '@zuv/models';
import { catchError, EMPTY, filter, finalize, type Observable, Subject, switchMap } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { withVideos } from '../../core/utils/video';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { HELP_PROVIDER } from '../help.provider';
import { whileOpen } from '../while-open';
import type { ArticleDialogData } from './article-modal.component';

type Question = Pick<ArticleReference, 'id' | 'kbId'>;

/**
 * Loads an article and opens it; a related article that is chosen in the dialog takes its place.
 * Only the last question counts. Call it in a field.
 */
export function articleOpener(filters: () => Pick<ArticleDialogData, 'filterTcc' | 'displayFilter'>) {
  // These injections, like `takeUntilDestroyed` below, need an injection context, which a field
  // initialiser provides.
  const app = inject(APP_PROVIDER);
  const help = inject(HELP_PROVIDER);
  const dialog = dialogOpener();
  const pending = signal(false);
  const asked = new Subject<Question>();

  const show = ({ id, kbId }: Question): Observable<Question | undefined> => {
    pending.set(true);
    // `finalize` stands before the `switchMap` so that `pending` follows the load alone and not
    // the time the dialog stays open. It also runs on failure and when a newer question cancels
    // this one.
    return help.loadArticle(id, kbId).pipe(
      finalize(() => pending.set(false)),
      switchMap(article => {
        const prepared = { ...article, ...withVideos(article.content) };
        // The filters are read when the article has arrived, so the dialog gets their value of
        // that moment.
        const data: ArticleDialogData = { article: prepared, videos: prepared.videoIds, ...filters() };
        const load = () => import('./article-modal.component').then(m => m.ArticleModalComponent);
        return whileOpen(dialog.open<Question>(load, data, { panelClass: 'mat-fullscreen-modal' }));
      }),
      catchError(({ status }: { status?: number }) => {
        // The error is caught inside the inner stream: it ends this question only, and the outer
        // subscription still takes the next one.
        const message = status === 404 ? 'help#help.article.unknown' : 'help#help.article.failed';
        app.showSnackBar({ message, opts: { duration: 6000 } });
        return EMPTY;
      }),
    );
  };
  // A dialog closed without a choice gives undefined, which the filter drops, and the loop rests
  // until `open` is called.
  asked.pipe(switchMap(show), filter(Boolean), takeUntilDestroyed()).subscribe(next => asked.next(next));

  return { pending: pending.asReadonly(), open: (question: Question) => asked.next(question) };
}

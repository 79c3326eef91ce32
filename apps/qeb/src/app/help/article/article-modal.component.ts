/*
 * Shows an article in a dialog, with its videos, contact details and related articles. All it
 * needs comes ready in the dialog's data; it loads nothing itself. After the first render it
 * starts a player on the article's videos. A click on a related article closes the dialog with
 * that article's identifiers, and the code that opened it does the rest.
 */
import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import type { Article, ArticleReference } from '@zuv/models';
import { escapeHtml } from '@zuv/utils';
import { startPlayer } from '../../core/utils/video';
import { DialogModalComponent } from '../../shared/dialog/dialog-modal.component';
import { BypassSanitizeHtmlPipe } from '../../shared/pipes/html.pipe';
import { SharedModule } from '../../shared/shared.module';
import { ContactInformationsComponent } from '../contact/contact-informations.component';
import { FilterTccComponent } from '../filter-tcc.component';
import type { FilterTcc } from '../help.model';

export interface ArticleDialogData {
  article: Article;
  /** Identifiers of its `video` elements. */
  videos: readonly string[];
  /** Whose contact details are shown, and whether the saver may choose. */
  filterTcc: FilterTcc;
  /**
   * Left out, it counts as false.
   */
  displayFilter?: boolean;
}

/** One answer of the knowledge base. It closes with the related article that the saver chooses, if any. */
@Component({
  selector: 'app-article-modal',
  imports: [
    BypassSanitizeHtmlPipe,
    ContactInformationsComponent,
    DialogModalComponent,
    FilterTccComponent,
    SharedModule,
  ],
  templateUrl: './article-modal.component.html',
  styles: `
    section {
      margin-top: var(--qeb-6);
    }
    h2 {
      font: var(--mat-sys-title-medium);
    }
    .rows > * {
      min-height: 56px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ArticleModalComponent {
  /**
   * The result type is what the opener receives: the two identifiers that are needed to load the
   * next article.
   */
  private readonly ref = inject<DialogRef<Pick<ArticleReference, 'id' | 'kbId'>>>(DialogRef);
  private readonly content = viewChild.required<ElementRef<HTMLElement>>('content');

  protected readonly data = inject<ArticleDialogData>(DIALOG_DATA);
  /**
   * The title is passed as HTML, while the name is plain text: unescaped, a name such as "a < b"
   * would be read as markup.
   */
  protected readonly config = { htmlTitle: escapeHtml(this.data.article.name) };
  /**
   * Starts from the caller's choice; a change made here stays in this dialog and isn't written
   * back to the data.
   */
  protected readonly filterTcc = signal(this.data.filterTcc);

  constructor() {
    // The `video` elements exist only once the article's HTML has been rendered, so the search for
    // them has to wait.
    afterNextRender(() => {
      const videos = Array.from(this.content().nativeElement.querySelectorAll('video'));
      // The set keeps an identifier that is listed twice from starting two players on one element.
      for (const id of new Set(this.data.videos)) {
        // Identifiers are compared as strings and not put in a selector, where some characters
        // would need escaping. One without an element is skipped.
        const video = videos.find(one => one.id === id);
        if (video) startPlayer(video);
      }
    });
  }

  protected showNextArticle({ id, kbId }: ArticleReference): void {
    this.ref.close({ id, kbId });
  }
}

/*
 * Shows the entry points of the help's home and reports what the saver picks. It loads nothing
 * itself: the parent passes in the questions, the flags and the unread count, and acts on the
 * outputs. The layout follows hasFaq, which also drives a class on the host.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { RouterLink } from '@angular/router';
import type { ArticleReference } from '@zuv/models';
import { SharedModule } from '../../shared/shared.module';
import { NothingComponent } from '../../shared/ui/nothing/nothing.component';
import { QuestionListComponent } from '../question-list.component';

/** The tiles of the help's home: popular questions, sheets and videos, the mailbox. */
@Component({
  selector: 'app-faq-messagerie-tutorials',
  imports: [NothingComponent, QuestionListComponent, RouterLink, SharedModule],
  templateUrl: './faq-messagerie-tutorials.component.html',
  styleUrl: './faq-messagerie-tutorials.component.scss',
  host: { class: 'stack', '[class.wide-narrow]': 'hasFaq()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FaqMessagerieTutorialsComponent {
  readonly faq = input.required<readonly ArticleReference[]>();
  /**
   * Kept apart from an empty list, so that a failed load can still be told from having no
   * questions.
   */
  readonly isFaqFailed = input(false);
  readonly isExternalFaq = input(false);
  readonly displayTuto = input(false);
  readonly displayMessagerie = input(false);
  /**
   * Open unless the parent says otherwise, whereas the tutorials and the mailbox tile stay off
   * until asked for.
   */
  readonly isMailBoxEnabled = input(true);
  readonly countMessages = input<number>();

  readonly showQuestion = output<ArticleReference>();
  /** Asks for the popular questions again. */
  readonly retry = output();
  readonly navigateToFaq = output();
  readonly showContact = output();

  /**
   * The FAQ keeps its place without questions to list: an empty faq with isFaqFailed set still
   * gives true, and so does an external FAQ. Only an empty list with neither flag gives false.
   */
  protected readonly hasFaq = computed(
    () => this.faq().length > 0 || this.isFaqFailed() || this.isExternalFaq(),
  );
}

/*
 * Shows one header at once and fetches its text only when the saver first unfolds it. The first
 * toggle copies the header into `asked`, which starts the `content` resource; the links in the
 * text are rewritten before the template gets it. Later toggles only flip `isOpen`, so folding
 * keeps what was loaded.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { map } from 'rxjs';
import { environment } from '../../../environments/environment';
import { type MessageHeader, MessageStatus, MessageType } from '../../core/messagerie/messagerie.model';
import { MESSAGERIE_PROVIDER } from '../../core/messagerie/messagerie.provider';
import { NewsDocumentDirective } from '../../shared/directives/news-document.directive';
import { BypassSanitizeHtmlPipe } from '../../shared/pipes/html.pipe';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { rewriteLinks } from './links';

/** One news item or message: its title, which unfolds its text and documents. */
@Component({
  selector: 'app-message',
  imports: [BypassSanitizeHtmlPipe, LoadedDirective, NewsDocumentDirective, RouterLink, SharedModule],
  templateUrl: './message.component.html',
  styleUrl: './message.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MessageComponent {
  private readonly messagerie = inject(MESSAGERIE_PROVIDER);

  readonly message = input.required<MessageHeader>();

  protected readonly isOpen = signal(false);
  /** The header as it was when first opened: the list hands in another one once it is read. */
  private readonly asked = signal<MessageHeader | undefined>(undefined);
  protected readonly content = rxResource({
    params: this.asked,
    // Doesn't run while `asked` is undefined, since a resource without params stays idle. The rest
    // of the detail passes through unchanged; only `content` is replaced.
    stream: ({ params: message }) =>
      this.messagerie.getDetails(message).pipe(
        map(detail => ({
          ...detail,
          content: rewriteLinks(detail.content, message.id, environment.outsideLinks),
        })),
      ),
  });

  protected readonly isSmb = computed(() => this.message().type === MessageType.SMB);
  /**
   * Turns false as soon as the text is there, even if the input still holds a header marked
   * unread.
   */
  protected readonly isUnread = computed(
    () => this.message().status === MessageStatus.UNREAD && !this.content.hasValue(),
  );

  /**
   * Keeps the first header for good: taking `message()` anew at each toggle could change the
   * params and fetch the detail again.
   */
  protected toggle(): void {
    this.isOpen.update(isOpen => !isOpen);
    this.asked.update(asked => asked ?? this.message());
  }

  protected getAttachmentUrl(attachmentId: string): void {
    this.messagerie.openAttachment(this.message(), attachmentId);
  }
}

/*
 * Shows a message that the mailbox has already loaded, and lets the saver answer it, fetch its
 * attachments or delete it. All it displays is worked out once from the dialog's data, so it loads
 * nothing on opening. Deletion takes two steps, a confirmation and then the request, and only its
 * success closes the dialog with true, which makes the mailbox reload its list.
 */
import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { MessageSmb, PieceMessage } from '@zuv/models';
import { escapeHtml } from '@zuv/utils';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { bodyAsHtml } from '../../core/egain/smb/smb.model';
import type { BoxType } from '../../core/messagerie/messagerie.model';
import { DialogModalComponent } from '../../shared/dialog/dialog-modal.component';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { submission } from '../../shared/forms/submission';
import { BypassSanitizeHtmlPipe } from '../../shared/pipes/html.pipe';
import { SharedModule } from '../../shared/shared.module';
import { WRITE_PERMISSIONS } from '../help.model';
import { HELP_PROVIDER } from '../help.provider';
import { messageWriter } from './message-writer';
import { canReply } from './reply';

export interface MessageDialogData {
  email: MessageSmb;
  /**
   * Null when the message counts no attachments, in which case none were requested.
   */
  attachments: { payload: PieceMessage[] } | null;
  /** The box that it was opened from. */
  type: BoxType;
}

/** One message with its attachments. It closes with true once the message is deleted. */
@Component({
  selector: 'app-message-modal',
  imports: [BypassSanitizeHtmlPipe, DialogModalComponent, FailureNoteComponent, SharedModule],
  templateUrl: './message-modal.component.html',
  styles: 'ul { margin-top: var(--qeb-4); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MessageModalComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly help = inject(HELP_PROVIDER);
  /**
   * A plain close gives no true, and the mailbox then leaves its list as it is.
   */
  private readonly ref = inject<DialogRef<boolean>>(DialogRef);
  private readonly dialog = dialogOpener();

  protected readonly data = inject<MessageDialogData>(DIALOG_DATA);
  protected readonly email = this.data.email;
  /**
   * The title is read as HTML, so the subject is escaped before it goes into the markup: A < B
   * shows as typed instead of being parsed as a tag. The lang attribute marks the subject as
   * French whatever the language of the page.
   */
  protected readonly config = { htmlTitle: `<span lang="fr">${escapeHtml(this.email.subject)}</span>` };
  protected readonly content = bodyAsHtml(this.email);
  /**
   * The template gets a list in either case, empty when there was nothing to load.
   */
  protected readonly attachments = this.data.attachments?.payload ?? [];
  /**
   * Depends on the box as well as on the message, which is why the dialog is told its type.
   */
  protected readonly isDisplayRespondButton = canReply(this.email, this.data.type);
  protected readonly permissions = WRITE_PERMISSIONS;

  protected readonly writer = messageWriter();
  protected readonly deleting = submission();

  constructor() {
    // Tells the saver on opening that this message can't be answered, rather than leaving him to
    // look for the button.
    if (!this.isDisplayRespondButton) {
      this.app.showSnackBar({
        message: 'customer-service#component.customer-service.messagerie.no-reply-button-displayed',
        opts: { duration: 6000 },
      });
    }
  }

  protected downloadDocument(attachment: PieceMessage): void {
    this.help.downloadDocument(this.email.activityid, this.email.boite, attachment);
  }

  protected deleteMessage(): void {
    // While a deletion is on its way, another click doesn't even open the confirmation, so the
    // request isn't sent twice.
    if (this.deleting.pending()) return;
    // Only prepared here: it runs when the saver confirms. The second function closes the dialog
    // after the deletion has succeeded; on a failure the message stays open.
    const remove = () =>
      this.deleting.send(
        () => this.help.deleteMessage(this.email.activityid, this.email.boite),
        () => this.ref.close(true),
      );
    // The second button has no action of its own, so choosing it leaves the message untouched.
    this.dialog.modal({
      title: 'help#mailbox.delete.title',
      msg: 'help#mailbox.delete.text',
      primaryBtn: { label: 'help#mailbox.delete.confirm', do: remove },
      secondaryBtn: { label: 'help#mailbox.delete.keep' },
    });
  }
}

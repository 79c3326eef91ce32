/*
 * Lists one box of messages and opens them one at a time. The list reloads whenever box or page
 * changes. A chosen row goes through a single pipe set up in the constructor: load the message,
 * show it in a dialog, and, once that closes on a message read for the first time, offer the
 * running survey. The rows' unread marks combine what the server said with what was opened here,
 * since opening a message doesn't reload the list.
 */
import { ChangeDetectionStrategy, Component, inject, linkedSignal, signal } from '@angular/core';
import { rxResource, takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import type { EnteteMessage, MessageSmb } from '@zuv/models';
import {
  catchError,
  EMPTY,
  exhaustMap,
  finalize,
  map,
  type Observable,
  of,
  Subject,
  switchMap,
  takeUntil,
} from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { type BoxType, RECEIVED_TYPE, SENT_TYPE } from '../../core/messagerie/messagerie.model';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { SharedModule } from '../../shared/shared.module';
import { SubnavComponent } from '../../shared/subnav/subnav.component';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { NothingComponent } from '../../shared/ui/nothing/nothing.component';
import { SpinnerComponent } from '../../shared/ui/spinner/spinner.component';
import { WRITE_PERMISSIONS } from '../help.model';
import { HELP_PROVIDER } from '../help.provider';
import { lastPageInfo } from '../pager/last-page-info';
import { PagerComponent } from '../pager/pager.component';
import { whileOpen } from '../while-open';
import type { MessageDialogData } from './message-modal.component';
import { messageWriter } from './message-writer';
import type { SurveyDialogData } from './survey-modal.component';

/** The secure mailbox: received and sent messages, a page at a time. */
@Component({
  selector: 'app-mail-box',
  imports: [
    LoadedDirective,
    NothingComponent,
    PagerComponent,
    SharedModule,
    SpinnerComponent,
    SubnavComponent,
  ],
  templateUrl: './mail-box.component.html',
  styleUrl: './mail-box.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MailBoxComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly help = inject(HELP_PROVIDER);
  private readonly dialog = dialogOpener();
  /**
   * Undefined until the facade answers, which isUnread() treats as not being an adviser.
   */
  private readonly isAgentCloneur = toSignal(this.help.isAgentCloneur());

  protected readonly navInformation = { text: { key: 'ui.page.pagetitle.messagerie' }, backLink: 'help' };
  protected readonly types = [RECEIVED_TYPE, SENT_TYPE] as const;
  protected readonly permissions = WRITE_PERMISSIONS;
  protected readonly writer = messageWriter();

  /** A record, so that the same box can be asked for again. */
  protected readonly box = signal<{ type: BoxType }>({ type: RECEIVED_TYPE });
  /**
   * Each new box record resets it, even one of the same type: from page 3 of the sent messages,
   * asking for them again leads to page 1.
   */
  protected readonly page = linkedSignal({ source: this.box, computation: () => 1 });
  protected readonly messages = rxResource({
    // Builds a new object whenever box or page changes, so a box asked for again is loaded again
    // even if its type and page are the same.
    params: () => ({ ...this.box(), page: this.page() }),
    stream: ({ params: { type, page } }) =>
      type === SENT_TYPE ? this.app.getSentsmb(page) : this.app.getHeaderssmb(page),
  });
  protected readonly pageInfo = lastPageInfo(this.messages, this.box);

  /** The message that is loading, and those that were opened since the page was. */
  protected readonly opening = signal<string | null>(null);
  private readonly opened = signal<readonly string[]>([]);
  /**
   * Rows are sent here and not opened directly, so that one pipe can decide which clicks count.
   */
  protected readonly chosen = new Subject<EnteteMessage>();

  constructor() {
    // exhaustMap drops clicks while a message is loading or open. The survey comes after it, so a
    // new click is accepted then; takeUntil ends the survey at that click, because switchMap alone
    // would wait for the next message to be closed, and one already read gives nothing. An error
    // that got this far would end the pipe and no row would open any more, hence the catches
    // further down.
    this.chosen
      .pipe(
        // Until a message has opened, no other row is taken for read.
        exhaustMap(header => this.showMessageContentModal(header)),
        switchMap(read => this.startSatisfactionSurvey(read).pipe(takeUntil(this.chosen))),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  protected loadMessages(type: BoxType): void {
    this.box.set({ type });
  }

  /** What an adviser reads stays unread for the saver. */
  protected isUnread({ activityid, isRead }: EnteteMessage): boolean {
    // A row looks read as soon as it starts to load. If the load fails, opening is cleared and the
    // id never reaches opened, so the row turns unread again.
    const isSeen = this.opening() === activityid || this.opened().includes(activityid);
    // With isRead false and the id in opened, a saver gets false and an adviser true. A message
    // that the server gives as read is never unread.
    return !isRead && (!isSeen || !!this.isAgentCloneur());
  }

  /** Gives the message once it is closed, if it was read for the first time. */
  private showMessageContentModal(header: EnteteMessage): Observable<MessageSmb> {
    // Taken before the load, as the saver may switch boxes while it runs. The dialog and the
    // reload after a deletion then still use the box that the message came from.
    const { type } = this.box();
    return this.load(header).pipe(
      switchMap(message => {
        // Noted only now that the message has loaded. The array is replaced, not changed in place,
        // so that the signal notifies its readers.
        this.opened.update(ids => [...ids, header.activityid]);
        const data: MessageDialogData = { ...message, type };
        // The dialog's code is fetched on demand and isn't part of the mailbox page.
        const load = () => import('./message-modal.component').then(m => m.MessageModalComponent);
        return whileOpen(this.dialog.open<boolean>(load, data, { panelClass: 'dlg-large' })).pipe(
          switchMap(isDeleted => {
            // Sets a new box record, which drops the deleted row and goes back to the first page.
            if (isDeleted) this.loadMessages(type);
            // isRead is the state that came with the loaded message. True gives nothing, so no
            // survey follows; false passes the message on.
            return message.email.isRead ? EMPTY : of(message.email);
          }),
        );
      }),
    );
  }

  private load({ activityid, boite }: EnteteMessage): Observable<Omit<MessageDialogData, 'type'>> {
    // Cleared by the finalize below when the load succeeds, fails or is abandoned, so a row can't
    // stay marked as loading.
    this.opening.set(activityid);
    // The answer is a list, and its first entry is used. An empty list throws in the map and is
    // then told like any failed load. Attachments are requested only if the message counts some,
    // and if they fail the message isn't shown either.
    return this.help.loadMessage(activityid, boite).pipe(
      map(([first]) => first!.emaildata),
      switchMap(email =>
        email.numattachments > 0
          ? this.help
              .loadMessageAttachements(activityid, boite)
              .pipe(map(attachments => ({ email, attachments })))
          : of({ email, attachments: null }),
      ),
      catchError(() => {
        // Unlike the survey's failures, this one is told, because the saver asked for the message.
        // EMPTY then frees the pipe for the next click.
        this.app.showSnackBar({ message: 'help#mailbox.message-failed', opts: { duration: 6000 } });
        return EMPTY;
      }),
      finalize(() => this.opening.set(null)),
    );
  }

  /** The saver did not ask for it: whatever keeps it from starting goes untold. */
  private startSatisfactionSurvey(message: MessageSmb): Observable<unknown> {
    if (!this.help.hasPermission('enquete.repondre')) return EMPTY;
    // Each step needs the one before: the running survey's name, then an answer sheet created for
    // this message, then the dialog with the sheet's id. No sheet is created without a running
    // survey, and a sheet without an id opens nothing.
    return this.help.loadEnqueteEnCours().pipe(
      switchMap(({ payload: running }) => {
        const enquete = running?.nomEnquete;
        if (!enquete) return EMPTY;
        return this.help
          .createReponseEnquete(message)
          .pipe(
            switchMap(({ payload: sheet }) =>
              sheet?.id ? this.openSurvey({ enquete, reponse: sheet.id }) : EMPTY,
            ),
          );
      }),
      catchError(() => EMPTY),
    );
  }

  private openSurvey(data: SurveyDialogData): Observable<unknown> {
    // Staying subscribed while the dialog is open is what lets the next chosen row end it.
    return whileOpen(
      this.dialog.open(() => import('./survey-modal.component').then(m => m.SurveyModalComponent), data),
    );
  }
}

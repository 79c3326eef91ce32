import { inject, Injectable, Injector, PendingTasks, type Type } from '@angular/core';
import { Actions, ofActionDispatched } from '@ngxs/store';
import { AsyncSubject, type Observable } from 'rxjs';
import { LateFiles } from '../../core/app/late-files';
import { Logout } from '../../core/security/auth.action';
import { focusPage } from '../../core/utils/focus-page';
import { DialogModalConfig } from './dialog-modal.config';

/*
 * Dialogs load when they are opened, and the dialog machinery with the first of them.
 *
 *     private readonly dialog = dialogOpener();
 *
 *     // The generic dialog: title, text and up to three buttons.
 *     this.dialog.modal({ title: 'x#…', msg: 'x#…', primaryBtn: { label: 'x#…', do: () => this.cancel() } });
 *
 *     // A dialog of one's own.
 *     this.dialog
 *       .open<string>(() => import('./iban/iban-dialog.component').then(m => m.IbanDialogComponent), data)
 *       .closed.subscribe(iban => …);
 *
 * The component injects `DIALOG_DATA` and `DialogRef` of `@angular/cdk/dialog` and frames its body with
 * `<zuv-dialog>`, which gives the dialog its name. A spec that opens none provides
 * `{ provide: DialogOpener, useValue: { open: vi.fn(() => ({ closed: of('result') })) } }`.
 */

export interface DialogOptions {
  /** Neither Escape nor a press outside closes the dialog. So it is without a cross too: only the buttons lead out. */
  disableClose?: boolean;
  /** False: the browser's Back doesn't close it either. */
  closeOnNavigation?: boolean;
  /** "mat-fullscreen-modal" fills the screen; "dlg-large" is a panel at the right for what is read at length. */
  panelClass?: string;
  /** What gets the focus, as a selector; without it the dialog itself, so that its title is read first. */
  focus?: string;
  /** Name of a dialog without the frame `zuv-dialog`, as a finished text. */
  ariaLabel?: string;
}

export interface OpenedDialog<R> {
  /**
   * Gives the result once, after the dialog has closed; late listeners get it too.
   * It ends without one when the dialog did not load, or when the session ended before the saver closed it.
   */
  readonly closed: Observable<R | undefined>;
  close(result?: R): void;
}

/** Opens dialogs that see what the caller sees, the facade of a lazy area included. Call it in a field. */
export function dialogOpener() {
  const opener = inject(DialogOpener);
  const injector = inject(Injector);
  const open = <R = unknown>(load: () => Promise<Type<unknown>>, data?: unknown, options?: DialogOptions) =>
    opener.open<R>(injector, load, data, options);
  return {
    open,
    modal: (config: Partial<DialogModalConfig>, options?: DialogOptions) =>
      open<false>(
        () => import('./dialog-modal.component').then(m => m.DialogModalComponent),
        new DialogModalConfig(config),
        options,
      ),
    closeAll: () => opener.closeAll(),
  };
}

@Injectable({ providedIn: 'root' })
export class DialogOpener {
  private readonly lateFiles = inject(LateFiles);
  private readonly tasks = inject(PendingTasks);
  private readonly opened = new Set<OpenedDialog<unknown>>();
  private readonly signedOut$ = inject(Actions).pipe(ofActionDispatched(Logout));

  open<R>(
    injector: Injector,
    load: () => Promise<Type<unknown>>,
    data?: unknown,
    options?: DialogOptions,
  ): OpenedDialog<R> {
    // Taken now: while the dialog loads, the focus may wander.
    const restoreFocus = document.activeElement as HTMLElement;
    const closed = new AsyncSubject<R | undefined>();
    let close = (result?: R) => {
      closed.next(result);
      closed.complete();
    };
    const dialog = { closed: closed.asObservable(), close: (result?: R) => close(result) };
    this.opened.add(dialog);
    // A session may end on its own: what the dialog tells of the saver must not stay on the screen.
    const signedOut = this.signedOut$.subscribe(() => {
      closed.complete();
      dialog.close();
    });
    closed.subscribe({
      complete: () => {
        this.opened.delete(dialog);
        signedOut.unsubscribe();
      },
    });

    this.tasks.run(async () => {
      try {
        const [{ openPanel }, component] = await Promise.all([import('./dialog-panel.component'), load()]);
        if (!this.opened.has(dialog)) return;
        const { focus: autoFocus = 'dialog', ...rest } = options ?? {};
        const disableClose = data instanceof DialogModalConfig && !data.closable;
        const ref = openPanel<R>(injector, component, {
          disableClose,
          ...rest,
          data,
          autoFocus,
          restoreFocus,
        });
        close = result => ref.close(result);
        ref.closed.subscribe(() => {
          // What had the focus may be gone, and a dialog that the page opens itself took it from nothing.
          const isLast = this.opened.size === 1;
          if (isLast && document.activeElement === document.body) focusPage({ preventScroll: true });
        });
        ref.closed.subscribe(closed);
      } catch (error) {
        closed.complete();
        void this.lateFiles.tellMissing(error);
      }
    });
    return dialog;
  }

  /** A dialog shows, or is on its way. */
  get isOpen(): boolean {
    return this.opened.size > 0;
  }

  /** How many show, or are on their way. */
  get count(): number {
    return this.opened.size;
  }

  closeAll(): void {
    for (const dialog of [...this.opened].reverse()) dialog.close();
  }
}

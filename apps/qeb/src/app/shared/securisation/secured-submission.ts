import { DestroyRef, inject, type Signal, signal } from '@angular/core';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import type { ConfirmOperationEnum, ConfirmOperationResponseDto, CredentialOrSMSCode } from '@zuv/models';
import { isUnanswered } from '@zuv/services';
import { parseRedirectUrl } from '@zuv/utils';
import {
  BehaviorSubject,
  defer,
  map,
  merge,
  type Observable,
  of,
  Subject,
  take,
  throwIfEmpty,
  timeout,
} from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { ERROR_PROVIDER } from '../../core/error-handler/error.provider';
import { toZuvError, type ZuvError, ZuvErrorType } from '../../core/error-handler/zuv-error';
import { OpenOrders } from '../../core/http/open-orders';
import { SEC_OP_PROVIDER } from '../../core/operation/securisation-operation/securisation-operation.provider';
import { dialogOpener, type OpenedDialog } from '../dialog/dialog-opener';
import type { Message } from '../glossim/message';
import { MessagePipe } from '../glossim/message.pipe';
import { type ChangeSummary, type Refusal } from './securisation-dialog.model';
import { securisation } from './securisation-dialog';

export interface SecuredRequest<T> {
  kind: ConfirmOperationEnum;
  /** What the dialog repeats above the code. */
  summary?: ChangeSummary;
  /** Goes before each attempt, however long it takes: gives the batch, or fails with the `Message` to show. */
  proofs?: () => Observable<string | null>;
  /** Sends the change with all four fields of the second factor, and gives its answer. */
  request: (credential: CredentialOrSMSCode, idLotUpload: string | null) => Observable<T>;
  /** The change is recorded and the dialog closed. */
  done: (answer: T) => void;
  /** The reason for a refusal other than a wrong code. Without one, the dialog gives the back end's own. */
  explain?: (error: ZuvError) => Message | undefined;
  /** The dialog whose button was pressed. The code's dialog takes its place; closing it before that gives up. */
  replaces?: OpenedDialog<unknown>;
  /** The code's dialog opens. */
  opened?: () => void;
  /** Gives the dialog a back button; the dialog is closed when this is called. */
  back?: () => void;
  /** Nothing is known to be recorded, and the dialog is gone or never came. Not called after `back`. */
  cancelled?: () => void;
  /** In place of `cancelled`, once she has closed the dialog after a refusal of what she chose: it is to be read anew. */
  refused?: () => void;
  /**
   * Shows whether a change without an answer was recorded. Needed for one that the history never tells of. Once the screen
   * is gone, its address opens instead.
   */
  showOutcome?: () => void;
}

export interface SecuredSubmission {
  /** From the press until the dialog has closed and no answer is awaited. */
  readonly pending: Signal<boolean>;
  /** Does nothing while an earlier one is pending. */
  send<T>(request: SecuredRequest<T>): void;
}

/** After this, nobody knows whether the request has arrived. */
export const PATIENCE_MS = 60_000;

/**
 * Sends what needs the saver's second factor: asks for the confirmation, opens its dialog, sends, closes, and has
 * plans, operations and requests read anew, after a refusal too. Call it in a field, with the names of its error
 * records: a request that fails is recorded under the first, and a slice may use any of them.
 *
 *     protected readonly sending = securedSubmission(ErrorRachatEnum.VALIDATION_RACHAT_ERR);
 *
 *     this.sending.send({
 *       kind: ConfirmOperationEnum.REMBOURSEMENT,
 *       request: credential => this.rachat.post({ ...order, ...credential }),
 *       done: operation => this.journey.finish(operation),
 *     });
 *
 * The request's stream gives its answer as soon as the back end has accepted: it must not wait for a reload.
 */
export function securedSubmission(...errorNames: string[]): SecuredSubmission {
  const app = inject(APP_PROVIDER);
  const errors = inject(ERROR_PROVIDER);
  const operations = inject(SEC_OP_PROVIDER);
  const orders = inject(OpenOrders);
  const messages = inject(MessagePipe);
  const screen = inject(DestroyRef);
  const dialogs = dialogOpener();
  const pending = signal(false);
  let dialog: OpenedDialog<unknown> | undefined;

  inject(GLOSSIM_PROVIDER).loadNamespaces(['shared'], () => undefined);
  screen.onDestroy(() => dialog?.close());

  const tell = (message: Message) =>
    app.showSnackBar({ message: messages.transform(message), action: 'OK', opts: { duration: 10_000 } });

  const askForCode = (kind: ConfirmOperationEnum) =>
    operations.confirmOperation([kind]).pipe(take(1), throwIfEmpty(), timeout(PATIENCE_MS));

  /** Not tied to the screen: a write always ends, and its outcome is told wherever the saver is by then. */
  const outcomeOf = <T>(request: () => Observable<T>) => {
    const recorded = errors.getErrors(errorNames.map(name => ({ name }))).pipe(map(error => ({ error })));
    return merge(
      recorded,
      defer(request).pipe(
        throwIfEmpty(),
        map(answer => ({ answer })),
      ),
    ).pipe(take(1), timeout(PATIENCE_MS));
  };

  const leadToOutcome = (page: string, show?: () => void) => {
    operations.operationRecorded();
    dialogs.modal(
      {
        title: 'shared#sending.unanswered.title',
        msg: `shared#sending.unanswered.${show ? 'check_text' : 'text'}`,
        closable: false,
        primaryBtn: {
          label: `shared#sending.unanswered.${show ? 'check' : 'history'}`,
          do: () => {
            dialogs.closeAll();
            if (!show) return app.navigate(['/journal']);
            if (!screen.destroyed) return show();
            const { url, queryParams } = parseRedirectUrl(page);
            app.navigate([url], queryParams);
          },
        },
      },
      // "Back" would close it, and lead to the entries of what may be recorded.
      { closeOnNavigation: false },
    );
  };

  function confirm<T>(order: SecuredRequest<T>, confirmation: ConfirmOperationResponseDto): void {
    const pending$ = new BehaviorSubject(false);
    const refusals$ = new Subject<Refusal>();
    const renewed$ = new Subject<ConfirmOperationResponseDto>();
    const page = app.currentUrl;
    let isOpen = true;
    let hasEnded = false;
    let isOutdated = false;

    const end = (then?: () => void) => {
      if (hasEnded) return;
      hasEnded = true;
      opened.close();
      pending.set(false);
      if (!screen.destroyed) then?.();
    };

    const giveUp = () => end((isOutdated && order.refused) || order.cancelled);

    const accepted = (answer: T) => {
      operations.operationRecorded();
      if (screen.destroyed) tell('ui.page.error.demande_acceptee');
      end(() => order.done(answer));
    };

    const turnDown = (reason: Message) => {
      pending$.next(false);
      if (isOpen) return refusals$.next({ reason });
      tell(reason);
      giveUp();
    };

    const refused = (error: ZuvError) => {
      if (isUnanswered(error)) {
        end(order.cancelled);
        return leadToOutcome(page, order.showOutcome);
      }
      // What the saver chose from may have changed since it was read, and so may his account or its mandate.
      isOutdated = error.status === 409 || error.status === 422;
      if (isOutdated) {
        operations.operationOutdated();
        app.refreshIndividu();
      }
      const isWrongCode = error.status === 401 || error.status === 403;
      turnDown(
        isWrongCode
          ? `ui.component.securisation.message_erreur_${confirmation.numeroOperation}`
          : (order.explain?.(error) ?? reasonOf(error)),
      );
    };

    const send = (credential: CredentialOrSMSCode, idLotUpload: string | null) => {
      const sent = outcomeOf(() => order.request(credential, idLotUpload));
      // A dialog changes her record: whoever goes back from that orders nothing twice.
      (order.replaces ? sent : orders.follow(sent, screen)).subscribe({
        next: outcome => ('error' in outcome ? refused(outcome.error) : accepted(outcome.answer)),
        error: (error: unknown) => {
          const name = errorNames[0] ?? order.kind;
          const refusal = { ...toZuvError(name, error, ZuvErrorType.FONCTIONNELLE), error };
          errors.addError(refusal);
          refused(refusal);
        },
      });
    };

    const emitCredentialOrCode = (credential: CredentialOrSMSCode) => {
      if (pending$.value || hasEnded) return;
      pending$.next(true);
      (order.proofs?.() ?? of(null)).subscribe({ next: batch => send(credential, batch), error: turnDown });
    };

    let isRenewing = false;
    const emitNewCode = () => {
      if (isRenewing || pending$.value) return;
      isRenewing = true;
      askForCode(order.kind)
        .subscribe({
          next: renewed => renewed$.next(renewed),
          error: (failure: unknown) => refusals$.next({ reason: whyNoCode(failure) }),
        })
        .add(() => (isRenewing = false));
    };

    const back = order.back && (() => pending$.value || end(order.back));
    const opened = (dialog = dialogs.open(
      ...securisation(
        { ...confirmation, ...order.summary, pending$, refusals$, renewed$ },
        { emitCredentialOrCode, emitNewCode, back },
      ),
    ));
    opened.closed.subscribe({
      complete: () => {
        isOpen = false;
        if (!pending$.value) giveUp();
      },
    });
  }

  return {
    pending: pending.asReadonly(),
    send(order) {
      if (pending()) return;
      pending.set(true);
      let isGivenUp = false;
      order.replaces?.closed.subscribe({ complete: () => (isGivenUp = true) });
      askForCode(order.kind).subscribe({
        next: confirmation => {
          if (screen.destroyed || isGivenUp) return pending.set(false);
          order.replaces?.close();
          order.opened?.();
          confirm(order, confirmation);
        },
        error: (failure: unknown) => {
          pending.set(false);
          if (screen.destroyed) return;
          tell(whyNoCode(failure));
          order.cancelled?.();
        },
      });
    },
  };
}

/** Without a confirmed mobile number, asking again never helps. */
const whyNoCode = (failure: unknown): Message =>
  (failure as { status?: unknown } | undefined)?.status === 403
    ? 'shared#sending.no_mobile'
    : 'shared#sending.no_code';

/** What the back end says of a request that it turns down; its own failures are of no use to the saver. */
function reasonOf({ status = 0, message, error }: ZuvError): Message {
  const said = message ?? (error as { error?: { message?: unknown } } | undefined)?.error?.message;
  return status < 500 && typeof said === 'string' && said ? said : 'ui.page.error.generic_error';
}

import { HttpErrorResponse } from '@angular/common/http';

/** The sign-in that was to be approved waits no more: it has expired, or another device has answered. */
export function isOver(failure: unknown): boolean {
  return hasStatus(failure, 410);
}

/** The sign-in still waits, for another saver than the one who answered. */
export function isOfAnother(failure: unknown): boolean {
  return hasStatus(failure, 404);
}

/** Why an answer didn't count, as a translation key. */
export function approvalRefusal(failure: unknown): string {
  const reason = isOver(failure) ? 'expired' : isOfAnother(failure) ? 'other' : 'unsent';
  return `ui.notification.push2fa.${reason}`;
}

function hasStatus(failure: unknown, status: number): boolean {
  return failure instanceof HttpErrorResponse && failure.status === status;
}

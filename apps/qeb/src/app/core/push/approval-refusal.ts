import { HttpErrorResponse } from '@angular/common/http';

/** The sign-in that was to be approved waits no more: it has expired, or another device has answered. */
export function isOver(failure: unknown): boolean {
  return failure instanceof HttpErrorResponse && [404, 410].includes(failure.status);
}

/** Why an answer didn't count, as a translation key. */
export function approvalRefusal(failure: unknown): string {
  return `ui.notification.push2fa.${isOver(failure) ? 'expired' : 'unsent'}`;
}

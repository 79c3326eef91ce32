import type { ValidatorFn } from '@angular/forms';
import { groupInternational } from '@zuv/utils';

/** "+33612345678" becomes "+33 6 12 34 56 78". Overseas numbers have a prefix of three digits; others stay as they are. */
export function formatFrenchNumber(mobile: string, isFromDom: boolean): string {
  return (isFromDom ? /^\+\d{12}$/ : /^\+33\d{9}$/).test(mobile) ? groupInternational(mobile) : mobile;
}

/** Refuses what can't be a French mobile. How long a number may be is for another rule to say. */
export function frenchNumber(prefix: string): ValidatorFn {
  return ({ value }) => {
    const number = String(value ?? '');
    const isMobile = number.length === 10 ? /^0[67]/ : number.length === 9 ? /^[67]/ : /^/;
    return prefix !== '+33' || isMobile.test(number) ? null : { frenchNumber: true };
  };
}

import { map, type Observable } from 'rxjs';

/** What opens something outside the application when it is pressed. */
const LEADS_OUT = 'input[type=file], a[target=_blank], a[href^="tel:"], a[href^="mailto:"]';
/**
 * The saver is to fetch a code from his messages, to take the picture of a document, or to go to his bank's
 * application, for the number of his account or to approve a card payment.
 */
const WAITS_FOR_HIM = '[autocomplete=one-time-code], input[type=file], [formcontrolname=iban], .kr-embedded';

/** The application has sent the saver out itself: to the camera, another page, the settings. Until he does something else. */
let isErrand = false;

document.addEventListener(
  'click',
  ({ target }) => void (isErrand = target instanceof Element && !!target.closest(LEADS_OUT)),
  true,
);

/** Call it before something opens over the application without such a press. */
export function beginErrand(): void {
  isErrand = true;
}

/** Departures and returns, where an errand is no departure. */
export function withoutErrands(active$: Observable<boolean>): Observable<boolean> {
  return active$.pipe(
    map(isActive => {
      const isHere = isActive || isErrand || document.querySelector(WAITS_FOR_HIM) !== null;
      isErrand &&= !isActive;
      return isHere;
    }),
  );
}

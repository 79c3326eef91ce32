import { map, type Observable } from 'rxjs';

/** What opens something outside the application when it is pressed. */
const LEADS_OUT = 'input[type=file], a[target=_blank]';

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
      const isHere = isActive || isErrand;
      isErrand &&= !isActive;
      return isHere;
    }),
  );
}

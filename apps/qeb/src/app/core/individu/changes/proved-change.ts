/*
 * Reports a change to analytics twice, before the call and once its answer is in, both times under
 * the same batch identifier. The call itself runs through `settle`, which dispatches the caller's
 * actions on success and an error under the caller's name on failure.
 */
import type { HttpErrorResponse } from '@angular/common/http';
import type { Observable } from 'rxjs';
import { PublishEventTag } from '../../atinternet';
import type { TagUpload } from '../../atinternet';
import type { IndividuContext } from '../individu.model';
import { errorOf, settle } from './outcome';

/** How a call ended, for analytics. */
export const callStatus = ({ status }: HttpErrorResponse): TagUpload['statutAppel'] =>
  status === 408 || status === 503 ? '[timeout]' : '[nok]';

/** Sends a change whose proofs are already uploaded, and reports the batch's progress to analytics. */
export function sendProved(
  ctx: IndividuContext,
  idLotUpload: string | null | undefined,
  call: Observable<unknown>,
  accepted: (received: PublishEventTag) => object[],
  errorName: string,
): Observable<void> {
  const event = (etape: TagUpload['etape'], statutAppel: TagUpload['statutAppel'] = '[ok]') =>
    new PublishEventTag({
      idLotUpload: idLotUpload ?? undefined,
      typeUpload: '[a_priori]',
      statutAppel,
      etape,
    });
  // Goes out as soon as the function is called, ahead of any subscription to the stream it
  // returns.
  ctx.dispatch(event('[envoi]'));
  // On success the closing event is only handed to `accepted`: the caller has to put it among its
  // actions, or the answer goes unreported. On failure it is dispatched here, a 503 as `[timeout]`
  // and a 500 as `[nok]`.
  return settle(
    ctx,
    call,
    () => accepted(event('[retour_serveur]')),
    failure => [event('[retour_serveur]', callStatus(failure)), errorOf(errorName, failure)],
  );
}

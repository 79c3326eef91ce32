import type { SaverCall } from './routes';

/**
 * What a saver reports of himself: he has seen this, acknowledged that. An adviser who reads in his name is answered
 * like him, and nothing is kept: it is all still new to the saver.
 */
export function seenBySaver<TheCall extends SaverCall>(
  keep: (call: TheCall) => void,
): (call: TheCall) => void {
  return call => {
    if (!call.session.agentCloneur) keep(call);
  };
}

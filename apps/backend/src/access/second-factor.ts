import { ConfirmOperationEnum } from '@zuv/models';
import { z } from 'zod';
import { confirms, maskedPhoneOf, type OperationKind, sendCode } from './codes';
import type { Fields } from '../http/fields';
import { typedPassword } from './keypads';
import { isPassword } from './passwords';
import { Refusal } from '../http/refusal';
import type { SaverCall } from '../http/routes';

const WRONG = {
  sms: 'Le code saisi est incorrect ou a expiré.',
  password: 'Le mot de passe saisi est incorrect.',
};

const CONFIRMATION = z.object({ listOperations: z.array(z.enum(ConfirmOperationEnum)).min(1) });

/** Begins a confirmation: what the code dialog needs to ask for the saver's own second factor. */
export function askConfirmation({ run, saver, body }: SaverCall): Record<string, unknown> {
  const { listOperations } = body.read(CONFIRMATION);
  return saver.secondFactor === 'sms'
    ? {
        numeroOperation: 1,
        idEvenement: sendCode(run, saver, listOperations),
        numeroTelephone: maskedPhoneOf(saver),
      }
    : { numeroOperation: 2, idEvenement: '' };
}

/**
 * Lets a sensitive request pass only with the saver's second factor, `{ code, codeVerify }` of its body:
 * the code of an event that was asked for this kind of operation, or the password with its keypad. The saver's
 * record says which of the two: a request can't choose the one that was stolen.
 */
export function confirmed(call: SaverCall, kind: OperationKind, fields: Fields = call.body): void {
  const verify = fields.optional('codeVerify') ?? '';
  check(call, kind, fields.optional('code') ?? '', verify);
  // Each confirmation has an event or a keypad of its own. Digits without a keypad may well be a second order.
  if (verify) call.onlyOnce();
}

/** The same for a device, whose update names the event `idEvt` and sets what it says, however often it comes. */
export function confirmedDevice(call: SaverCall, kind: OperationKind): void {
  check(call, kind, call.body.optional('code') ?? '', call.body.optional('idEvt') ?? '');
}

function check({ run, saver, needs }: SaverCall, kind: OperationKind, code: string, verify: string): void {
  needs('individuOperation.valider');
  const right =
    saver.secondFactor === 'sms'
      ? confirms(run, saver, kind, verify, code)
      : isPassword(run, saver.individu.login, typedPassword(run, verify, code));
  if (!right) throw new Refusal(403, WRONG[saver.secondFactor]);
}

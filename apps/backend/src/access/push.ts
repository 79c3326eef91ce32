import { ofRun } from '../run/memory';
import { Refusal } from '../http/refusal';
import type { Call } from '../http/routes';
import type { Run } from '../run/run';
import type { Saver } from '../savers/saver';
import { MINUTE, Tickets } from '../run/tickets';

/** A sign-in that waits for the saver's answer on one of his phones. */
export interface Approval {
  saver: Saver;
  /** The device that signs in. */
  uuid: string;
  answer: 'none' | 'yes' | 'no';
}

export const approvals = ofRun(() => new Tickets<Approval>());
/** The sign-in that was asked last, for each saver who hasn't answered yet. */
const pending = ofRun(() => new Map<Saver, string>());

/**
 * Sends the question to the phones with push approval; null when there is none, or when it is one of
 * them that signs in. Only the last question can be answered.
 */
export function askApproval({ run }: Call, saver: Saver, uuid: string | null) {
  const phones = saver.devices.filter(
    device => device.terminalDeConfiance && device.is2FAActive && device.hasFcmToken,
  );
  if (phones.length === 0 || phones.some(phone => phone.uuid === uuid)) return null;
  if (!uuid) throw new Refusal(400);
  const before = pendingApproval(run, saver);
  if (before) approvals({ run }).end(before);
  const jti = approvals({ run }).issue({ saver, uuid, answer: 'none' }, 5 * MINUTE);
  pending({ run }).set(saver, jti);
  return { jti, devices: phones.map(phone => phone.nomDuTerminal ?? phone.platform) };
}

export function pendingApproval(run: Run, saver: Saver): string | undefined {
  return pending({ run }).get(saver);
}

/** Notes an answer; a question that is no longer open gives 404 or 410. */
export function answerApproval(run: Run, jti: string, valid: boolean, saver?: Saver): void {
  const approval = approvals({ run }).look(jti);
  if (saver && approval.saver !== saver) throw new Refusal(404);
  if (approval.answer !== 'none') throw new Refusal(410);
  approval.answer = valid ? 'yes' : 'no';
  pending({ run }).delete(approval.saver);
}

import type { Run } from '../run/run';
import type { Saver, SentMessage } from '../savers/saver';

/** Nothing leaves this machine: what a saver is sent waits at "/local/messages". */
export function send(run: Run, saver: Saver, message: Omit<SentMessage, 'date'>): void {
  saver.messages.unshift({ ...message, date: run.now });
}

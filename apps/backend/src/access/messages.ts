import type { Run } from '../run/run';
import type { Message, Saver } from '../savers/saver';

/** Nothing leaves this machine: what a saver is sent waits at "/local/messages". */
export function send(run: Run, saver: Saver, message: Omit<Message, 'date'>): void {
  saver.messages.unshift({ ...message, date: run.now });
}

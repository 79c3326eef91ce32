import { setTimeout as wait } from 'node:timers/promises';

const TAKES = 60;

/** Answers after the same time whoever was asked for, so that nobody learns who has an account. */
export function evenly<TheCall>(answer: (call: TheCall) => unknown): (call: TheCall) => Promise<unknown> {
  return async call => {
    const [result] = await Promise.allSettled([(async () => answer(call))(), wait(TAKES)]);
    if (result.status === 'rejected') throw result.reason;
    return result.value;
  };
}

import { DestroyRef, inject, signal } from '@angular/core';
import type { ReadAmount } from './read-amount';

const PAUSE = 300;

/** A negative entry is 0, and too much is `max`. */
export function cap(typed: ReadAmount, max: number | null | undefined): ReadAmount {
  if (typed.fault?.name === 'negative') return { value: 0, fault: null };
  return typed.value === null ? typed : { ...typed, value: Math.min(typed.value, max ?? Infinity) };
}

/**
 * Keeps what is being typed until the saver pauses: a field that showed its cap at each key could not be typed in.
 * `paused` is called after each pause, and when the field is left before.
 */
export function typingPause(paused?: () => void) {
  const entry = signal<ReadAmount | null>(null);
  let pause: ReturnType<typeof setTimeout> | undefined;
  const end = () => {
    clearTimeout(pause);
    if (!entry()) return;
    entry.set(null);
    paused?.();
  };
  inject(DestroyRef).onDestroy(() => clearTimeout(pause));
  return {
    entry: entry.asReadonly(),
    end,
    hold(typed: ReadAmount): void {
      clearTimeout(pause);
      entry.set(typed);
      pause = setTimeout(end, PAUSE);
    },
  };
}

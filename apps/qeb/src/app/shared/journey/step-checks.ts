import { DestroyRef, inject, Injectable } from '@angular/core';

/** False keeps the saver on the step. */
type Check = () => boolean | void;

/** What the widgets inside a step do when its main button is pressed. */
@Injectable()
export class StepChecks {
  readonly all = new Set<Check>();

  /** Runs each of them: every widget shows its own fault. */
  pass(): boolean {
    return ![...this.all].map(check => check()).includes(false);
  }
}

/**
 * For a widget that may stand in `<app-step>`: runs `check` at each press of the main button, before the step
 * judges. It applies what is pending, or gives false and marks its field `aria-invalid`. Call it in a constructor.
 */
export function beforeNext(check: Check): void {
  const checks = inject(StepChecks, { optional: true });
  checks?.all.add(check);
  inject(DestroyRef).onDestroy(() => checks?.all.delete(check));
}

import { DestroyRef, inject, Injectable } from '@angular/core';

/** False keeps the saver on the step. */
type Check = () => boolean | void;

/** What the saver must agree to; true once he does. */
type Question = () => Promise<boolean>;

/** What the widgets inside a step do when its main button is pressed. */
@Injectable()
export class StepChecks {
  readonly all = new Set<Check>();
  readonly questions = new Set<Question>();

  /** Runs each of them: every widget shows its own fault. */
  pass(): boolean {
    return ![...this.all].map(check => check()).includes(false);
  }

  /** One question after the other, up to the first that is refused. */
  async agree(): Promise<boolean> {
    for (const question of this.questions) if (!(await question())) return false;
    return true;
  }
}

/**
 * For a widget that may stand in `<app-step>`: runs `check` at each press of the main button, before the step
 * judges. It applies what is pending, or gives false and marks its field `aria-invalid`. Call it in a constructor.
 */
export function beforeNext(check: Check): void {
  addTo(inject(StepChecks, { optional: true })?.all, check);
}

/** The same for a question: the step asks it once nothing else stands against going on, and waits for a yes. */
export function askBeforeNext(question: Question): void {
  addTo(inject(StepChecks, { optional: true })?.questions, question);
}

function addTo<T>(set: Set<T> | undefined, one: T): void {
  set?.add(one);
  inject(DestroyRef).onDestroy(() => set?.delete(one));
}

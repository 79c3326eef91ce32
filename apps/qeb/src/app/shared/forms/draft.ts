import { effect, type ModelSignal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { FormGroup } from '@angular/forms';

/** What a form held when its dialog closed, files included. Only the form that wrote it reads it. */
export type Draft = object | undefined;

/** Fills the form from its draft, and keeps the draft up to date. Call it in the constructor. */
export function keepDraft(form: FormGroup, draft: ModelSignal<Draft>): void {
  // once, when the inputs are there
  effect(() => untracked(() => draft() && form.patchValue(draft()!)));
  form.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => draft.set(form.getRawValue()));
}

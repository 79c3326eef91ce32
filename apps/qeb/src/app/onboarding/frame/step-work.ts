import { computed, DestroyRef, effect, inject, type Signal } from '@angular/core';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { type Submission, submission } from '../../shared/forms/submission';

/** What a step does for the saver, one thing at a time, behind the application's ring. Call it in a field. */
export function stepWork(): Submission & { /** For `app-failure-note`. */ message: Signal<string> } {
  const app = inject(APP_PROVIDER);
  const work = submission();
  effect(() => app.setLoading(work.pending()));
  inject(DestroyRef).onDestroy(() => app.setLoading(false));
  return { ...work, message: computed(() => (work.failure() ? 'ui.page.error.generic_error' : '')) };
}

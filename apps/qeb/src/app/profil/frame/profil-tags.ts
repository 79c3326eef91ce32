import { inject } from '@angular/core';
import { APP_PROVIDER } from '../../core/app/app.provider';

/** Tells analytics what the saver looks at, and how far he is in a change. Call it in a field. */
export function profilTags() {
  const app = inject(APP_PROVIDER);
  const change = (chapter2?: string) => (name: string) =>
    app.setTc_vars({ name, chapter1: 'modifier', ...(chapter2 && { chapter2 }), level2: 3 });
  return {
    view: (name: string) => app.setTc_vars({ name, chapter1: 'consulter', level2: 3 }),
    act: change(),
    form: change('formulaire_modification'),
    confirmation: change('formulaire_confirmation'),
    accepted: change('validation_demande'),
  };
}

import { inject } from '@angular/core';
import { GLOSSIM_PROVIDER } from '@zuv/comp';

/** The namespaces of all pages of a plan; some of their texts are translated in code. */
export const TEXTS = ['dispositif', 'prime', 'versement', 'vuxo-core:vuxo'];

export function loadTexts(): Promise<void> {
  const glossim = inject(GLOSSIM_PROVIDER);
  return new Promise(done => glossim.loadNamespaces(TEXTS, done));
}

import type { EnvironmentProviders, Provider } from '@angular/core';
import { GLOSSIM_PROVIDER, GlossimState, type GlossimProvider, type Interpolation } from '@zuv/comp';
import { provideStore } from '@ngxs/store';

type States = NonNullable<Parameters<typeof provideStore>[0]>;

/** A store with these slices, and texts that show as their key followed by the values filled in. */
export function provideTexts(states: States = []): (Provider | EnvironmentProviders)[] {
  const text = (key: string, values: Interpolation = {}) => [key, ...Object.values(values)].join(' ');
  const glossim: Partial<GlossimProvider> = {
    translateKey: text,
    translateHtml: text,
    splitKey: key => ({ namespace: 'default', key }),
    loadKey: () => undefined,
    loadNamespaces: (_namespaces, done) => done(),
  };
  return [provideStore([GlossimState, ...states]), { provide: GLOSSIM_PROVIDER, useValue: glossim }];
}

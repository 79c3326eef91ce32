import { inject } from '@angular/core';
import { GLOSSIM_PROVIDER } from '@zuv/comp';

/** Gives the function that lets a key through only when it has a text: for keys made of a code. Call it in a field. */
export function knownText(): (fullKey: string) => string | undefined {
  const glossim = inject(GLOSSIM_PROVIDER);
  return fullKey => {
    const { namespace, key } = glossim.splitKey(fullKey);
    return glossim.loadKey(namespace, key) === undefined ? undefined : fullKey;
  };
}

export type TextStorage = Pick<Storage, 'getItem' | 'setItem' | 'removeItem'>;

/** A browser that blocks cookies throws when its storage is accessed: this falls back to memory. */
export function browserStorage(kind: 'localStorage' | 'sessionStorage'): TextStorage {
  try {
    return globalThis[kind];
  } catch {
    const texts = new Map<string, string>();
    return {
      getItem: key => texts.get(key) ?? null,
      setItem: (key, value) => void texts.set(key, value),
      removeItem: key => void texts.delete(key),
    };
  }
}

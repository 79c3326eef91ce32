export type TextStorage = Pick<Storage, 'getItem' | 'setItem' | 'removeItem'>;

/** A browser that refuses cookies throws on the mere mention of its storage: memory serves then. */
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

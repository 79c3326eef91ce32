export interface TextStorage {
  getItem(key: string): string | null;
  /** False where the text goes with this page. */
  setItem(key: string, value: string): boolean;
  removeItem(key: string): void;
  keys(): string[];
}

/** Where the browser's storage is switched off, blocked or full, what can't be written there lasts as long as the page. */
export function browserStorage(kind: 'localStorage' | 'sessionStorage'): TextStorage {
  const own = new Map<string, string>();
  const attempt = <T>(work: (storage: Storage) => T, otherwise: T): T => {
    try {
      return work(globalThis[kind]);
    } catch {
      return otherwise;
    }
  };
  return {
    getItem: key => own.get(key) ?? attempt(storage => storage.getItem(key), null),
    setItem(key, value) {
      own.set(key, value);
      return attempt(storage => {
        storage.setItem(key, value);
        return own.delete(key);
      }, false);
    },
    removeItem(key) {
      own.delete(key);
      attempt(storage => storage.removeItem(key), undefined);
    },
    keys: () => attempt(Object.keys, []),
  };
}

import { browserStorage } from './browser-storage';

const full = {
  getItem: (key: string) => (key === 'uuid' ? 'known' : null),
  setItem: () => {
    throw new DOMException('full', 'QuotaExceededError');
  },
  removeItem: () => undefined,
};

it.each([
  ['switched off', null, null],
  ['full', full, 'known'],
])(
  'a storage that is %s costs what is written its life after the page, and nothing else',
  (_state, found, uuid) => {
    vi.stubGlobal('localStorage', found);
    const storage = browserStorage('localStorage');
    expect(storage.getItem('uuid')).toBe(uuid);
    expect(storage.setItem('langue', 'en-GB')).toBe(false);
    expect(storage.getItem('langue')).toBe('en-GB');
    storage.removeItem('langue');
    expect(storage.getItem('langue')).toBeNull();
    vi.unstubAllGlobals();
  },
);

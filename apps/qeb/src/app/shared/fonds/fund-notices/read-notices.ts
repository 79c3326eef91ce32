import { InjectionToken } from '@angular/core';

/** The funds' notices that the saver has read for the order in hand. A journey empties it when it ends. */
export const READ_NOTICES = new InjectionToken<Set<string>>('READ_NOTICES', { factory: () => new Set() });

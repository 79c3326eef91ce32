import { InjectionToken } from '@angular/core';
import { browserStorage } from '../utils/browser-storage';

/** All preferences of the application live in one group. */
export const PREFERENCES_GROUP = 'zuv';

/** Small texts that outlive the session. Nothing secret: they are stored in the clear. */
export interface Preferences {
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
  /** Moves what an older version kept outside the group; `existing` had a value here already. */
  migrate(): Promise<{ existing: string[]; migrated: string[] }>;
}

/** Prefix of the storage before groups existed. */
const OLD_PREFIX = '_cap_';

export class BrowserPreferences implements Preferences {
  private readonly storage = browserStorage('localStorage');

  async get(key: string): Promise<string | null> {
    return this.storage.getItem(name(key));
  }

  async set(key: string, value: string): Promise<void> {
    this.storage.setItem(name(key), value);
  }

  async remove(key: string): Promise<void> {
    this.storage.removeItem(name(key));
  }

  async migrate(): Promise<{ existing: string[]; migrated: string[] }> {
    const existing: string[] = [];
    const migrated: string[] = [];
    for (const old of this.storage.keys().filter(key => key.startsWith(OLD_PREFIX))) {
      const key = old.slice(OLD_PREFIX.length);
      if (this.storage.getItem(name(key)) !== null) {
        existing.push(key);
      } else {
        this.storage.setItem(name(key), this.storage.getItem(old) ?? '');
        migrated.push(key);
      }
    }
    return { existing, migrated };
  }
}

const name = (key: string) => `${PREFERENCES_GROUP}.${key}`;

export const PREFERENCES = new InjectionToken<Preferences>('PREFERENCES', {
  providedIn: 'platform',
  factory: () => new BrowserPreferences(),
});

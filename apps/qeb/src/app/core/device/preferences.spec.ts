import { TestBed } from '@angular/core/testing';
import { DeviceIdentity } from './device-identity';
import { PREFERENCES } from './preferences';

describe('preferences and device identity', () => {
  beforeEach(() => localStorage.clear());

  it('moves what was stored before groups existed, and keeps newer values', async () => {
    localStorage.setItem('_cap_login', '10000001');
    localStorage.setItem('_cap_langue', 'fr-FR');
    localStorage.setItem('zuv.langue', 'en-GB');
    const preferences = TestBed.inject(PREFERENCES);

    expect(await preferences.migrate()).toEqual({ existing: ['langue'], migrated: ['login'] });
    expect(await preferences.get('login')).toBe('10000001');
    expect(await preferences.get('langue')).toBe('en-GB');
  });

  it('names the installation once, for two callers at the same time and for the next run', async () => {
    const identity = TestBed.inject(DeviceIdentity);
    const [first, second] = await Promise.all([identity.identifier(), identity.identifier()]);
    TestBed.resetTestingModule();

    expect(first).toMatch(/^[0-9a-f]{32}$/);
    expect(second).toBe(first);
    expect(await TestBed.inject(DeviceIdentity).identifier()).toBe(first);
  });
});

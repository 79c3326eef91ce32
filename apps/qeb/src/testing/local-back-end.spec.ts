import { HttpClient, provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { PATHS } from '@zuv/models';
import { firstValueFrom } from 'rxjs';
import { localBackEnd } from './local-back-end';

describe('a spec with a local back end', () => {
  const backEnd = localBackEnd();
  const get = (path: string) => firstValueFrom(TestBed.inject(HttpClient).get(path));
  beforeEach(() => TestBed.configureTestingModule({ providers: [provideHttpClient()] }));

  it('keeps what it changes', async () => {
    await backEnd.turn({ today: '2026-03-14' });
    expect(await backEnd.ask('PUT', '/local/switches', {})).toMatchObject({ today: '2026-03-14' });
  });

  it('starts each test afresh', async () => {
    expect(await backEnd.ask('PUT', '/local/switches', {})).toMatchObject({ today: null });
    expect(await get(PATHS.session)).toEqual({ isAuthenticated: false });
  });
});

import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { localBackEnd } from '../../../testing/local-back-end';
import { saverStore } from '../../../testing/saver-store';
import { Retraite } from './retraite';

describe('the retirement of a saver', () => {
  const backEnd = localBackEnd();

  it.each([
    ['who has plans and contracts', '10000001', true, ['73500412', '48213007']],
    [
      'whose contracts alone wait for it, one of article 82',
      '10000088',
      false,
      ['73500412', '48218802', '48218803'],
    ],
  ])('%s', async (_, login, frees, drawn) => {
    await saverStore(backEnd, login);
    const retraite = TestBed.inject(Retraite);
    expect(await firstValueFrom(retraite.hasFreedPlans())).toBe(frees);
    const codes = retraite.drawnContracts().map(({ codeDispositifMetier }) => codeDispositifMetier);
    expect([...new Set(codes)]).toEqual(drawn);
  });
});

import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { localBackEnd } from '../../../../testing/local-back-end';
import { saverStore } from '../../../../testing/saver-store';
import { OPERATIONS_PROVIDER } from './operations.provider';

describe('the operations facade', () => {
  const backEnd = localBackEnd();

  async function start(login?: string) {
    const { sent } = await saverStore(backEnd, login);
    const operations = TestBed.inject(OPERATIONS_PROVIDER);
    const changed = vi.fn();
    operations.changed$.subscribe(changed);
    return { operations, changed, deleted: () => sent.filter(request => request.startsWith('DELETE')) };
  }

  it('gives each of two requests under way its own answer', async () => {
    const { operations } = await start();
    const ids = ['OI-4095', 'OI-4096'];
    const details = await Promise.all(ids.map(id => firstValueFrom(operations.getDetailsOi(id))));
    expect(details.map(({ idOpeInd }) => idOpeInd)).toEqual(ids);
  });

  it('cancels an operation, then its request; one that is too late keeps its request', async () => {
    const { operations, changed, deleted } = await start();
    await expect(operations.cancelOperation({ idOpeInd: 'OI-4095', idDS: 'DS-1001' })).rejects.toMatchObject({
      status: 409,
    });
    await operations.cancelOperation({ idOpeInd: 'OI-4096', idDS: 'DS-1001' });
    expect(deleted()).toEqual([
      'DELETE ./api/operation/OI-4095',
      'DELETE ./api/operation/OI-4096',
      'DELETE ./api/demande/DS-1001',
    ]);
    expect(changed).toHaveBeenCalledTimes(2);
  });

  it.each([
    ['10000001', { ofac: false, valid: true, abroad: false }],
    ['10000025', { ofac: false, valid: false, abroad: false }],
    ['10000027', { ofac: false, valid: true, abroad: true }],
    ['10000029', { ofac: true, valid: true, abroad: false }],
  ])('knows what may hold up a payment to %s', async (login, expected) => {
    const { operations } = await start(login);
    const ofac = await firstValueFrom(operations.isAlertOfac());
    expect({ ofac, valid: operations.hasIbanValide(), abroad: operations.hasIbanInternational() }).toEqual(
      expected,
    );
  });

  it.each([
    ['10000001', false],
    ['10000029', 503],
  ])('holds no payment to %s up for want of his employments, unless they decide', async (login, expected) => {
    await backEnd.turn({ failures: [{ path: '/api/salaries', status: 503 }] });
    const { operations } = await start(login);
    const alert = firstValueFrom(operations.isAlertOfac());
    expect(await alert.catch(({ status }: { status: number }) => status)).toBe(expected);
  });
});

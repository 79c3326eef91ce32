/*
 * Asks a local back end for several forms at once, then for one again, to check that answers
 * aren't mixed up and that a form already held costs no request.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, forkJoin } from 'rxjs';
import { localBackEnd } from '../../../testing/local-back-end';
import { saverStore } from '../../../testing/saver-store';
import { BulletinOptions } from './bulletin-options';

describe('the forms for bonuses', () => {
  const backEnd = localBackEnd();

  it('gives each its own when several are asked for at once, and null for one that does not exist', async () => {
    const { sent } = await saverStore(backEnd);
    const forms = TestBed.inject(BulletinOptions);
    const ask = (...refs: string[]) =>
      firstValueFrom(forkJoin(refs.map(ref => forms.getBulletinOptionsOrNull(ref))));
    const found = await ask('OI-5001', 'OI-9999', 'OI-5002');
    expect(found.map(form => form && [form.idOpeInd, form.operationCollective?.cadre])).toEqual([
      ['OI-5001', 'NORMAL'],
      null,
      ['OI-5002', 'PPV'],
    ]);

    // The store holds one operation at a time, so this makes OI-5001 the held one before requests
    // are counted.
    await ask('OI-5001');
    sent.length = 0;
    await ask('OI-5001');
    expect(sent).toEqual([]);
  });
});

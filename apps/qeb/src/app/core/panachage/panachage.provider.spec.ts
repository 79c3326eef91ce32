/*
 * Checks that an operation recorded in mid-journey makes the affiliations outdated without
 * removing them.
 */
import { TestBed } from '@angular/core/testing';
import { VERSEMENT_PATHS } from '@zuv/models';
import { firstValueFrom } from 'rxjs';
import { localBackEnd } from '../../../testing/local-back-end';
import { saverStore } from '../../../testing/saver-store';
import { OperationRecorded } from '../operation/operation-recorded.action';
import { PANACHAGE_PROVIDER } from './panachage.provider';

const backEnd = localBackEnd();

it('an operation recorded meanwhile leaves a journey its contract, and the next one reads it anew', async () => {
  const { dispatch, sent } = await saverStore(backEnd, '10000045');
  const panachage = TestBed.inject(PANACHAGE_PROVIDER);
  await firstValueFrom(panachage.getAffiliations());
  await dispatch(new OperationRecorded());
  // Read straight from the store with no reload, so the old contracts must still be there.
  expect(panachage.getCompartiment('48213045', 'VVDF')).toBeDefined();
  await firstValueFrom(panachage.getAffiliations());
  await firstValueFrom(panachage.getAffiliations());
  // The first load is one call and the first read after the operation the second; the last read
  // uses what is held.
  expect(sent.filter(request => request.includes(VERSEMENT_PATHS.affiliations))).toHaveLength(2);
});

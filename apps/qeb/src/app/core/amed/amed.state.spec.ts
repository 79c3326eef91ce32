import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideStates } from '@ngxs/store';
import type { SyntheseAmed } from '@zuv/models';
import { localBackEnd } from '../../../testing/local-back-end';
import { saverStore } from '../../../testing/saver-store';
import {
  GetAmedRequest,
  SetRepartitionDispositifAmed,
  SetSouhaitAmed,
  SetStepsSaisieAmed,
  ValidateOperationAmedRequest,
  ValidateOperationAmedSuccess,
} from './amed.action';
import { AmedState } from './amed.state';

const backEnd = localBackEnd();
const WISH = { collected: 250, current: 750 };

it.each([
  ['the same wish', new SetSouhaitAmed({ ...WISH }), [true, true, true]],
  ['another wish', new SetSouhaitAmed({ collected: 0, current: 1000 }), [true, false, false]],
  ['the same form', new GetAmedRequest('OI-7401'), [true, true, true]],
  ['another form', new GetAmedRequest('OI-9999'), [false, false, false]],
  [
    'a refusal',
    new ValidateOperationAmedRequest({ instructions: [], pourcentageDefaut: 1 }),
    [true, true, true],
  ],
  ['a late answer to another form', new ValidateOperationAmedSuccess({} as SyntheseAmed), [true, true, true]],
])('keeps of wish, amounts and steps what still holds after %s', async (_, action, held) => {
  const { store, dispatch } = await saverStore(backEnd, '10000074');
  createEnvironmentInjector([provideStates([AmedState])], TestBed.inject(EnvironmentInjector));
  await dispatch(new GetAmedRequest('OI-7401'));
  await dispatch(new SetSouhaitAmed(WISH));
  await dispatch(new SetRepartitionDispositifAmed({ maintien: 0, reblocage: 750, arbitrage: {} }));
  await dispatch(new SetStepsSaisieAmed([{ operation: 'reblocage', code: 'PEG' }]));

  await dispatch(action);
  expect([
    !!store.selectSnapshot(AmedState.getSouhaitForm),
    !!store.selectSnapshot(AmedState.getRepartitionDispositifAmedForm),
    !!store.selectSnapshot(AmedState.getSteps),
  ]).toEqual(held);
});

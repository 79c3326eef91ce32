import { CAMILLE } from '../../../testing/sign-in';
import { localBackEnd } from '../../../testing/local-back-end';
import { saverStore } from '../../../testing/saver-store';
import { NewDispositifRequest } from './dispositifs.action';
import { DispositifsState } from './dispositifs.state';

describe('the plans of a saver', () => {
  const backEnd = localBackEnd();

  it.each([
    [
      CAMILLE,
      [
        ['73500412', 3264.9],
        ['PEG', 12846.86],
        ['PERCOL', 18402.1],
        ['48213007', 6917.48],
        ['ACTIO', 2568.66],
        ['CCB', 0],
      ],
    ],
    [
      '10000012',
      [
        ['Z1', 0],
        ['Z2', 0],
        ['Z3', 0],
      ],
    ],
    ['10000013', [['48213013', 8600]]],
    ['10000015', []],
  ])('%s sees these cards, family by family: %j', async (login, cards) => {
    const { store, dispatch } = await saverStore(backEnd, login);
    await dispatch(new NewDispositifRequest());
    const cartes = store.selectSnapshot(DispositifsState.getCartes);
    expect(cartes?.map(({ codeDispositifMetier, mtBrut }) => [codeDispositifMetier, mtBrut])).toEqual(cards);
  });
});

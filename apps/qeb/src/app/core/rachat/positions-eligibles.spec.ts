import type { PositionDispositif, PositionsEligibles } from '@zuv/models';
import { withNonEligible } from './positions-eligibles';

it.each([
  ['its master plan', 'S1', [true, true]],
  ['itself without one', null, [false, true]],
])('takes from %s whether a sub-plan has pockets', (_from, idDispositifMaitre, expected) => {
  const parts = [false, true].map(flagDeployePacte => ({ idDispositifMaitre, flagDeployePacte }));
  const master = { idDispositif: 'S1', flagDispositifMaitre: true, flagDeployePacte: true };
  const { dispositifs } = withNonEligible(
    { dispositifs: parts } as unknown as PositionsEligibles,
    [master as PositionDispositif],
    false,
  );
  expect(dispositifs.map(one => one.flagDeployePacte)).toEqual(expected);
});

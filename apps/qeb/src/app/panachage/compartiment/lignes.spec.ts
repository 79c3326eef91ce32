import type { Compartiment, FondsCompartiment } from '@zuv/models';
import { linesOf } from '../../shared/allocation/compartment-allocation';
import { startOf } from './lignes';

it.each<[string, Partial<FondsCompartiment>, number[]]>([
  ['what is held', { mtBrut: 100 }, [70, 10, 20]],
  ['nothing in a fund that takes no money any more', { mtBrut: 100, fondsVerrouille: true }, [70, 0, 20]],
  ['the allocation in force where an amount is missing', {}, [60, 40, 0]],
])('a switch of the savings opens with %s', (_what, fund, shares) => {
  const fonds = [
    { idFonds: 'F1', pourcentage: 40, ...fund },
    { idFonds: 'F2', pourcentage: 0, mtBrut: 200 },
  ];
  const compartiment = {
    montantEncours: 1000,
    dispositifs: [
      { idDispositif: 'P', modeGestion: 'PILOTE', pourcentage: 60 },
      { idDispositif: 'L', modeGestion: 'LIBRE', fonds },
    ],
  } as Compartiment;
  expect(linesOf(compartiment).map(startOf(undefined, compartiment).shareOf)).toEqual(shares);
});

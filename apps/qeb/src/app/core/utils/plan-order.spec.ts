import { getFondsSort, ordreDispositifs, sortByCodeRegroupement } from './plan-order';

describe('ordreDispositifs', () => {
  const plans = [
    { id: 'ES 2', ordreAffichageCodeDisp: '1', ordreAffichageDispositif: 2 },
    { id: 'ES 0', ordreAffichageCodeDisp: '1', ordreAffichageDispositif: 0 },
    { id: 'ES 10', ordreAffichageCodeDisp: '1', ordreAffichageDispositif: 10 },
    { id: 'ER', ordreAffichageCodeDisp: '2', ordreAffichageDispositif: 1 },
  ];

  it.each([
    ['abondement', ['ES 10', 'ES 2', 'ES 0', 'ER']],
    ['versement-es', ['ER', 'ES 10', 'ES 2', 'ES 0']],
  ])('for "%s"', (type, order) => {
    expect(ordreDispositifs([...plans], type).map(({ id }) => id)).toEqual(order);
  });
});

it.each([
  ['N', ['A 1', 'B 3', 'C 3', 'sans risque']],
  ['Y', ['C 3', 'sans risque', 'A 1', 'B 3']],
])('funds of a plan with its own order "%s"', (flagForcageOrdreFond, order) => {
  const positionsSalarieFondsDto = [
    { libelleFonds: 'C 3', SRRI: '3', ordreAffichage: 1 },
    { libelleFonds: 'sans risque', SRRI: null, ordreAffichage: 2 },
    { libelleFonds: 'B 3', SRRI: '3', ordreAffichage: 4 },
    { libelleFonds: 'A 1', SRRI: '1', ordreAffichage: 3 },
  ];
  const sorted = getFondsSort({ flagForcageOrdreFond, positionsSalarieFondsDto });
  expect(sorted.map(({ libelleFonds }) => libelleFonds)).toEqual(order);
});

it('plan cards come by family, then by their own order', () => {
  const cards = ['HES 1', 'ES 10', 'PER 1', 'ES 2'].map(name => {
    const [codeRegroupement = '', order] = name.split(' ');
    return { name, codeRegroupement, ordreAffichage: Number(order) };
  });
  expect(cards.sort(sortByCodeRegroupement()).map(({ name }) => name)).toEqual([
    'PER 1',
    'ES 2',
    'ES 10',
    'HES 1',
  ]);
});

import { asHeld } from './as-held';

it.each([
  [200, { F01: 1000, F02: 1000, F07: 1000 }, [66.66, 66.67, 66.67]],
  [200, { F05: 0, F01: 1000, F02: 1000, F07: 1000 }, [0, 66.66, 66.67, 66.67]],
  [1000, { F01: 2000, F02: 1000 }, [666.67, 333.33]],
])('%d € over %j gives %j', (total, holdings, amounts) => {
  const lines = Object.entries(holdings).map(([idDispositif, held]) => ({ idDispositif, held, label: '' }));
  const split = asHeld(lines, total);
  expect(lines.map(line => split.get(line))).toEqual(amounts);
});

it('gives the odd cent to the smallest identifier that is a number', () => {
  const lines = ['F01', '30', '4'].map(idFonds => ({
    idDispositif: 'S',
    fond: { idFonds },
    held: 1,
    label: '',
  }));
  const split = asHeld(lines, 100);
  expect(lines.map(line => split.get(line))).toEqual([33.33, 33.33, 33.34]);
});

/*
 * Checks with tables of cases that the percentages sent add up to 100, that the euros they pay add
 * up to the source, and where the smallest amount that can be sent lies.
 */
import { sumAmounts } from '@zuv/utils';
import { montantMin, montantsPayes, pourcentagesAmed } from './pourcentages';

// In the third row the fund lines each round to 29.17, which with 12.5 makes 100.01, so the first
// of the equal lines drops to 29.16. In the fifth there is no fund line: 0.13 and 99.88 make
// 100.01, and the share left becomes 99.87.
it.each([
  [333.33, 333.33, [333.24, 0.1], ['33.33', '0.01', '33.33'], 33.33],
  [0, 0, [333.33, 333.33, 333.34], ['33.34', '33.33', '33.33'], 0],
  [125, 0, [291.66, 291.68, 291.66], ['29.16', '29.17', '29.17', '12.5'], 0],
  [1000, 0, [], ['100'], 0],
  [1.25, 998.75, [], ['0.13'], 99.87],
  [0, 1000, [], [], 100],
])(
  'of 1 000 €, %d collected, %d left and %j placed are sent as %j and %d',
  (collected, maintien, montants, sent, left) => {
    const fonds = montants.map(montant => ({ idInstruction: 'fund', montant }));
    const body = pourcentagesAmed({ montantSource: 1000, collected, maintien, fonds, idRachat: 'out' });
    expect(body.instructions.map(({ pourcentage }) => pourcentage)).toEqual(sent);
    expect(body.pourcentageDefaut).toBe(left);
  },
);

// 1234.56 of 20 000 is sent as 6.17 %, which pays 1234; of 80 000 it is 1.54 %, which pays 1232.
it.each([
  [20_000, 1234.56, 18_765.44, [], 1234],
  [20_000, 1234.56, 8765.44, [10_000], 1234],
  [80_000, 1234.56, 0, [78_765.44], 1232],
])(
  'of %d €, %d collected, %d left and %j placed pay %d',
  (montantSource, collected, maintien, montants, paid) => {
    const fonds = montants.map(montant => ({ idInstruction: 'fund', montant }));
    const payes = montantsPayes({ montantSource, collected, maintien, fonds, idRachat: 'out' });
    expect(payes.collected).toBe(paid);
    expect(sumAmounts([payes.collected, payes.maintien, ...payes.fonds])).toBe(montantSource);
  },
);

it.each([
  [20_000, 1],
  [12_345.67, 0.62],
  [100, 0.01],
])('of %d €, nothing below %d € can be sent', (montantSource, least) => {
  const share = (montant: number) =>
    pourcentagesAmed({ montantSource, collected: montant, maintien: 0, fonds: [], idRachat: 'out' })
      .instructions;
  expect(montantMin(montantSource)).toBe(least);
  // A collected share that rounds to 0 gets no instruction, so one cent less than the minimum
  // leaves the list empty.
  expect([share(least).length, share(least - 0.01).length]).toEqual([1, 0]);
});

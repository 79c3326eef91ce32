import { toPourcentages } from './pourcentages';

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
    const body = toPourcentages({ montantSource: 1000, collected, maintien, fonds, idRachat: 'out' });
    expect(body.instructions.map(({ pourcentage }) => pourcentage)).toEqual(sent);
    expect(body.pourcentageDefaut).toBe(left);
  },
);

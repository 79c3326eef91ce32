import type { CarteDispositif } from '../../core/dispositifs/cartes';
import { mapToCartesDashboard } from './cartes-dashboard';

const NONE = {};
const ZUV = { flagPercolaZUV: true };
const ASSU = { flagPercolaAssu: true };

it.each([
  [0.01, NONE, false, 'amount'],
  [-5, NONE, true, 'amount'],
  [0, ASSU, false, 'amount'],
  [0, NONE, false, 'invitation'],
  [0, ZUV, false, 'nothing'],
  [-5, ASSU, false, 'invitation'],
  [-5, ZUV, false, 'nothing'],
  [900, { typeDispositif: 'ART39' }, false, 'nothing'],
])('a plan with %d € %j (annuitant: %s) shows %s', (mtBrut, fields, isSalarieRentier, shown) => {
  const carte = { mtBrut, flagPercolaAssu: false, flagPercolaZUV: false, ...fields } as CarteDispositif;
  const cards = mapToCartesDashboard([carte], isSalarieRentier);
  expect(
    cards.map(({ displayMontant, displayCallToAction }) => [displayMontant, displayCallToAction]),
  ).toEqual({ amount: [[true, false]], invitation: [[false, true]], nothing: [] }[shown]);
});

it('tells contracts of one name and company apart by their numbers', () => {
  const contract = (nomEntreprise: string, numeroContratPER: string) =>
    ({
      mtBrut: 1,
      libelleCarte: 'Contrat',
      nomEntreprise,
      listeDispositifsDto: [{ numeroContratPER }],
    }) as CarteDispositif;
  const cards = mapToCartesDashboard(
    [contract('Ostrevane', '1'), contract('Cardoval', '2'), contract('Ostrevane', '3')],
    false,
  );
  expect(cards.map(({ numero }) => numero)).toEqual(['1', null, '3']);
});

/*
 * Checks how the names of plans are completed so that the saver can tell them apart.
 */
import type { CarteDashboard } from '../cartes/cartes-dashboard';
import { partsOfTotal } from './parts';

it('tells plans of one name apart, by company or by number', () => {
  const carte = (nomEntreprise: string, numero: string | null, libelleCarte = 'Épargne groupe') =>
    ({ libelleCarte, nomEntreprise, numero, mtBrut: 100, codeRegroupement: 'ES' }) as CarteDashboard;
  const cartes = [
    carte('Cardoval', null),
    carte('Verlanne', '1'),
    carte('Verlanne', '2'),
    carte('Verlanne', '3', 'Contrat'),
    carte('Verlanne', null, 'Retraite'),
  ];
  // The company is added only where another company has a plan of the same name, the number
  // wherever there is one. "Contrat" exists at one company and gets its number alone; "Retraite"
  // has no number and stays bare.
  expect(partsOfTotal(cartes, 0).map(({ libelle }) => libelle)).toEqual([
    'Épargne groupe (Cardoval)',
    'Épargne groupe (Verlanne, 1)',
    'Épargne groupe (Verlanne, 2)',
    'Contrat (3)',
    'Retraite',
  ]);
});

import { sortPeriodicites } from './periodicites';

it('offers the most frequent payment first, after names that it does not know', () => {
  const received = ['Annuelle', 'mensuelle', 'Mensuelle', 'Semestrielle', 'Autre', 'Trimestrielle'];
  const sorted = sortPeriodicites(Object.freeze(received.map(valeur => ({ valeur }))));
  expect(sorted.map(({ valeur }) => valeur).join()).toBe(
    'mensuelle,Autre,Mensuelle,Trimestrielle,Semestrielle,Annuelle',
  );
});

import { isEpargneRetraite, isEpargneSalariale, isHorsEpargneSalariale } from './plan-family';

it.each([
  ['PERCO', 'retraite'],
  ['PERUI', 'retraite'],
  ['ART 83', 'retraite'],
  ['ART39', 'retraite'],
  ['HES', 'hors'],
  ['PEG', 'salariale'],
  ['CET', 'salariale'],
  [undefined, undefined],
])('%s belongs to one family: %s', (type, family) => {
  const families = {
    retraite: isEpargneRetraite(type),
    salariale: isEpargneSalariale(type),
    hors: isHorsEpargneSalariale(type),
  };
  expect(Object.entries(families).flatMap(([name, belongs]) => (belongs ? [name] : []))).toEqual(
    family ? [family] : [],
  );
});

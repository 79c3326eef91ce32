import {
  isEpargneRetraite,
  isEpargneSalariale,
  isHorsEpargneSalariale,
  isRetraiteCollective,
} from './plan-family';

it.each([
  ['PERCO', 'retraite collective'],
  ['PERCOL', 'retraite collective'],
  ['PERCOLA', 'retraite'],
  ['PERUI', 'retraite'],
  ['ART 83', 'retraite'],
  ['ART39', 'retraite'],
  ['HES', 'hors'],
  ['PEG', 'salariale'],
  ['CET', 'salariale'],
  [undefined, undefined],
])('%s belongs to one family: %s', (type, family) => {
  const families = {
    [isRetraiteCollective(type) ? 'retraite collective' : 'retraite']: isEpargneRetraite(type),
    salariale: isEpargneSalariale(type),
    hors: isHorsEpargneSalariale(type),
  };
  expect(Object.entries(families).flatMap(([name, belongs]) => (belongs ? [name] : []))).toEqual(
    family ? [family] : [],
  );
});

import { familiesOf } from './families';

it.each([
  ['both families', { estIndividuZUV: true, estIndividuPER: true }, 'jyx', { first: '', isZuvAndJyx: true }],
  [
    'contracts only',
    { estIndividuZUV: false, estIndividuPER: true },
    'xiq',
    { first: '-jyx', isZuvAndJyx: false },
  ],
  [
    'no plan',
    { estIndividuZUV: false, estIndividuPER: false },
    'jyx',
    { first: '', isZuv: false, isJyx: false },
  ],
  ['a visitor of melvor', undefined, 'melvor', { first: '-jyx', isZuv: true, isJyx: false }],
  ['another visitor', undefined, 'wuz', { first: '' }],
])('tells which contents to open for %s', (_, individu, tcc, expected) => {
  expect(familiesOf(individu, tcc)).toMatchObject(expected);
});

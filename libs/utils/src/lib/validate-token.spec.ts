import { validateToken } from './validate-token';

const seconds = (offset: number) => Math.floor(Date.now() / 1000) + offset;
const withClaims = (claims: string) =>
  `a.${btoa(claims).replace(/\+/g, '-').replace(/\//g, '_').replace(/=+$/, '')}.c`;

it.each([
  ['none', undefined, false],
  ['an empty one', '', false],
  ['one that expired two days ago', withClaims(`{"exp":${seconds(-48 * 3600)}}`), false],
  ['a new one, by a clock some hours ahead', withClaims(`{"exp":${seconds(-3 * 3600)}}`), true],
  ['one that holds', withClaims(`{"exp":${seconds(60)},"sub":"?>?>~~"}`), true],
  ['one without a date', withClaims('{}'), true],
  ['one that says nothing readable', 'abc', true],
])('of the tokens, %s', (_name, token, valid) => {
  expect(validateToken(token)).toBe(valid);
});

/*
 * Compares how the same kinds are read from a JSON body and from an address. A body must hold the
 * real type, while an address holds texts that are converted: '12.5' is refused by the first and
 * becomes 12.5 in the second.
 */
import { expect, it } from 'vitest';
import { Fields, Query } from './fields';

type Kind = 'optional' | 'number' | 'flag' | 'day' | 'list';

it.each<[Kind, unknown, unknown]>([
  ['optional', 12, 400],
  ['number', 12.5, 12.5],
  ['number', '12.5', 400],
  ['flag', undefined, 400],
  ['flag', 'false', 400],
  ['day', '14/03/2026', '2026-03-14'],
  ['day', '2026-03-14', 400],
  ['day', '03/2026', 400],
  ['list', ['a', 'b'], ['a', 'b']],
  ['list', 'a,b', 400],
])('a body gives as %s, for %j: %j', (kind, value, result) => {
  expect(readAs(kind, new Fields({ value }))).toEqual(result);
});

it.each<[Kind, string, unknown]>([
  ['number', '12.5', 12.5],
  ['number', '', null],
  ['number', ' 12', 400],
  ['number', '1e3', 400],
  ['flag', 'true', true],
  ['flag', 'O', 400],
  ['list', 'a,b', ['a', 'b']],
])('an address gives as %s, for "%s": %j', (kind, value, result) => {
  expect(readAs(kind, new Query({ value }))).toEqual(result);
});

function readAs(kind: Kind, fields: Fields): unknown {
  try {
    // A thrown refusal is reduced to its status, so a 400 in the tables means refused, not read as
    // a number.
    return fields[kind]('value');
  } catch (refusal) {
    return (refusal as { status: number }).status;
  }
}

import { edit } from './masked-identifier';

/** "|" is the caret after the edit. */
it.each([
  ['types at the end', '12', '•2', '•23|', '123'],
  ['types in the middle', '123', '•••', '•9|••', '1923'],
  ['types once more what is shown', '123', '••3', '••33|', '1233'],
  ['pastes the rest', '1', '1', '123|', '123'],
  ['pastes over a part', '12345', '•••••', '•abc|••', '1abc45'],
  ['pastes over everything', '123', '•••', '98|', '98'],
  ['deletes the last character', '123', '•••', '••|', '12'],
  ['deletes in the middle', '123', '•••', '•|•', '13'],
  ['deletes everything', '123', '•••', '|', ''],
  ['pastes masks, which stand for nothing', '12', '••', '••••|', '12'],
  ['has it filled in by the browser', '12', '••', '|abc', 'abc'],
])('somebody %s', (_what, identifier, before, after, result) => {
  expect(edit(identifier, before, after.replace('|', ''), after.indexOf('|'))).toBe(result);
});

import { getCategorieProfilRisque, getIndividuCategory, getSsoClickTagInfo } from './tag-categories';

it.each([
  [0, 1],
  [0.01, 2],
  [-5, 2],
  [2000, 2],
  [2000.01, 3],
  [150_000, 6],
  [150_000.01, 7],
  [undefined, 1],
  [NaN, 1],
])('savings of %s are in category %s', (total, category) =>
  expect(getIndividuCategory(total)).toBe(category),
);

it.each([
  ['WEXIL-PRUDENT-1', 1],
  ['WEXIL-DYNAMIQUE-2', 5],
  ['AUTRE', '[0]'],
  [null, '[0]'],
])('the profile %s is in category %s', (code, category) =>
  expect(getCategorieProfilRisque(code)).toBe(category),
);

it('a link to an unknown page is tagged as the saver’s own page', () => {
  expect(getSsoClickTagInfo('autre')).toEqual({
    elem: '',
    name: 'fiche_detaillee',
    level2: '1',
    type: 'exit',
  });
});

/*
 * An empty text still appears as "nom=", whereas null and undefined leave no name behind.
 */
import { getHttpParamsFromObject } from './http-params';

it('sends 0, false and empty texts, and leaves out what is missing', () => {
  const params = getHttpParamsFromObject({
    offset: 0,
    flagRu: false,
    nom: '',
    type: null,
    categorie: undefined,
  });
  expect(params.toString()).toBe('offset=0&flagRu=false&nom=');
});

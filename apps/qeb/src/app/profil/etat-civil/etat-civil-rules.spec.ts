import { etatCivilRules } from './etat-civil-rules';

const adressePrincipaleDto = {
  voie: null,
  lieuDit: null,
  codePostal: '44000',
  ville: 'NANTES',
  pays: 'FRANCE',
};
const COMPLETE = {
  civilite: 'MME',
  nom: 'VERRIER',
  prenom: 'Camille',
  idAdressePrincipale: 'A-1',
  adressePrincipaleDto,
};
const NO_ADDRESS = { idAdressePrincipale: null, adressePrincipaleDto: null };

it.each([
  [{}, true, 'PRESENT', true, []],
  [{}, true, 'SORTI', false, []],
  [{ civilite: null }, true, 'PRESENT', true, ['a_completer_entreprise']],
  [{ prenom: '' }, false, 'PRESENT', false, ['a_completer']],
  [{ civilite: null, ...NO_ADDRESS }, true, 'SORTI', false, ['sans_adresse', 'a_completer']],
  [{ adressePrincipaleDto: { ...adressePrincipaleDto, ville: null } }, true, 'SORTI', false, []],
  [{ idAdressePrincipale: null }, true, 'SORTI', false, []],
  [{ civilite: null }, true, undefined, false, []],
])(
  'a saver with %j, two proofs %s, %s: through his employer %s, held up by %j',
  (more, flag, statut, demandeEntreprise, texts) => {
    expect(etatCivilRules({ ...COMPLETE, ...more }, flag, statut)).toEqual({
      demandeEntreprise,
      obstacles: texts.map(text => `profil#etat_civil.${text}`),
    });
  },
);

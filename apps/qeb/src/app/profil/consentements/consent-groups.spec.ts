import { IndividuConsentementEnum } from '@zuv/models';
import { changedByAll, getConsentementsWithInfos } from './consent-groups';

const { CONSENTEMENT_AGREGATEUR_WESAVE: PARTNER, CONSENTEMENT_PUSH_ENQUETES_SATISFACTION: SURVEYS } =
  IndividuConsentementEnum;
const consent = (nomProduit: string, gamme: string, statut?: boolean) => ({
  codeProduit: nomProduit,
  nomProduit,
  gamme,
  statut,
});

describe('the consents to be contacted', () => {
  const groups = getConsentementsWithInfos(
    [
      consent('letter', 'INTERET_LEGITIME'),
      consent('without-text', 'INTERET_LEGITIME', false),
      consent(SURVEYS, 'INTERET_LEGITIME', false),
      consent('offers', 'CONSENTEMENT'),
      consent('without-text', 'CONSENTEMENT'),
      consent(PARTNER, 'CONSENTEMENT'),
      consent('notices', 'REGLEMENTAIRE', true),
    ],
    key => (key.includes('without-text') ? undefined : key),
  );

  it('count as given without an answer under a legitimate interest alone', () => {
    expect(groups).toMatchObject([
      { statut: true, consents: [{ nomProduit: 'letter', statut: true }] },
      { statut: false, consents: [{ nomProduit: SURVEYS, statut: false }] },
      { statut: false, consents: [{ statut: undefined }, { statut: undefined }] },
    ]);
  });

  it.each([
    [true, [SURVEYS, 'offers']],
    [false, ['letter', 'offers']],
  ])('all set to %s change %j, and never give the partner’s', (statut, names) => {
    expect(changedByAll(groups, statut)).toMatchObject(names.map(nomProduit => ({ nomProduit, statut })));
  });
});

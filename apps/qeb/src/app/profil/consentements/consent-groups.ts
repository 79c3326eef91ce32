import { type Consentement, GammeConsentements, IndividuConsentementEnum } from '@zuv/models';

export interface ConsentGroup {
  gamme: 'infos_utiles' | 'enquete_satisfaction' | 'services_complementaires';
  statut: boolean;
  showButton: boolean;
  consents: Consentement[];
}

/** One was given and none refused. */
const statutListeConsentement = (consents: readonly Consentement[]): boolean =>
  consents.some(({ statut }) => statut === true) && consents.every(({ statut }) => statut !== false);

/**
 * What the saver may be sent. A legitimate interest holds until he objects. A consent that no text names is left out:
 * nobody can give what he can't read. `ifKnown` is of `knownText`.
 */
export function getConsentementsWithInfos(
  all: readonly Consentement[],
  ifKnown: (key: string) => string | undefined,
): ConsentGroup[] {
  const named = all.filter(({ gamme = '', nomProduit }) =>
    (['title', 'label'] as const).every(text => ifKnown(consentText(gamme.toLowerCase(), nomProduit, text))),
  );
  const legitimate = named
    .filter(({ gamme }) => gamme === GammeConsentements.INTERET_LEGITIME)
    .map(consent => ({ ...consent, statut: consent.statut ?? true }));
  const isSurvey = ({ nomProduit }: Consentement) =>
    nomProduit === IndividuConsentementEnum.CONSENTEMENT_PUSH_ENQUETES_SATISFACTION;
  const group = (gamme: ConsentGroup['gamme'], showButton: boolean, consents: Consentement[]) => ({
    gamme,
    statut: statutListeConsentement(consents),
    showButton,
    consents,
  });
  return [
    group(
      'infos_utiles',
      true,
      legitimate.filter(consent => !isSurvey(consent)),
    ),
    group('enquete_satisfaction', false, legitimate.filter(isSurvey)),
    group(
      'services_complementaires',
      true,
      named.filter(({ gamme }) => gamme === GammeConsentements.CONSENTEMENT),
    ),
  ];
}

/** The consent to the aggregation partner is given with the partner's own terms: here it can only be withdrawn. */
export const isGivenElsewhere = ({ nomProduit, statut }: Consentement): boolean =>
  nomProduit === IndividuConsentementEnum.CONSENTEMENT_AGREGATEUR_WESAVE && !statut;

/** The consents that one answer for all would change, with that answer. */
export function changedByAll(groups: readonly ConsentGroup[], statut: boolean): Consentement[] {
  return groups
    .flatMap(({ consents }) => consents)
    .filter(consent => consent.statut !== statut && !isGivenElsewhere(consent))
    .map(consent => ({ ...consent, statut }));
}

/** The key of one of a consent's texts. */
export const consentText = (key: string, nomProduit: string, text: 'title' | 'label' | 'help'): string =>
  `profil#ui.page.profil.${key}.${nomProduit.toLowerCase()}_${text}`;

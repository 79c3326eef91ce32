import { type Individu, type Salarie, YesNoEnum } from '@zuv/models';
import type { Activations } from '../profil-provider.impl';

type Identity = Pick<
  Individu,
  'civilite' | 'nom' | 'prenom' | 'idAdressePrincipale' | 'adressePrincipaleDto'
>;

export const mainEmployer = (salaries: readonly Salarie[]): Salarie | undefined =>
  salaries.find(({ flagSalariePrincipal }) => flagSalariePrincipal === YesNoEnum.YES);

/** The saver still has to make the declaration of US persons. */
export const isOfacDue = (individu: Individu, { ofac }: Partial<Activations>): boolean =>
  !!ofac && individu.estSoumisOfac && !individu.flagOfacValide;

/** Who changes the civil status, and what keeps the saver from his declaration: a text each. */
export function etatCivilRules(individu: Identity, flagMajNom: boolean, statut: string | undefined) {
  const isIncomplete = !individu.civilite || !individu.nom || !individu.prenom;
  const demandeEntreprise = flagMajNom && statut === 'PRESENT';
  const isOwnChange = (!flagMajNom && statut === 'PRESENT') || statut === 'SORTI';
  const obstacles = [
    !individu.idAdressePrincipale &&
      !individu.adressePrincipaleDto?.ville &&
      'profil#etat_civil.sans_adresse',
    isIncomplete && demandeEntreprise && 'profil#etat_civil.a_completer_entreprise',
    isIncomplete && isOwnChange && 'profil#etat_civil.a_completer',
  ].filter(text => typeof text === 'string');
  return { demandeEntreprise, obstacles };
}

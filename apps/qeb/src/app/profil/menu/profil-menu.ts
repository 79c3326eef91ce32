/*
 * Builds the profile menu as plain data from the saver, the edition, the pending requests and the
 * activated features. Small helpers make the entries, drop those that don't apply and work out the
 * badges; the main function puts the groups together and splits them into two columns. It keeps no
 * state and loads nothing, so it can be run again whenever an input changes.
 */
import { type Individu, StatutCoord, Tcc } from '@zuv/models';
import {
  type DemandeObj,
  type DemandesByKind,
  DemandeState,
} from '../../core/demandes-service/demandes-service.model';
import { isOfacDue } from '../etat-civil/etat-civil-rules';
import type { Activations } from '../profil-provider.impl';

export interface MenuEntry {
  path: string;
  /** Query of the address. */
  type?: string;
  icon: string;
  /**
   * A translation key, built by `entry` from its section.
   */
  label: string;
  /** "alerte": something waits for the saver. "demande": something waits for the back office. */
  badge?: 'alerte' | 'demande' | false;
}

export interface MenuGroup {
  name: 'identite' | 'argent' | 'securite' | 'choix' | 'documents';
  entries: MenuEntry[];
}

/** The editions that have the pages on data protection. */
const rgpdTCC: readonly string[] = [Tcc.XIQ, Tcc.JYX, Tcc.FYQ];

/**
 * `more` is spread last, so it can add a type or a badge, and would also replace the label.
 */
const entry = (path: string, icon: string, section: string, more?: Partial<MenuEntry>): MenuEntry => ({
  path,
  icon,
  label: `profil#ui.page.profil.main_page.${section}`,
  ...more,
});

/**
 * Takes false and undefined so that callers can write a condition in front of an entry with &&.
 */
const group = (name: MenuGroup['name'], ...entries: (MenuEntry | false | undefined)[]): MenuGroup => ({
  name,
  entries: entries.filter(one => !!one),
});

/**
 * A request without a state doesn't count, nor does one that the back office holds.
 */
const waitsForSaver = (...demandes: (DemandeObj | undefined)[]) =>
  demandes.some(demande => demande?.state && demande.state !== DemandeState.BACK_OFFICE);

const alert = (isDue: boolean): Partial<MenuEntry> => ({ badge: isDue && 'alerte' });

/**
 * A status of A_INTEG counts only with a value beside it: an email with that status is due, an
 * empty one isn't.
 */
function hasEmailOrTelMissing({ individuProfilDto: profil }: Individu): boolean {
  return (
    (profil?.statutEmail === StatutCoord.A_INTEG && !!profil.email) ||
    (profil?.statutTelPortable === StatutCoord.A_INTEG && !!profil.telPortable)
  );
}

/** In two columns. What isn't known yet shows neither its entry nor its badge. */
export function profilMenu(
  individu: Individu,
  tcc: string | undefined,
  demandes: DemandesByKind = {},
  activations: Partial<Activations> = {},
  hasCotisations = false,
): MenuGroup[][] {
  const hasRgpd = rgpdTCC.includes(tcc ?? '');
  // A due OFAC check is silenced by any tax request already made. With that request at the back
  // office neither side holds, so there is no badge; in another state the first side gives the
  // alert.
  const isIdentityDue =
    waitsForSaver(demandes.etatCivil, demandes.fiscalIndividu) ||
    (isOfacDue(individu, activations) && !demandes.fiscalIndividu);
  const isContactDue = hasEmailOrTelMissing(individu) || waitsForSaver(demandes.adresseIndividu);
  const isBankDue = waitsForSaver(demandes.ibanVirement, demandes.ibanPrelevement);
  // The order of groups and entries is that of the screen. Two entries share the path 'operations'
  // and differ only by type. For the professional status, a retirement date request gives 'alerte'
  // if it waits for the saver and 'demande' otherwise; without one there is no badge. Only
  // 'documents' can end up empty and be filtered out.
  const groups = [
    group(
      'identite',
      entry('etat-civil', 'id_card', 'etat_civil', alert(isIdentityDue)),
      entry('coordonnees', 'contact_mail', 'coordonnees', alert(isContactDue)),
      entry('donnees-fiscales', 'percentage-solid', 'donnees_fiscales'),
    ),
    group(
      'argent',
      entry('comptes-bancaires', 'rib_grey', 'donnees_bancaires', alert(isBankDue)),
      activations.statutProfessionnel &&
        entry('entreprises', 'picto-money', 'statut_pro', {
          badge: waitsForSaver(demandes.dateRetraite) ? 'alerte' : !!demandes.dateRetraite && 'demande',
        }),
      entry('operations', 'right_hourglass_grey', 'versements_programmes', { type: 'versement' }),
      entry('operations', 'act_withdrawal', 'retraits_programmes', { type: 'retrait' }),
      entry('epargnant', 'investor_profile', 'profil_epargne'),
      hasCotisations && entry('profil-placement', 'contributions', 'profil_placement'),
      individu.estIndividuPER && entry('clause-beneficiaire', 'people', 'clause_beneficiaire'),
      !!individu.loginVisionAgregee && entry('vision-agregee', 'account_link', 'vision_agregee'),
    ),
    group(
      'securite',
      entry('mot-de-passe', 'lock', 'mot_de_passe'),
      entry('appareils', 'devices', 'appareils'),
    ),
    group(
      'choix',
      entry('preferences-contact', 'bell', 'pref_contact'),
      entry('consentements', 'shield', 'consentements'),
      hasRgpd && entry('cookies', 'cookie', 'cookies'),
      hasRgpd && entry('donnees-collectees', 'database', 'donnees_collectees'),
    ),
    group(
      'documents',
      individu.estIndividuZUV && entry('guide-tarifaire', 'receipt', 'guide_tarifaire'),
      activations.docPer && entry('documents-per', 'plan_contract', 'docs_per_entreprise'),
    ),
  ].filter(({ entries }) => entries.length);
  // Relies on the first two groups having fixed entries, so they are never filtered out: identity
  // and money go left, the rest right.
  return [groups.slice(0, 2), groups.slice(2)];
}

/*
 * Answers a parameter name with a string. The run's own settings are looked up first, then the
 * fixed values, and whatever remains is treated as a switch that is 'Y' or 'N'.
 */
import type { OrganisationEnum } from '@zuv/models';
import type { Run } from '../run/run';

type Name = `${OrganisationEnum}`;

const VALUES: Partial<Record<Name, string>> = {
  PRESTA_CB: 'PAYBOX',
  DATE_MIGRATION: '2022-01-30',
  DUREE_MIN_RACHAT_PROG: '6',
  DUREE_MAX_RACHAT_PROG: '120',
  MONTANT_MIN_RACHAT_PROG: '50',
  NOMBRE_VV_CONCOMITANTS_AUTORISES: '3',
  PERIODE_RETENTION_VV: '30',
  PLAFOND_VVIND_WEBSAL_AUTORISE_SAISIE: '50000',
  PLAFOND_VVIND_WEBSAL_ERREUR_SAISIE: '5000',
  PLAFOND_VVIND_WEBSAL_BLANCHIMENT: '8000',
  SEUIL_RETENTION_VV: '10000',
  SEUIL_VV_ORIGINE_FONDS: '8000',
  SEUIL_VV_ORIGINE_FONDS_2: '30000',
  SEUIL_RETENTION_RACHAT_COMMUNICATION: '30000',
  SEUIL_MISE_EN_CREANCE_OFAC: '5000',
};

/**
 * The entries are checked against the known names when compiled, while the wider declared type
 * lets has() take any string.
 */
const ON: ReadonlySet<string> = new Set<Name>([
  'ACTIVATION-ARBITRAGE-PER',
  'ACTIVATION_COMMUNICATION_PAR_CONSENTEMENT',
  'ACTIVATION_DOC_CONTRAT_PER',
  'ACTIVATION_EXPORT_OPE_PORTAIL_SAL',
  'ACTIVATION_MAJ_NOM_PRENOM_2_PIECES_JUSTIF',
  'ACTIVATION_MISE_EN_DISPO_PERCO',
  'ACTIVATION_OFAC',
  'ACTIVATION_PAGE_FISCALE_COMMUNE',
  'ACTIVATION_PAIEMENT_NOTAIRE',
  'ACTIVATION_RECONNAISSANCE_TERMINAUX_K9RW',
  'ACTIVATION_RENTE_PER',
  'ACTIVATION_STATUT_PROFESSIONNEL',
  'ACTIVATION_TRANSFERT_PER',
  'ACTIVATION_VERSEMENT_PER',
  'ACTIVATION_VV_CB_APPLI',
  'ACTIVTATION_VV_NON_DESFISC_PER',
]);
/** Retirement contracts that mix managed and free parts exist at the insurer's edition alone. */
const ON_IN_JYX: ReadonlySet<string> = new Set<Name>([
  'ACTIVATION_PANACHAGE_ARBITRAGE',
  'ACTIVATION_PANACHAGE_CONSULTATION',
  'ACTIVATION_PANACHAGE_VERSEMENT',
]);

/** A switch or a limit of the account keeper, as the application is told it. */
export function parameterOf({ switches, world }: Run, name: string): string {
  // An own-property test rather than a plain lookup, so that a name such as 'toString' is not
  // found on the prototype, and an override set to an empty string still wins over the fixed
  // value.
  if (Object.hasOwn(switches.parametres, name)) return switches.parametres[name] ?? '';
  if (Object.hasOwn(VALUES, name)) return VALUES[name as Name] ?? '';
  // A name found nowhere gives 'N', not an error.
  return ON.has(name) || (world.edition.tcc === 'jyx' && ON_IN_JYX.has(name)) ? 'Y' : 'N';
}

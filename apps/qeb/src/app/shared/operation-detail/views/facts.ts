import type { OperationPer } from '@zuv/models';
import { frenchDay } from '@zuv/utils';
import { getTotalFrais } from '../../../core/operation/operation-facts';
import type { OperationAffichee } from '../../../core/operation/operation.model';
import { latest } from '../../../core/operation/timelines';
import type { Message } from '../../glossim/message';

/** One row of a view. A text stands as it is; a code comes with what begins its key, and its name; a period is two dates. */
export interface Fact {
  label: Message;
  kind: 'text' | 'name' | 'code' | 'date' | 'period' | 'amount' | 'vl' | 'percent' | 'nb_parts' | 'jours';
  value: unknown;
}

const row = (name: string, kind: Fact['kind'], value: unknown): Fact => ({
  label: `journal#ui.page.journal.op.${name}`,
  kind,
  value,
});
const coded = (name: string, prefix: string, code: string | null | undefined, called?: string | null) =>
  row(name, 'code', code && [code, prefix, called]);
const period = (from?: string | null, to?: string | null) =>
  row('exercice', 'period', from && to && [from, to]);
const isCotisation = ({ codeLibelleComm }: OperationAffichee) =>
  codeLibelleComm === 'SOUSCOTIS_OBLIG' || codeLibelleComm === 'SOUSCOTIS_REGUL';

const FACTS = {
  entreprise: op => row('entreprise', 'text', op.operationCollective?.nomEntreprise),
  libelle: op => row('libelle', 'name', op),
  motif: op =>
    coded('motif', 'vuxo-core:base-juridique#casdeblocage.name.', op.codeMotifDeblocage, op.motifDeblocage),
  demande: op => row('date_demande', 'date', op.dateDeLaDemande),
  /** A bonus is asked for when the saver answers, not when the company announces it. */
  demandeOuExercice: op => {
    const { operationCollective: collective, casDeGestion, instructions, reglements, dateDeLaDemande } = op;
    if (isCotisation(op)) return period(collective?.dateDebutExercice, collective?.dateFinExercice);
    const isPrime = casDeGestion === 'INT' || casDeGestion === 'RSP';
    const answered = isPrime && (instructions?.[0]?.dateCreation || reglements?.[0]?.dateCreation);
    return row('date_demande', 'date', dateDeLaDemande && (answered || dateDeLaDemande));
  },
  numerisation: op => row('date_numerisation', 'date', op.dateNumerisation),
  jours: op => [
    row('jours_cumules', 'jours', op.cetNbJoursCumules),
    row('jours_transferables', 'jours', op.cetNbJoursTransferables),
    row('jours_saisis', 'jours', op.cetNbJoursSaisi),
    row('jours_transferables_abd', 'jours', op.cetNbJoursTransferablesAbd),
    row('jours_saisis_abd', 'jours', op.cetNbJoursAbdSaisi),
    row('jours_valeur', 'amount', op.cetMontantGlobalValorise),
  ],
  echeance: ({ operationCollective: collective }) => [
    row('plan', 'text', collective?.titreDispositif1),
    row('fonds', 'text', collective?.libelleFonds1),
    row('date_attente', 'date', collective?.dateAttente),
  ],
  vieDuFonds: ({ operationCollective: collective }) => [
    row('fonds', 'text', collective?.libelleFonds2 || collective?.libelleFonds1),
    row('coupon', 'vl', collective?.valeurUnitaireCoupon),
    row('vl_avant', 'vl', collective?.vlAvant),
    row('vl_apres', 'vl', collective?.vlApres),
  ],
  comptabilisation: op => row('date_compta', 'date', op.dateComptabilisation),
  brut: op => row('mtbrut', 'amount', op.montantBrut),
  abondement: op => row('mtbrut_abondement', 'amount', op.montantBrutAbondement),
  imposable: ({ listPAS, dateComptabilisation }) => {
    const annee = dateComptabilisation && Number(frenchDay(dateComptabilisation).slice(0, 4));
    const label = {
      key: 'journal#ui.page.journal.op.assiette_pas',
      interpolation: { declaration: Number(annee) + 1, annee },
    };
    return { label, kind: 'amount', value: annee && listPAS?.[0]?.assiettePas };
  },
  frais: op => row('frais', 'amount', -getTotalFrais(op.frais)),
  typeFonds: op =>
    coded(
      'type_fonds',
      'journal#ui.page.journal.op.typeFonds.',
      getTotalFrais(op.frais) ? op.typeFonds : null,
    ),
  ponl: op => row('mtponl', 'amount', op.montantPONL),
  emplois: op => [
    row('parts_reinvesties', 'nb_parts', op.nombrePartsReinvesties),
    row('parts_arbitrees', 'nb_parts', op.nombrePartsArbitres),
    row('parts_reglees', 'nb_parts', op.nombrePartsReglees),
    row('mtbrut_reinvesti', 'amount', op.montantBrutReinvesti),
    row('mtbrut_arbitre', 'amount', op.montantBrutArbitre),
    row('mtbrut_regle', 'amount', op.montantBrutRegle),
  ],
  reference: op => ({ label: 'ui.label.reference', kind: 'text', value: op.idOpeInd }),
  reglementPrevu: op =>
    row(
      'date_reglement',
      'date',
      op.statut !== 'ANNULE' && latest([op.datePrevReglementCCB, op.datePrevReglementFCP]),
    ),
  reglementsPrevus: op => [
    row('date_reglement_ccb', 'date', op.datePrevReglementCCB),
    row('date_reglement', 'date', op.datePrevReglementFCP),
  ],
  canal: op => row('canal', 'text', op.canalValidation),
  typeContrat: op => row('type_contrat', 'text', op.contrat?.typeContrat),
  contrat: ({ contrat, metier }) => [
    row('type_contrat', 'text', metier !== 'ASSU' && contrat?.typeContrat),
    row('numero_contrat', 'text', contrat?.numeroContrat),
    row('compartiment', 'text', metier !== 'ASSU' && contrat?.libelleSousCompartiment),
  ],
} satisfies Record<string, (operation: OperationAffichee) => Fact | Fact[]>;

export type FactName = keyof typeof FACTS;

/** The rows that a view names, in its order; one without a value is left out. */
export function factsOf(operation: OperationAffichee, names: readonly FactName[]): Fact[] {
  return names.flatMap((name): Fact | Fact[] => FACTS[name](operation)).filter(({ value }) => value);
}

const CODES = 'vuxo-core:bdb#ui.page.versement-jyx.';

/** The rows of a migrated operation. */
export function factsOfMigree({ versement, arbitrage, infoContrat }: OperationPer): Fact[] {
  const either = versement ?? arbitrage;
  const { typeReferenceOperation: kind, referenceOperation: reference } = either ?? {};
  const exercice = period(versement?.dateDebutExercice, versement?.dateFinExercice);
  const facts: Fact[] = [
    coded('type', `${CODES}codeTypeVersement.`, versement?.codeTypeVersement),
    coded(
      'type',
      'vuxo-core:bdb#ui.page.arbitrage-jyx.codeTypeArbitrage.',
      arbitrage?.gestionFinanciere.codeTypeArbitrage,
    ),
    {
      label: 'ui.label.reference',
      kind: 'text',
      value:
        reference &&
        (versement ? [kind, reference].filter(Boolean).join(' - ') : `${kind ?? ''}-${reference}`),
    },
    row('entreprise', 'text', infoContrat?.raisonSociale),
    row('produit', 'text', infoContrat?.libelleProduit),
    row('numero_contrat', 'text', infoContrat?.numeroContrat),
    row('compartiment', 'text', either?.gestionFinanciere?.libelleCompartiment),
    exercice.value ? exercice : row('date_demande', 'date', versement?.dateDemandeVersement),
    row('date_traitement', 'date', arbitrage?.dateTraitementArbitrage),
    coded('canal', `${CODES}codeCanalOperation.`, either?.codeCanalOperation),
    coded('statut', `${CODES}codeStatutDemande.`, either?.codeStatutDemande),
    coded('mode_paiement', `${CODES}codeModePaiement.`, versement?.codeModePaiement),
    coded('periodicite', CODES, versement?.echeancier?.codePeriodicite),
    row('jour_prelevement', 'text', versement?.echeancier?.jourPrelevement),
    row('mtbrut', 'amount', versement?.montantVersementBrut),
    row('mtnet', 'amount', versement?.montantVersementNet),
    row('taux_frais', 'percent', versement?.tauxFraisVersement),
  ];
  return facts.filter(({ value }) => value);
}

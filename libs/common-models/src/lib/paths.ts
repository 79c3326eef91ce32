import { START_PATHS } from './start.paths';

/**
 * The addresses that several areas ask; an area's own are in its `.paths.ts`. Each is written once:
 * the services fill these templates with `apiPath`,
 * the local back end registers its routes with the same texts.
 */
export const PATHS = {
  ...START_PATHS,

  // Recovery of devices and mobile
  devicesRecoveryValidate: '/public/individu/devices/recovery/validate',
  devicesRecoveryConfirm: '/public/individu/devices/recovery/confirm',
  mobileRecoveryValidate: '/public/individu/mobile/recovery/validate',
  mobileRecoveryConfirm: '/public/individu/mobile/recovery/confirm',

  // Push
  pushRegistration: '/api/individu/push/:uuid',
  pushWait: '/public/push/:jti',
  pushComplete: '/api/individu/push/complete',

  // Saver
  individu: '/api/individu',
  preference: '/api/individu/preference',
  majEmail: '/api/individu/majEmail',
  majTelPortable: '/api/individu/majTelPortable',
  validateOperation: '/api/individu/validateOperation',
  pcoCancel: '/api/pco/cancel/:idPco',
  pco: '/api/pco',
  majTelephone: '/api/individu/majTelephone',
  paysFiscal: '/api/individu/paysFiscal',
  etatCivil: '/api/individu/etatCivil',
  adresse: '/api/individu/adresse',
  donneesFiscales: '/api/individu/donneesFiscales',
  donneesFiscalesValidation: '/api/individu/donneesFiscales/validation',
  desactiveNPAI: '/api/individu/desactiveNPAI',
  cgu: '/api/individu/cgu',
  informationReferentiel: '/api/individu/informationReferentiel',
  confirmOperation: '/api/individu/confirmOperation',
  salaries: '/api/salaries',
  montantsFiscalite: '/api/individu/montantsFiscalite',
  infoCotisations: '/api/individu/infoCotisations',
  abonnements: '/api/individu/abonnements',
  abonnement: '/api/individu/abonnement',

  // Devices
  devices: '/api/individu/devices',
  device: '/api/individu/devices/:id',
  biometrics: '/api/individu/biometrics',
  connexions: '/api/individu/connexions',

  // Bank accounts and uploads
  iban: '/api/iban',
  ibanVerification: '/api/iban/verification',
  individuIban: '/api/individu/iban',
  mandat: '/api/iban/:idIban/mandat',
  mandatAnnulation: '/api/iban/mandat/:idMandat',
  mandatRevocation: '/api/individu/mandat/revocation',
  lotUpload: '/api/individu/lotUpload',
  telecharger: '/api/individu/telecharger/:lotUpload',

  // Consents, events, linked accounts
  consentements: '/api/individuConsentements',
  consentementUpdate: '/api/individuConsentements/update',
  consentementsUpdate: '/api/individuListeConsentements/update',
  consentementSimulateurRetraite: '/api/individuConsentements/simulateurRetraite',
  profilage: '/api/individu/profilage',
  consentement: '/api/individuConsentements/:produit',
  evenements: '/api/individu/evenements',
  evenementProduit: '/api/individu/evenements/:produit',
  visionAgregee: '/api/individu/visionAgregee',
  wesave: '/api/individu/wesave',
  wesaveToken: '/api/individu/wesave/token',
  wesaveConsentement: '/api/individu/wesave/consentement',
  wesaveAcces: '/api/individu/wesave/acces',
  wesavePage: '/public/individu/wesave_access',

  // Plans and funds
  dispositifs: '/api/individu/dispositifs',
  historiquePositions: '/api/individu/historiquePositions',
  positionsFondsMigrees: '/api/individu/positionsFondsMigrees',
  graphPilote: '/api/individu/graphPilote/:idDispositif',
  perCompartiments: '/api/individu/per/:idContrat/:numAffilie/compartiments',
  perGrillePilotee:
    '/api/individu/per/:numContrat/:numAffilie/compartiment/:codeCompartiment/DR/:profilDeRisque/grillePilotee',
  optionsPilotage: '/api/individu/optionsPilotage/dispositif/:idDispositif',
  perContrats: '/api/individu/per/contrats',
  droitsRente: '/api/individu/droitsRente',
  wexilAbonnements: '/api/wexil/abonnements',
  fonds: '/api/fonds/:idFond',
  fondsDateVl: '/api/fonds/dateVl',
  alertesFonds: '/api/individu/alertesFonds',
  alerteFonds: '/api/individu/alertesFonds/:id',

  // Companies, matching, organisation parameters
  entreprise: '/api/entreprise/:idEnt',
  entreprises: '/api/individu/entreprises',
  entrepriseLogo: '/api/entreprise/:idEnt/logo',
  entrepriseDispositifs: '/api/entreprise/:idEnt/dispositifs',
  optionsPaiement: '/api/individu/optionsPaiement/:idEnt',
  abondement: '/api/individu/abondement/:idEnt',
  abondementDispositifs: '/api/individu/abondement/:idEnt/dispositifs',
  abondementOptimisation: '/api/individu/abondement/:idEnt/optimisation',
  contributions: '/api/individu/contributions',
  organisationParametres: '/api/organisation/:idTc/parametres',

  // Alerts
  alertes: '/api/alertes',
  alertesEteindre: '/api/alertes/eteindre',
  alertesVues: '/api/alertes/vues',
  alertesAcquittables: '/api/alertes/acquittables',

  // Operations, journal, documents
  operations: '/api/individu/operations',
  perOperations: '/api/individu/per/operations',
  perOperation: '/api/individu/per/:idContrat/:numAffilie/operation/:referenceOperation',
  perBordereauCheque:
    '/api/individu/per/versement/:idContrat/:numAffilie/telechargementBordereauCheque/:referenceOperation',
  perBordereauRib:
    '/api/individu/per/versement/:idContrat/:numAffilie/telechargementBordereauRib/:referenceOperation',
  operation: '/api/operation/:idOpeInd',
  bulletinOptions: '/api/individu/bulletinOptions',
  remiseEnCours: '/api/operation/:idOpeInd/remiseEnCours',
  bulletinDebutSaisie: '/api/operation/bulletinOptions/:idBo/debutSaisie',
  bulletinDocument: '/api/operation/bulletinOptions/:idBo/document',
  bulletinValidation: '/api/operation/bulletinOptions/:idBo',
  echeanceLegale: '/api/operation/echeanceLegale/:idOpInd',
  operationsConcomitantes: '/api/operationIndividuelle/bulletinOptions/:idOp/operationsConcomitantes',
  exportOperations: '/api/documents/exportOperations',
  documentRu: '/api/documents/ru/:idRu',
  documentTelecharger: '/api/documents/telecharger',
  documentEncart: '/api/documents/encart/:idCiblage',
  attestationPosition: '/api/documents/attestationPosition',
  documentsContractuels: '/api/documents/contractuels',
  documentContractuel: '/api/documents/contractuels/:idDocument',

  // Service requests, legal bases, lists
  demandes: '/api/demande',
  demande: '/api/demande/:id',
  attacherLotUpload: '/api/demande/:idDs/attacherLotUpload',
  deletePj: '/api/demande/:idOp/deletePj',
  dateRetraite: '/api/demande/dateRetraite',
  rente: '/api/individu/per/:idContrat/:numAffilie/rente',
  sousTypeRente: '/api/individu/per/:idContrat/:numAffilie/soustyperente',
  juridiqueReferentiels: '/api/juridique/referentiels',
  juridiqueDeblocages: '/api/juridique/deblocages',
  attestationSimplifiee: '/api/juridique/attestations/:code',
  attestationParMail: '/api/juridique/attestations/:name/mail',
  listeValeurs: '/api/parametre/listeValeurs/:type',
  rdvDisponibilites: '/api/rdv/disponibilites',
  rdv: '/api/rdv',
  modifierRdv: '/api/modifierRdv/:id',
  deleteRdv: '/api/deleteRdv/:id',

  // Help, contents, mailbox
  aideConfig: '/public/aide/config',
  aideContent: '/public/aide/content/:file',
  kbPortails: '/api/kb/portails',
  kbPopulaires: '/api/kb/:portail/populaires',
  kbRecherche: '/api/kb/:portail/recherche',
  kbThemes: '/api/kb/:portail/themes',
  kbThemeArticles: '/api/kb/:portail/themes/:id/articles',
  kbArticle: '/api/kb/:portail/articles/:id',
  messagesRecus: '/api/messagerie/recus',
  messagesEnvoyes: '/api/messagerie/envoyes',
  messagesNonLus: '/api/messagerie/nonLus',
  actualite: '/api/actualites/:id',
  actualitePiece: '/api/actualites/:id/pieces/:idPiece',
  derniereActualite: '/api/individu/derniereActualite',
} as const;

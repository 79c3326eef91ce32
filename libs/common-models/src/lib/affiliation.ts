/** Labels of an affiliation to a retirement contract, by the code of the back end. They are shown as they stand. */
export enum StatutAffiliationEnum {
  VIG = 'En vigueur',
  FIN = "Fin d'affiliation",
  ANN = 'Annulé',
  ATT = 'En attente',
  RAD = 'Radié',
  SEF = 'Sans effet',
}

/** Why the affiliation last changed. */
export enum MotifAffiliationEnum {
  ARV = 'Affiliation remise en vigueur',
  AVA = 'Affiliation validée',
  ARR = 'Arrêt de travail',
  AUT = 'Autre',
  FOR = 'Cas de force majeure',
  CCO = 'Changement de collège',
  CHO = 'Chomage fin de droit',
  MAT = 'Congés maternité',
  CAN = 'Contrat annulé',
  CAT = 'Contrat en attente',
  CRV = 'Contrat remis en vigueur',
  CRE = 'Contrat résilié',
  CSE = 'Contrat sans effet',
  CSU = 'Contrat suspendu',
  CVA = 'Contrat valide',
  DCL = 'Décision client',
  DGE = 'Décision gestionnaire',
  DEC = 'Décès',
  DEM = 'Démission',
  EGE = 'Erreur gestionnaire',
  EXO = 'Exonérée',
  CDD = 'Fin contrat CDD',
  FUS = 'Fusion absorption',
  INV = 'Invalidité 2ème et 3ème cat.',
  LIC = 'Licenciement',
  PRE = 'Pré-retraite ARPE',
  A82 = 'Rachat article 82',
  RAC = 'Rachat de contrat',
  RAI = 'Rachat individuel',
  RET = 'Retraite',
  TCC = 'Transfert Inter-Contrat Col.',
  TCI = 'Transfert Inter-Contrat Idv.',
  TRG = 'Transfert global',
  TRI = 'Transfert individuel sortant',
}

/** Why the affiliation ended. */
export enum MotifFinAffiliationEnum {
  AUT = 'Autre',
  CDD = 'Fin de contrat CDD',
  DEC = 'Décès',
  DEM = 'Démission',
  LIC = 'licenciement',
  RET = 'Retraite',
}

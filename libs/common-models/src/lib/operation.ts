/** An operation of the saver. One that was migrated is known by its reference, not by `idOpeInd`. */
export interface Operation {
  idOpeInd?: string;
  type: string;
  metier: string;
  statut: string;
  casDeGestion: string | null;
  codeLibelleComm: string | null;
  codeEnt: string | null;
  idEnt: string | null;
  dateCreation: string | null;
  dateOperation: string | null;
  dateComptabilisation: string | null;
  montantBrut: number | null;
  montantNet: number | null;
  montantNetAbondement: number | null;
  montantOperation: number | null;
  frais: { montant: number }[];
  idDS: string | null;
  referenceDS: string | null;
  codeMotifDeblocage: string | null;
  typeAvoirs: string | null;
  flagFiltrageOiWebSal: boolean | null;
  specifiqueEcheanceLegale: unknown;
  operationCollective: { cadre: string; dateLimiteRetourBO: string | null } | null;
  instructions: InstructionOperation[];

  referenceOperation?: string;
  typeReferenceOperation?: string;
  nature?: string;
  idContrat?: string;
  numAffilie?: string;
  dateDeLaDemande?: string;
}

export interface OperationsPage {
  operationsIndividuelles: Operation[];
  /** Of all pages together. */
  nbOperationsIndividuelles: number;
}

/** An operation of a retirement contract: either a payment or a switch. */
export interface OperationPer {
  versement?: { libelleTypeVersement: string; [further: string]: unknown };
  arbitrage?: { gestionFinanciere: { libelleTypeArbitrage: string }; [further: string]: unknown };
}

export interface InstructionOperation {
  idOpeInd: string;
  idFonds: string;
  idSousJacent: string | null;
  sensDeclenchement: string | null;
  indicateurArbitrage: string | null;
  dateVlExecution: string | null;
  statut: string;
}

export interface Evenement {
  id: string;
  categoriePortail: string;
  codeProduit: string;
  creDate: string;
  dateEvt: string;
  /** A JSON text. */
  data: string | null;
  entiteDeclenchement: string | null;
  idEntiteDeclenchement: string | null;
  entiteRattachement: string | null;
  idEntiteRattachement: string | null;
  natureEntite: string | null;
  codeAlerteActive: string | null;
  detailEVT: Operation | null;
  idRU: string | null;
  urlRU: string | null;
}

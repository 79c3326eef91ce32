/*
 * Describes sample requests as data, keyed by method and route pattern, and grouped by what stands
 * between a signed-in saver and the route. A request is either written out in its entry or
 * completed by `prepare`, which calls other routes as the owner and picks identifiers out of their
 * answers. Many of those calls go through `first`, which takes another entry's key, so entries
 * build on one another: changing the body or login of one can break those that start from it. The
 * constants ahead of the tables are shared by several entries and have to stay unchanged while
 * requests are made.
 */
import { Abonnement, PATHS, type Questionnaire, STATUT_ABONNE } from '@zuv/models';
import { basisOf } from '../src/records/legal-bases';
import type { visit } from './visit';
import type { OperationKind } from '../src/access/codes';
import { ANNUITY, billToPay, levelToBill, upgradeLink } from './retirement';

/*
 * One good request for each route that writes, or that reads by an identifier. `rights.spec.ts` sends it as those who
 * may not, and fails on a route that stands in none of these tables.
 */

export interface Request {
  /** The values of the path, in their order. */
  ids?: string[];
  query?: string;
  /**
   * A plain object, or a form where the route takes a file.
   */
  body?: object;
}

/** The saver of an example, for what has to exist before its request. */
export interface Owner extends Pick<Awaited<ReturnType<typeof visit>>, 'get' | 'ask'> {
  /** Sends the example of another route; its answer. */
  first: (route: string, more?: object) => ReturnType<Owner['get']>;
}

/**
 * What is written here directly is known beforehand. An entry with neither fields nor `prepare`,
 * such as that of `PUT /api/individu/cgu`, is a request that needs nothing but its route.
 */
export interface Example extends Request {
  /** Unless given: the main saver. */
  login?: string;
  /**
   * Makes what the request needs and returns the parts that depend on it. The entry may hold the
   * remaining parts itself: `PUT /api/enquetes/reponses/:id` gets its `ids` from here and keeps a
   * fixed `body`. No entry below writes a field that its own `prepare` returns too.
   */
  prepare?: (owner: Owner) => Promise<Request>;
  /** Its body or its query names a record of the saver, as `ids` do. */
  names?: true;
  /** Who owns nothing of that; unless given, a colleague. */
  stranger?: string;
}
/**
 * The key is the method, a space and the route pattern, parameters with their colons; `first`
 * takes the same text.
 */
type Examples = Record<string, Example>;

/**
 * One form serves several entries, so nothing may be added to it later; `proofFor` needs another
 * field and therefore builds its own.
 */
const PROOF = new FormData();
// The content is no more than the signature with which a PDF begins.
PROOF.set('file', new File(['%PDF-1.4'], 'preuve.pdf'));

/**
 * The same account is the body for the change of bank details and for the two mandates that are
 * set up with one.
 */
const ACCOUNT = { iban: 'FR7699999000440000090000144', bic: 'XIQBFRPPXXX' };
/**
 * In the order of the path: `:idContrat`, then `:numAffilie`. Where another parameter precedes
 * them, the pair is spread behind it.
 */
const CONTRACT = ['C-3001', 'A-3001'];
/**
 * The two values fill `:idAffiliation` and `:codeCompartiment`. Routes without a compartment
 * spread this for its login and then give `ids` again; that has to come after the spread, or the
 * second value would stay.
 */
const MIXED = { login: '10000045', ids: ['A-3045', 'VVDF'] };
/**
 * The stranger is named because the usual one is a colleague, who may well belong to the same
 * company and so be allowed to read it.
 */
const COMPANY = { ids: ['E100'], stranger: '10000015' };
/**
 * It stands for a message in paths and in bodies. The bodies spell its key in two ways,
 * `activityId` for a reply and `activityid` for a survey, so they can't share one object.
 */
const LETTER = 'R-10000001-1';

/**
 * One instruction takes the whole amount unless told otherwise. `payment('S3030', 'F09', 97)`
 * still has a `montantVersement` of 100, with 97 in its instruction.
 */
const payment = (idDispositif: string, idFonds: string, valeur = 100) => ({
  montantVersement: 100,
  modeReglement: 'PRELEV',
  instructions: [{ idDispositif, idFonds, valeur }],
});
/**
 * Used as it is for the payment, its pricing and a simulation, and spread for the programmed
 * payment, which adds a frequency.
 */
const PAYMENT = payment('S101', 'F01');
/**
 * The simulation and the real withdrawal take the same body, so both name the same plan and fund.
 */
const WITHDRAWAL = {
  type: 'PARTIEL',
  instructions: [{ idDispositif: 'S101', idFonds: 'F01', montant: 100, avoirs: 'DISPO' }],
};
/**
 * It creates the alert in `fundAlert` and is also the body that changes it afterwards.
 */
const FUND_ALERT = { idFonds: 'F01', type: 'REPORT' };

/**
 * A constant, because it is both a key of `CONFIRMED` and the argument of `first`; the two have to
 * match to the letter.
 */
const PAY = 'POST /api/individu/versements/exceptionnel';
/** Deducted, from the account that the contract has. */
const AS_BEFORE = { deductible: 'O', statutRib: 'EXISTANT', flagSignature: false };
/**
 * `paidIntoContract` looks its entry up by this, for the same reason as with `PAY`.
 */
const PAY_CONTRACT = 'POST /api/individu/per/:idContrat/:numAffilie/versement';

/**
 * The example of `PAY` is a direct debit (`PRELEV`), so the means of payment is replaced here. The
 * result is the identifier of the operation, which the card routes take in a path or in a body.
 */
const byCard = async ({ first }: Owner): Promise<string> =>
  (await first(PAY, { modeReglement: 'CBQIN' })).idOpeInd;
/**
 * A card payment can be started only for an operation that exists, so one is made on every call.
 * `retour` holds a path for either outcome.
 */
const checkout = async (owner: Owner) => ({
  body: { idOpeInd: await byCard(owner), prestaCB: 'PAYBOX', retour: { paye: '/a', nonPaye: '/b' } },
});
/**
 * A new payment each time, so that the route that deletes an operation has one of the owner's to
 * name.
 */
const paid = async ({ first }: Owner) => ({ ids: [(await first(PAY)).idOpeInd] });
/**
 * The entry of `PAY_CONTRACT` pays into this very contract under login 10000030. The entries that
 * prepare with this carry the same login; another saver would not own the contract. The reference
 * comes from `message`, not from `idOpeInd` as for the other payments.
 */
const paidIntoContract = async ({ first }: Owner) => ({
  ids: ['C-3030', 'A-3030', (await first(PAY_CONTRACT)).message.referenceOperation],
});
/**
 * Serves both the change and the deletion of an alert, which need nothing beyond its identifier.
 */
const fundAlert = async ({ ask, get }: Owner) => {
  await ask('POST', '/api/individu/alertesFonds', FUND_ALERT);
  // The identifier is read from the list rather than from the answer to the creation. Whichever
  // alert comes first is the owner's own, and that is all the route has to be given.
  return { ids: [(await get('/api/individu/alertesFonds'))[0].id] };
};
/**
 * Asking for a new address leaves a pending change, whose identifier then appears in the profile.
 * It is fetched after the change, as the order of the two calls decides whether it is there.
 */
const newEmail = async ({ ask, get }: Owner): Promise<string> => {
  await ask('PUT', '/api/individu/majEmail?email=a@exemple.fr');
  return (await get('/api/individu')).individuProfilDto.idPcoEmail;
};
/**
 * Sends the tax details through the example of their route, then looks for the request that this
 * opened. It yields two identifiers: `idDs` for the request as a whole and `idPco` for the tax
 * change inside it. Callers take one of them or both.
 */
const declaration = async ({ first, get }: Owner) => {
  await first('PUT /api/individu/donneesFiscales');
  // The new request is expected at the end of the list. Were the list sorted the other way, this
  // would pick an older one, whose first activity need not hold a `fiscalIndividu`.
  const { id, activites } = (await get('/api/demande')).at(-1);
  return { idDs: id as string, idPco: activites[0].fiscalIndividu.idPco as string };
};
/**
 * The body of the answer is itself the identifier, not an object around it.
 */
const batch = async ({ ask }: Owner): Promise<string> => (await ask('POST', '/api/individu/lotUpload')).body;
/** A batch of two files. */
const proofs = async (owner: Owner) => {
  // The batch has to be opened first, as its identifier is part of the path to which the files go.
  const id = await batch(owner);
  // The same form is sent twice, one request after the other. A batch without files wouldn't do:
  // `hasProofs` in `uploads.ts` takes it for no proof at all.
  for (const file of [PROOF, PROOF]) await owner.ask('POST', `/api/individu/telecharger/${id}`, file);
  return id;
};
/** The profile that the first choice of each question gives. */
const riskProfile = async ({ ask, get }: Owner) => {
  // The questionnaire is filled in where it stands and sent back whole, so its codes and weights
  // are those the back end gave and not copies kept here.
  const tree: Questionnaire = await get('/api/questionaireMIF/EPARGNANT/fr');
  for (const part of tree.blocs.flatMap(({ sousBlocs }) => sousBlocs)) {
    // Each main question gets one answer, which gathers the first choice of every question below
    // it. Three questions with choices give three codes; one without choices gives an empty list,
    // which `flatMap` drops, so no `undefined` gets among the codes.
    part.reponses = part.questionPrincipale.map(({ codeQuestion, poids, questions }) => ({
      codeQuestion,
      poids,
      valeur: 0,
      codeReponse: questions.flatMap(({ reponses }) => reponses[0]?.codeReponse ?? []),
    }));
  }
  // The level is worked out by the back end, so this example follows when questions or their
  // weights change.
  const { resultat } = (await ask('POST', '/api/questionaireMIF/calculNiveauRisque', tree)).body;
  // The profile is named by the level's code behind a prefix: `EQUILIBRE` would become
  // `WEXIL-EQUILIBRE`, the form that the validation in `CONFIRMED` uses too.
  return { body: { codeQuestionnaire: `WEXIL-${resultat.niveauRisque.code}` } };
};

/** A batch with a file for the first pack of a legal basis. */
const proofFor = async (owner: Owner, code: string) => {
  // The batch is opened before the form is filled, and the form is a new one, so that `packId`
  // doesn't end up in the shared `PROOF`.
  const [id, form] = [await batch(owner), new FormData()];
  // `get` may return null by its type; here the file is there, since `PROOF` received it when this
  // module was loaded.
  form.set('file', PROOF.get('file')!);
  // The pack ties the file to a document that the legal basis asks for. The `!` checks nothing
  // when it runs: a basis with an empty `listePacks` ends in a TypeError here, before the file is
  // sent.
  form.set('packId', basisOf(code)!.listePacks[0]!.id);
  await owner.ask('POST', `/api/individu/telecharger/${id}`, form);
  return id;
};

/** They take the saver's second factor, by a code that was asked for their kind of operation. */
export const CONFIRMED: Record<string, Example & { kind: OperationKind }> = {
  'PUT /api/individu/etatCivil': {
    kind: 'MAJ_ETAT_CIVIL',
    login: '10000029',
    // A change of civil status comes with proofs, and the identifier of their batch isn't known
    // until it has been opened. The rest of the body is fixed.
    prepare: async owner => ({
      body: { civilite: 'M', nom: 'MARTIN', prenom: 'Dale', idLotUpload: await proofs(owner) },
    }),
  },
  'PUT /api/individu/adresse': {
    kind: 'MAJ_COORD_POSTALE',
    body: { codePostal: '35000', ville: 'RENNES', pays: 'FRANCE' },
  },
  'PUT /api/individu/donneesFiscales': { kind: 'MAJ_OFAC', body: { residenceFiscale: 'RESNS' } },
  'PUT /api/individu/iban': { kind: 'MAJ_COORD_BANCAIRE', body: ACCOUNT },
  'PUT /api/individu/devices/:id': { kind: 'DEVICE_CONFIANCE', ids: ['DV-1'], body: { isConfiance: false } },

  [PAY]: { kind: 'VERSEMENT', names: true, body: PAYMENT },
  'POST /api/individu/versements/programmes': {
    kind: 'VERSEMENT',
    names: true,
    body: { ...PAYMENT, periodicite: 'Mensuelle' },
  },
  'POST /api/individu/versements/peruPercola': {
    kind: 'VERSEMENT',
    login: '10000032',
    names: true,
    body: payment('S4321', 'F03'),
  },
  [PAY_CONTRACT]: {
    kind: 'VERSEMENT',
    login: '10000030',
    ids: ['C-3030', 'A-3030'],
    body: { ...payment('S3030', 'F09', 97), ...AS_BEFORE },
  },
  'POST /api/individu/per/:idContrat/:numAffilie/versement/mandat': {
    kind: 'MAJ_COORD_BANCAIRE',
    ids: CONTRACT,
    body: ACCOUNT,
  },
  'POST /api/individu/affiliations/:idAffiliation/mandat': {
    kind: 'MAJ_COORD_BANCAIRE',
    ...MIXED,
    ids: ['A-3045'],
    body: ACCOUNT,
  },
  'POST /api/individu/affiliations/:idAffiliation/compartiments/:codeCompartiment/versement': {
    kind: 'VERSEMENT',
    ...MIXED,
    body: { montantVersement: 100, modeReglement: 'PRELEV' },
  },
  'POST /api/individu/affiliations/:idAffiliation/compartiments/:codeCompartiment/repartition': {
    kind: 'ARBITRAGE',
    ...MIXED,
    body: { perimetre: 'FLUX', investissementsLibres: [{ idFonds: 'F14', pourcentage: 100 }] },
  },

  'POST /api/arbitrages': {
    kind: 'ARBITRAGE',
    names: true,
    body: {
      flagAllEcheance: true,
      dispositifs: [
        {
          idSource: 'S101',
          fonds: [
            {
              idSource: 'F01',
              nbParts: 1,
              cibles: [
                {
                  idDispositifCible: 'S101',
                  fonds: [{ idFondsCible: 'F02', mtEuro: 1, nbParts: 1, echeances: [] }],
                },
              ],
            },
          ],
        },
      ],
    },
  },
  'POST /api/individu/per/:idContrat/:numAffilie/arbitrages': {
    kind: 'ARBITRAGE',
    login: '10000043',
    ids: ['C-3043', 'A-3043'],
    body: {
      codeCompartiment: 'VVDF',
      codeInvestissement: 'LS',
      codeTypeArbitrage: 'ARB',
      supportsDesinvestissement: [{ codeSupport: 'F14', pourcentageSupport: 40 }],
      supportsReinvestissement: [{ codeSupport: 'F09', pourcentageSupport: 100 }],
    },
  },

  'POST /api/wexil/validation': {
    kind: 'WEXIL',
    names: true,
    body: {
      codeProjet: 'ES_RET',
      idDispositif: 'S101',
      profil: 'WEXIL-EQUILIBRE',
      dateEcheance: '14/03/2046',
      idLigneGrille: 'S101-3',
    },
  },
  'PUT /api/cotisationsObligatoires/modeles/:idContrat': {
    kind: 'MAJ_PROFIL_PLACEMENT',
    ids: ['S204'],
    body: { investissementsLibres: [{ idFonds: 'F04', pourcentage: 100 }] },
  },

  'POST /api/operation/bulletinOptions/:idBo': {
    kind: 'BO_PERCEPTION',
    ids: ['OI-5002'],
    body: { reglement: 361.2, instructions: [] },
  },
  'POST /api/operation/echeanceLegale/:idOpInd': {
    kind: 'BULLETIN_OPTION',
    login: '10000074',
    ids: ['OI-7401'],
    body: { pourcentageDefaut: 100, instructions: [] },
  },

  'POST /api/rachats': { kind: 'REMBOURSEMENT', names: true, body: WITHDRAWAL },
  'POST /api/rachats/programmes': {
    kind: 'REMBOURSEMENT',
    login: '10000051',
    body: {
      idEnt: 'E100',
      codeRegroupement: 'ER',
      natureFiscale: 'RETRAITE_ES',
      frequence: 'Mensuelle',
      moisExecution: '2026-04-15',
      montant: 200,
      montantTotal: 600,
    },
  },
};

/** They take no code, but an adviser lacks their right. */
export const SAVER_ONLY: Examples = {
  'POST /api/individu/bio/token': { body: { uuid: 'tel-0001' } },
  'PUT /api/individu/push/:uuid': { ids: ['tel-0001'], body: { fcmToken: 'token' } },
  'DELETE /api/individu/push/:uuid': { ids: ['tel-0001'] },

  'DELETE /api/individu/devices/:id': { ids: ['DV-1'] },

  'PUT /api/individu/cgu': {},
  'PUT /api/individu/majTelephone': { body: { mobileType: 'bureau', tel: '0240000000' } },
  'PUT /api/individu/paysFiscal': { body: { codePays: 'FRA' } },
  'PUT /api/individu/desactiveNPAI': {},
  'PUT /api/individu/donneesFiscales/validation': {
    names: true,
    // `declaration` returns its identifiers under the names this body uses, so they are spread as
    // they are: the result holds `idDs`, `idPco` and `dateValidite`.
    prepare: async owner => ({ body: { ...(await declaration(owner)), dateValidite: '2027-01-31' } }),
  },
  'DELETE /api/pco/cancel/:idPco': { prepare: async owner => ({ ids: [(await declaration(owner)).idPco] }) },
  'DELETE /api/demande/:id': { prepare: async owner => ({ ids: [(await declaration(owner)).idDs] }) },
  'PUT /api/demande/:idDs/attacherLotUpload': {
    // The request goes into the path and the batch into the query. Fields of a literal are
    // evaluated in order, so the declaration exists before the batch is opened.
    prepare: async owner => ({
      ids: [(await declaration(owner)).idDs],
      query: `idLotUpload=${await proofFor(owner, 'MFI-PCO-FISC-OFAC')}`,
    }),
  },
  'DELETE /api/demande/:idOp/deletePj': {
    query: 'flagAttestationSimplifiee=false',
    // Nothing is created here: the first request in the main saver's list has to be one with a
    // withdrawal, or `rachat` is undefined and the preparation fails.
    prepare: async ({ get }) => ({ ids: [(await get('/api/demande'))[0].activites[0].rachat.idOi] }),
  },
  'POST /api/transfertsEntrants': {
    names: true,
    // Two codes are at work: the one given to `proofFor` selects the legal basis whose pack the
    // file belongs to, while `idCasDeblocage` names the case in the body.
    prepare: async owner => ({
      body: { idCasDeblocage: 'SM-114', idLotUpload: await proofFor(owner, 'GED_TRSF_ZUV_ES') },
    }),
  },
  'POST /api/transfertsEntrants/:idInd/contrats/:idContrat/:numAffilie': {
    ids: ['I-0001', ...CONTRACT],
    body: { idCasDeblocage: 'SM-110' },
  },
  'POST /api/demande/dateRetraite': { body: { dateRetraite: '2026-01-01' } },
  'PUT /api/individu/abonnement': {
    body: {
      abonnementParams: { produitAbonnement: Abonnement.NIVEAU_2, valeur: true, statut: STATUT_ABONNE },
    },
  },
  'POST /api/simulateurRetraite/facturation': { login: '10000086', prepare: levelToBill },
  'POST /api/simulateurRetraite/paiementCb': { login: '10000086', names: true, prepare: billToPay },
  'POST /api/simulateurRetraite/upgrade': { login: '10000087', prepare: upgradeLink },
  'POST /api/individu/per/:idContrat/:numAffilie/rente': { ids: CONTRACT, body: ANNUITY },

  'POST /api/iban/:idIban/mandat': { login: '10000022', ids: ['B-44'] },
  'DELETE /api/iban/mandat/:idMandat': { ids: ['M-1'] },
  'PUT /api/individu/mandat/revocation': { names: true, body: { idPco: 'PCO-M-1' } },
  'POST /api/individu/affiliations/:idAffiliation/mandat/rib': { ...MIXED, ids: ['A-3045'], body: PROOF },
  'POST /api/individu/per/:idContrat/:numAffilie/versement/:referenceOperation/rib': {
    login: '10000030',
    prepare: paidIntoContract,
    body: PROOF,
  },

  'POST /api/individu/paiementCb': { names: true, prepare: checkout },
  'POST /api/individu/paiementCb/per': { names: true, prepare: checkout },
  'DELETE /api/individu/versements/programmes/:idOperation': { login: '10000033', ids: ['VVP-33-1'] },
  'DELETE /api/operation/:idOpeInd': { prepare: paid },
  'DELETE /api/wexil/abonnements/:idDispositif': { ids: ['S101'] },
  'PUT /api/individu/optionsPilotage/dispositif/:idDispositif': {
    ids: ['S204'],
    body: { profil: 'PRUDENT' },
  },
  'POST /api/rachats/contrats/:idContrat/:numAffilie': {
    ids: CONTRACT,
    // The contract is known beforehand and stays in `ids`; the body waits for its batch. `proofs`
    // is enough here, as its files name no pack.
    prepare: async owner => ({
      body: { idSousMotif: 'SM-208', dateMotif: '2026-03-01', idLotUpload: await proofs(owner) },
    }),
  },
  'DELETE /api/rachats/programmes/:id': {
    login: '10000051',
    // The programme is made from its own example, which belongs to login 10000051; that is why the
    // same login stands here.
    prepare: async ({ first }) => ({ ids: [(await first('POST /api/rachats/programmes')).id] }),
  },

  'PUT /api/operation/:idOpeInd/remiseEnCours': { login: '10000023', ids: ['OI-2301'] },

  'PUT /api/modifierRdv/:id': { ids: ['RDV-2'], body: { date: '16/03/2026', numCreneau: 0 } },
  'DELETE /api/deleteRdv/:id': { ids: ['RDV-1'] },
  'POST /api/messagerie/messages': {
    names: true,
    body: { activityId: LETTER, subject: 'Re', content: 'Merci' },
  },
  'DELETE /api/messagerie/messages/:id': { ids: [LETTER] },
  'POST /api/enquetes/reponses': { names: true, body: { activityid: LETTER } },
  'PUT /api/enquetes/reponses/:id': {
    // An answer has to be given before it can be changed. The first request names just the letter,
    // and the choices come with the body below.
    prepare: async ({ first }) => ({ ids: [(await first('POST /api/enquetes/reponses')).id] }),
    body: { choix: '1,5' },
  },
};

/** An adviser holds their right; whoever doesn't is refused. */
export const WITH_A_RIGHT: Examples = {
  'PUT /api/individu/majEmail': { query: 'email=a@exemple.fr' },
  'PUT /api/individu/profilRisque': { prepare: riskProfile },
  'PUT /api/individu/majTelPortable': { query: 'telPortable=0698765432' },
};

/**
 * A prefix without method or ending; the keys are put together from it, parameters included,
 * exactly as the routes are declared.
 */
const COMPARTMENT = '/api/individu/per/:idContrat/:numAffilie/compartiment/:codeCompartiment';
/**
 * Adds two parameters to the three of the compartment, so a request under it needs five `ids`.
 */
const MANAGEMENT = `${COMPARTMENT}/:codeInvestissement/:codeProfilInvestissement`;
/**
 * Its values fill the five parameters of `MANAGEMENT` in turn: `stocks` is asked at
 * `/api/individu/per/C-3043/A-3043/compartiment/VVDF/LS/AUCUN/stocks`. The grid replaces the list,
 * as it asks for the last two values `GE` and `PRUDENT`.
 */
const FREE = { login: '10000043', ids: ['C-3043', 'A-3043', 'VVDF', 'LS', 'AUCUN'] };
/**
 * Both slips are downloaded under this path, followed by the reference of a payment that
 * `paidIntoContract` has just made.
 */
const SLIP = '/api/individu/per/versement/:idContrat/:numAffilie';

/** They take no right, and name a record that is the saver's alone. */
export const HIS_OWN: Examples = {
  'PUT /api/individu/validateOperation': {
    names: true,
    // The pending change is named in the query, beside the code that confirms it, so it must have
    // been asked for by this same owner.
    prepare: async owner => ({ query: `idPco=${await newEmail(owner)}&code=111111` }),
  },
  'POST /api/individu/telecharger/:lotUpload': {
    // The batch is left empty, since the example itself sends its first file.
    prepare: async owner => ({ ids: [await batch(owner)] }),
    body: PROOF,
  },
  'PUT /api/individu/alertesFonds/:id': { prepare: fundAlert, body: FUND_ALERT },
  'DELETE /api/individu/alertesFonds/:id': { prepare: fundAlert },

  'GET /api/operation/:idOpeInd': { ids: ['OI-5001'] },
  'GET /api/operationIndividuelle/bulletinOptions/:idOp/operationsConcomitantes': { ids: ['OI-5001'] },
  'PUT /api/operation/bulletinOptions/:idBo/debutSaisie': { ids: ['OI-5001'] },
  'POST /api/operation/bulletinOptions/:idBo/document': { ids: ['OI-5001'] },
  'GET /api/individu/paiementCb/:reference': { prepare: async owner => ({ ids: [await byCard(owner)] }) },
  'POST /api/individu/versements/tarification': { names: true, body: PAYMENT },
  'POST /api/rachats/simulation': { names: true, body: WITHDRAWAL },
  'GET /api/arbitrages/avoirsEligibles/:idDispositif': { ids: ['S101'] },
  'GET /api/individu/graphPilote/:idDispositif': { ids: ['S102'] },
  'GET /api/wexil/tarif/:idDispositif': { ids: ['S101'] },
  'GET /api/wexil/performances/:idDispositif': { ids: ['S101'] },
  'GET /api/wexil/repartitionCible/:idDispositif': {
    ids: ['S101'],
    query: 'codeProjet=ES_RET&profil=WEXIL-EQUILIBRE&dateEcheance=14/03/2046',
  },

  'POST /api/individu/versements/lcbft': {
    names: true,
    body: { idContrat: 'C-3001', numAffilie: 'A-3001', montantVersementActuel: 100 },
  },
  'GET /api/individu/per/:idContrat/:numAffilie/compartiments': { ids: CONTRACT },
  'GET /api/individu/per/:idContrat/:numAffilie/soustyperente': {
    ids: CONTRACT,
    query: 'flagReversion=true',
  },
  'GET /api/individu/per/:idContrat/:numAffilie/versement/init': { ids: CONTRACT, query: 'deductible=O' },
  'GET /api/individu/per/:idContrat/:numAffilie/versement/frais': { ids: CONTRACT, query: 'montantBrut=100' },
  'GET /api/individu/per/:idContrat/:numAffilie/operation/:referenceOperation': {
    login: '10000028',
    // Takes a contract, its affiliation and an operation from one entry of the list, so that the
    // three belong together. Login 10000028 must have at least one operation, as taking an empty
    // list apart would throw.
    prepare: async ({ get }) => {
      const [{ idContrat, numAffilie, referenceOperation }] = (await get(PATHS.perOperations)).operations;
      // Listed again in the order of the path, whatever the order of the fields in the answer.
      return { ids: [idContrat, numAffilie, referenceOperation] };
    },
  },
  [`GET ${SLIP}/telechargementBordereauCheque/:referenceOperation`]: {
    login: '10000030',
    prepare: paidIntoContract,
  },
  [`GET ${SLIP}/telechargementBordereauRib/:referenceOperation`]: {
    login: '10000030',
    prepare: paidIntoContract,
  },
  'GET /api/individu/per/:numContrat/:numAffilie/compartiment/:codeCompartiment/DR/:profilDeRisque/grillePilotee':
    {
      ids: ['C-4001', 'A-4001', 'CO', 'PRUDENT'],
    },
  [`GET ${MANAGEMENT}/gestionsFinancieres`]: FREE,
  [`GET ${MANAGEMENT}/stocks`]: FREE,
  [`GET ${MANAGEMENT}/supportsEligibles`]: FREE,
  [`GET ${MANAGEMENT}/grillePilotee`]: { ...FREE, ids: ['C-3043', 'A-3043', 'VVDF', 'GE', 'PRUDENT'] },
  'GET /api/individu/affiliations/:idAffiliation/compartiments/:codeCompartiment/options': MIXED,

  'GET /api/entreprise/:idEnt': COMPANY,
  'GET /api/entreprise/:idEnt/logo': COMPANY,
  'GET /api/entreprise/:idEnt/dispositifs': COMPANY,
  'GET /api/individu/optionsPaiement/:idEnt': COMPANY,
  'GET /api/individu/abondement/:idEnt': COMPANY,
  'GET /api/individu/abondement/:idEnt/dispositifs': COMPANY,
  'GET /api/individu/abondement/:idEnt/regles/:idDispositif': { ...COMPANY, ids: ['E100', 'S101'] },
  'POST /api/individu/abondement/:idEnt/optimisation': COMPANY,
  'POST /api/individu/abondement/:idEnt/simulation': { ...COMPANY, body: PAYMENT },

  'GET /api/documents/ru/:idRu': {
    // Relies on a request that the main saver has from the start, as nothing is created before the
    // list is read.
    prepare: async ({ get }) => ({ ids: [(await get('/api/demande'))[0].idRu] }),
  },
  'GET /api/documents/encart/:idCiblage': { login: '10000070', ids: ['CIB-7001'] },
  'GET /api/documents/contractuels/:idDocument': { ids: ['DOC-C-3001'] },
  'GET /api/messagerie/messages/:id': { ids: [LETTER] },
  'GET /api/messagerie/messages/:id/pieces': { ids: [LETTER] },
  'GET /api/messagerie/messages/:id/pieces/:idPiece': { ids: [LETTER, 'PJ-1'] },
};

/** Whoever is signed in may: they reach his own record only, or what is the same for everybody. */
export const ANYBODY = [
  // They take a proof of their own, or begin one.
  'POST /api/individu/changerMotDePasse/virtualKeyboard',
  'POST /api/individu/confirmOperation',
  'POST /api/individu/visionAgregee',
  // Preferences and consents
  'PUT /api/individu/preference',
  'PUT /api/individu/biometrics',
  'PUT /api/individu/profilage',
  'GET /api/individuConsentements/:produit',
  'PUT /api/individuConsentements/update',
  'PUT /api/individuConsentements/simulateurRetraite',
  'PUT /api/individuListeConsentements/update',
  'DELETE /api/individu/visionAgregee',
  'POST /api/individu/alertesFonds',
  // What was seen
  'PUT /api/alertes/eteindre',
  'POST /api/alertes/vues',
  'POST /api/alertes/acquittables',
  'PUT /api/individu/derniereActualite',
  'POST /api/individu/evenements/:produit',
  'POST /api/individu/connexionReussie',
  'POST /api/individu/wesave/acces',
  'POST /api/simulateurRetraite/evenement',
  // They change nothing.
  'POST /api/sso/ferun',
  'POST /api/simulateurRetraite/redirection',
  'POST /api/iban/verification',
  'POST /api/questionaireMIF/affichageQuestionComplementaire',
  'POST /api/questionaireMIF/coherence',
  'POST /api/questionaireMIF/calculNiveauRisque',
  'POST /api/individu/lotUpload',
  'POST /api/juridique/attestations/:name/mail',
  // The same for everybody
  'GET /api/juridique/attestations/:code',
  'GET /api/fonds/:idFond',
  'GET /api/questionaireMIF/:code/:lang',
  'GET /api/organisation/:idTc/parametres',
  'GET /api/parametre/listeValeurs/:type',
  'GET /api/enquetes/questionnaires/:nom',
  'GET /api/actualites/:id',
  'GET /api/actualites/:id/pieces/:idPiece',
  'GET /api/actualites/documents/:nom',
  'GET /api/kb/:portail/populaires',
  'GET /api/kb/:portail/recherche',
  'GET /api/kb/:portail/themes',
  'GET /api/kb/:portail/themes/:id/articles',
  'GET /api/kb/:portail/articles/:id',
];

/** They answer without a session. */
export const OPEN = ['GET /api/session', 'POST /api/session/abort', 'POST /api/logout'];

/** Its session comes from a header, and its rights are checked in `sign-in.spec.ts`. */
export const APART = ['POST /api/individu/push/complete'];

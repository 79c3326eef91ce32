/*
 * Turns what the app asks or changes about the signed-in saver into HTTP requests, and stores none
 * of the answers. HttpClient sends a request when somebody subscribes, and again for a second
 * subscriber, so sharing is up to the callers; IndividuState does it for the record. Bodies of
 * several changes get their channel and origin from fromSaver, and updates of consents get their
 * range from rangeOf. Proofs need an order: getLoUpload opens a batch, postTelecharger puts files
 * into it, and the change then names the batch in idLotUpload.
 */
import { HttpClient, type HttpEvent } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  type ConfirmOperationBody,
  type ConfirmOperationParams,
  type ConfirmOperationResponseDto,
  type Consentement,
  type Evenement,
  GammeConsentements,
  type HistoriquePositions,
  type Individu,
  type OperationsPage,
  PATHS,
  type PositionDispositif,
  type PositionsFondsMigrees,
  type ReferenceOperationPer,
} from '@zuv/models';
import { backEndUrl, expecting, keepOnNavigation, repeatable } from '@zuv/services';
import { getHttpParamsFromObject, queryList } from '@zuv/utils';
import { map, type Observable } from 'rxjs';
import { isPhone, PLATFORM, uploadForm } from '../device';
import { seenBySaver } from '../security/seen-by-saver';
import type {
  ContratsPer,
  DonneesFiscalesValidation,
  DroitsRente,
  EvenementDetails,
  InformationReferentiel,
  ProofUpload,
  ProvedChange,
} from './individu.model';

/** What events are asked for; further fields are sent as they are. */
export interface EvenementsFilter {
  /** Number of the page. */
  offset?: number;
  categoriePortail?: string;
  /**
   * Left out, it counts as true. An explicit false is sent as false, since a destructuring default
   * replaces undefined alone.
   */
  flagFiltrageWebSalarie?: boolean;
  niveauAffichagePortail?: number;
  [further: string]: unknown;
}

/** Sums that a tax declaration asks for. */
export interface MontantFiscal {
  typeOperation: string;
  montant: number;
  /** Names of the plans that it concerns. */
  dispositifs?: string[];
}

/**
 * One instance serves the whole app, so the platform is looked up once, when the service is built.
 */
@Injectable({ providedIn: 'root' })
export class IndividuService {
  /** The channel through which a change came. */
  static readonly CANALMAJ = 'INTERNET';

  /**
   * These fields are filled while Angular builds the service. inject() works there, but not in a
   * method that is called later.
   */
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();
  private readonly seen = seenBySaver();
  private readonly formOf = uploadForm();
  /**
   * Has to stay above fromPhone, whose initialiser reads it: fields are set from top to bottom.
   */
  private readonly onPhone = isPhone(inject(PLATFORM));
  /** Some changes say when they come from a phone. */
  private readonly fromPhone: { origine?: string } = this.onPhone ? { origine: 'smartphone' } : {};

  /** Every page needs the saver's record, so navigation doesn't cancel this request. */
  getIndividu(): Observable<Individu> {
    // A request takes a single context, so keepOnNavigation() is handed to expecting() instead of
    // being set beside it.
    return this.http.get<Individu>(this.url(PATHS.individu), {
      context: expecting({ id: 'string' }, keepOnNavigation()),
    });
  }

  acceptCgu(): Observable<unknown> {
    // The path says it all, hence the null body. The repeatable() context is left out where a code
    // goes along, as in confirmEmail, validateOperation and putIban.
    return this.http.put(this.url(PATHS.cgu), null, { context: repeatable() });
  }

  sendPreference(preference: string, choice: boolean): Observable<unknown> {
    return this.http.put(this.url(PATHS.preference), { preference, choice }, { context: repeatable() });
  }

  // E-mail and telephones

  majEmail(idEmail: string | null | undefined, email: string): Observable<unknown> {
    // The change travels in the query and the body stays empty. idEmail may be null or undefined,
    // which the params type of HttpClient refuses, so the helper builds them.
    return this.http.put(this.url(PATHS.majEmail), null, {
      params: getHttpParamsFromObject({ email, canalMaj: IndividuService.CANALMAJ, idPco: idEmail }),
    });
  }

  /**
   * Shares its path with validateOperation but sends neither of the two isConfirmed flags. All
   * values are plain strings here, so the params need no helper.
   */
  confirmEmail(validationCode: string, idPcoEmail: string): Observable<unknown> {
    return this.http.put(this.url(PATHS.validateOperation), null, {
      params: { idPco: idPcoEmail, code: validationCode, canalMaj: IndividuService.CANALMAJ },
    });
  }

  /**
   * Sends no canalMaj, unlike majEmail. The telPortable of the answer may be missing or null, so a
   * caller has to allow for both.
   */
  majTelPortable(phoneNumber: string, idMobile?: string | null): Observable<{ telPortable?: string | null }> {
    return this.http.put<{ telPortable?: string | null }>(this.url(PATHS.majTelPortable), null, {
      params: getHttpParamsFromObject({ telPortable: phoneNumber, idPco: idMobile }),
    });
  }

  /**
   * Both flags go out on each call, even when the caller gives none: validateOperation('123456',
   * '42') sends isConfirmedMail=false and isConfirmedMobile=false with the code.
   */
  validateOperation(
    code: string,
    idPco: string,
    isConfirmedMail = false,
    isConfirmedMobile = false,
  ): Observable<unknown> {
    return this.http.put(this.url(PATHS.validateOperation), null, {
      params: { idPco, code, canalMaj: IndividuService.CANALMAJ, isConfirmedMail, isConfirmedMobile },
    });
  }

  majTelephone(params: { tel: string; mobileType: string }): Observable<unknown> {
    return this.http.put(this.url(PATHS.majTelephone), params, { context: repeatable() });
  }

  // Identity, tax and address

  updateEtatCivil(params: ProvedChange): Observable<unknown> {
    // From a phone, two values named origine go out together: fromSaver writes SALARIE into the
    // body, and fromPhone adds smartphone to the query. Neither replaces the other.
    return this.http.put(this.url(PATHS.etatCivil), fromSaver(params), { params: this.fromPhone });
  }

  updateAdresse(params: ProvedChange): Observable<unknown> {
    return this.http.put(this.url(PATHS.adresse), fromSaver(params), { params: this.fromPhone });
  }

  updateDonneesFiscales(params: ProvedChange): Observable<unknown> {
    return this.http.put(this.url(PATHS.donneesFiscales), fromSaver(params));
  }

  validateDonneesFiscales(params: DonneesFiscalesValidation): Observable<unknown> {
    // Goes out as it was given, without fromSaver, so nothing adds canalMaj or origine to this
    // body.
    return this.http.put(this.url(PATHS.donneesFiscalesValidation), params);
  }

  updatePaysFIscal(codePays: string): Observable<unknown> {
    return this.http.put(this.url(PATHS.paysFiscal), { codePays }, { context: repeatable() });
  }

  desactiveNPAI(): Observable<unknown> {
    return this.http.put(this.url(PATHS.desactiveNPAI), null, { context: repeatable() });
  }

  getInformationReferentiel(): Observable<InformationReferentiel> {
    return this.http.get<InformationReferentiel>(this.url(PATHS.informationReferentiel));
  }

  getDonneesFiscales(parameters: { annee?: number }): Observable<MontantFiscal[]> {
    return this.http.get<MontantFiscal[]>(this.url(PATHS.montantsFiscalite), {
      params: getHttpParamsFromObject(parameters),
    });
  }

  // Second factor, bank account and proofs

  postConfirmOperation(listOperations: ConfirmOperationParams): Observable<ConfirmOperationResponseDto> {
    // The channel is fixed here, so callers hand over the operations alone.
    const body: ConfirmOperationBody = { canal: 'WEBSAL', listOperations };
    return this.http.post<ConfirmOperationResponseDto>(this.url(PATHS.confirmOperation), body, {
      params: this.fromPhone,
    });
  }

  /**
   * Mind the order of the arguments: iban, bic, securityType, code and codeVerify are all strings,
   * so the compiler doesn't notice when two are swapped. typeOp falls back to VIR only when it is
   * left out.
   */
  putIban(
    iban: string,
    bic: string,
    numeroOperation: number,
    securityType: string,
    code: string,
    codeVerify: string,
    lotUpload?: string | null,
    typeOp = 'VIR',
  ): Observable<unknown> {
    // JSON drops undefined but keeps null. Without lotUpload the body has no idLotUpload at all;
    // with null it says idLotUpload: null.
    const change = { iban, bic, numeroOperation, securityType, code, codeVerify };
    return this.http.put(
      this.url(PATHS.individuIban),
      fromSaver({ ...change, type: typeOp, idLotUpload: lotUpload }),
      { params: this.fromPhone },
    );
  }

  revoqueMandat(idPco: string): Observable<unknown> {
    return this.http.put(this.url(PATHS.mandatRevocation), { idPco });
  }

  /**
   * Comes first when proofs go along: its answer is the lotUpload of the files and later the
   * idLotUpload of the change. HttpClient parses the answer as JSON, as no other response type is
   * asked for.
   */
  getLoUpload(): Observable<string> {
    return this.http.post<string>(this.url(PATHS.lotUpload), null);
  }

  /**
   * Tells how far the file is, except on a phone: its shell tells of progress before the status, which Angular then
   * loses.
   */
  postTelecharger({ lotUpload, file, ...what }: ProofUpload): Observable<HttpEvent<unknown>> {
    // The fields are named one by one, so that a further property of the object passed in can't
    // slip into the form. lotUpload is missing on purpose: it is part of the path.
    const { canal, sousMotifId, sousMotifCode, packId, pieceId, pieceCode } = what;
    const form = this.formOf(file);
    for (const [name, value] of Object.entries({
      canal,
      sousMotifId,
      sousMotifCode,
      packId,
      pieceId,
      pieceCode,
    })) {
      form.append(name, value);
    }
    // With observe set to events, the stream emits that the request was sent before it emits the
    // response, on a phone too. A caller must wait for the event of type Response and not take the
    // first value for success.
    return this.http.post(this.url(PATHS.telecharger, { lotUpload }), form, {
      observe: 'events',
      reportProgress: !this.onPhone,
    });
  }

  // Consents

  getListeConsentements(gammes: string[] = Object.values(GammeConsentements)): Observable<Consentement[]> {
    // Only a missing argument stands for all ranges; an empty array is passed on as it is. The
    // list is written into the URL itself, so no params are given.
    return this.http.get<Consentement[]>(`${this.url(PATHS.consentements)}?gammes=${queryList(gammes)}`);
  }

  /**
   * Asks the same path as getListeConsentements, but for one range, and under the singular name
   * gamme.
   */
  getConsentementsCommunication(gamme?: string): Observable<Consentement[]> {
    return this.http.get<Consentement[]>(this.url(PATHS.consentements), {
      params: getHttpParamsFromObject({ gamme }),
    });
  }

  getConsentementsByProduct(produit: string): Observable<Consentement> {
    return this.http.get<Consentement>(this.url(PATHS.consentement, { produit }));
  }

  /**
   * Splits the consent in two: gamme and famille go into the query, renamed by rangeOf, and the
   * remaining fields form the body.
   */
  putConsentementsCommunication({ gamme, famille, ...consent }: Consentement): Observable<unknown> {
    return this.http.put(this.url(PATHS.consentementUpdate), consent, {
      params: rangeOf({ gamme, famille }),
      context: repeatable(),
    });
  }

  /**
   * The query names the range of the first consent alone, so a later one of another range doesn't
   * show there. The consents keep gamme and famille in the body. An empty list is sent without a
   * range.
   */
  putListeConsentementsCommunication(consentements: Consentement[]): Observable<unknown> {
    return this.http.put(
      this.url(PATHS.consentementsUpdate),
      { consentements },
      { params: rangeOf(consentements[0]), context: repeatable() },
    );
  }

  putIndividuConsentementSimulateurRetraite(payload: Consentement): Observable<unknown> {
    return this.http.put(this.url(PATHS.consentementSimulateurRetraite), payload, { context: repeatable() });
  }

  putConsentementsProfilage(payload: { statut: boolean }): Observable<unknown> {
    return this.http.put(this.url(PATHS.profilage), payload, { context: repeatable() });
  }

  // Events

  getEvenements(params: EvenementsFilter = {}): Observable<Evenement[]> {
    // The same request as getEvenementsFull, with the list taken out of its wrapper. Use the other
    // one where more of the answer is needed.
    return this.getEvenementsFull(params).pipe(map(({ evenementsDto }) => evenementsDto));
  }

  /**
   * Defaults fill in what is undefined: { offset: 2 } is sent with flagFiltrageWebSalarie true and
   * niveauAffichagePortail 0. The fields in further can't overwrite these four, because the
   * destructuring has already taken the four names out of it.
   */
  getEvenementsFull(params: EvenementsFilter = {}): Observable<{ evenementsDto: Evenement[] }> {
    const {
      offset = 0,
      categoriePortail,
      flagFiltrageWebSalarie = true,
      niveauAffichagePortail = 0,
      ...further
    } = params;
    return this.http.get<{ evenementsDto: Evenement[] }>(this.url(PATHS.evenements), {
      params: getHttpParamsFromObject({
        offset,
        categoriePortail,
        flagFiltrageWebSalarie,
        niveauAffichagePortail,
        ...further,
      }),
    });
  }

  generationEvenementAcquitementRecyclage(param: EvenementDetails): Observable<unknown> {
    return this.generateEvent('acquittementRecyclage', param);
  }

  generationEvenementAcquitementFonds(body: EvenementDetails): Observable<unknown> {
    return this.generateEvent('acquittementFonds', body);
  }

  /**
   * The product becomes part of the path. Both methods above end here, so their events pass
   * through seen as well; one posted in another way would miss it.
   */
  generateEvent(produit: string, payload: object): Observable<unknown> {
    return this.seen(this.http.post(this.url(PATHS.evenementProduit, { produit }), payload));
  }

  // What the saver holds, here and elsewhere

  linkAccountVisAgreg(payload: { identifiant: string; password: string }): Observable<unknown> {
    // One path serves the linked account, and the verb decides: POST links it, GET reads its
    // amount, DELETE unlinks it.
    return this.http.post(this.url(PATHS.visionAgregee), payload, { context: repeatable() });
  }

  getLinkedAccountAmount(): Observable<number> {
    return this.http.get<number>(this.url(PATHS.visionAgregee));
  }

  desactLinkedAccount(): Observable<unknown> {
    return this.http.delete(this.url(PATHS.visionAgregee));
  }

  /** True when the saver holds something in that company's plans. */
  getVerificationPositionFonds(idEnt: string): Observable<boolean> {
    // One plan with a gross amount above zero is enough: amounts of 0 and 12.5 give true, while 0
    // alone or an empty list gives false.
    return this.http
      .get<{ listPositionsSalarieDispositifsDto: PositionDispositif[] }>(this.url(PATHS.dispositifs), {
        params: { idEnt, codeLangueIso2: 'fr' },
      })
      .pipe(map(answer => answer.listPositionsSalarieDispositifsDto.some(({ mtBrut }) => mtBrut > 0)));
  }

  getContratsPer(): Observable<ContratsPer> {
    return this.http.get<ContratsPer>(this.url(PATHS.perContrats));
  }

  getDroitsRente(): Observable<DroitsRente> {
    return this.http.get<DroitsRente>(this.url(PATHS.droitsRente), {
      context: expecting({ droitsRenteAffiliation: [{}] }),
    });
  }

  getPositionsFondsMigrees(
    numContrat: string,
    numAffilie: string,
    date: string,
  ): Observable<PositionsFondsMigrees> {
    return this.http.get<PositionsFondsMigrees>(this.url(PATHS.positionsFondsMigrees), {
      params: getHttpParamsFromObject({ numContrat, numAffilie, date }),
    });
  }

  getHistoriquePositionsParDispositif(
    allDispositifIds: string[],
    duree: number,
  ): Observable<HistoriquePositions> {
    // The URL already has a question mark, so HttpClient appends the params with an ampersand: a
    // duree of 12 gives ?idDispositifs=...&duree=12.
    return this.http.get<HistoriquePositions>(
      `${this.url(PATHS.historiquePositions)}?idDispositifs=${queryList(allDispositifIds)}`,
      {
        params: { duree },
        context: expecting({ listegrapheHistoriqueMvDetailDto: [{ date: 'string', montant: 'number' }] }),
      },
    );
  }

  // Operations

  /** Forms that wait for an answer; "AMED" are the choices at a maturity. */
  getBulletinOptions(type?: string): Observable<OperationsPage> {
    return this.http.get<OperationsPage>(this.url(PATHS.bulletinOptions), {
      params: getHttpParamsFromObject({ type }),
    });
  }

  /** Identifier of the voucher that goes with a cheque. */
  getTelechargementBordereauCheque(operation: ReferenceOperationPer): Observable<string> {
    // Three of the fields build the path; the type goes into the query, under the shorter name
    // typeRefOpe.
    const { idContrat, numAffilie, referenceOperation, typeReferenceOperation } = operation;
    return this.http.get<string>(
      this.url(PATHS.perBordereauCheque, { idContrat, numAffilie, referenceOperation }),
      { params: getHttpParamsFromObject({ typeRefOpe: typeReferenceOperation }) },
    );
  }
}

/**
 * Marks a body as a change made by the saver himself. The two fixed fields come after the spread,
 * so they win over fields of the same name in params, and the caller's object stays unchanged.
 */
function fromSaver(params: object): object {
  return { ...params, canalMaj: 'INTERNET', origine: 'SALARIE' };
}

/**
 * Gives the query that tells the range of a consent. Without a consent, or with one that has no
 * gamme, it is empty, and a famille alone is not sent.
 */
function rangeOf(consent: Pick<Consentement, 'gamme' | 'famille'> | undefined) {
  return getHttpParamsFromObject(
    consent?.gamme ? { gammeProduit: consent.gamme, familleProduit: consent.famille } : {},
  );
}

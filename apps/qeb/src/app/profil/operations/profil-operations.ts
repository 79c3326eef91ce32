/*
 * Stands between the profile pages and the store, and turns requests into streams of what the
 * pages show. Lists are requested and then followed in the store, so a deletion reaches the pages
 * that still listen. The accounts and mandates come from the answer to a request, or from a
 * service whose choice depends on an activation. Absence is given as null and not as an error.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { type ContratPer, type Iban, IbanFlux, type VersementProgramme } from '@zuv/models';
import { combineLatest, filter, map, type Observable, of, switchMap, take } from 'rxjs';
import { GetALLEntrepriseRequest } from '../../core/entreprise/entreprise.action';
import { EntrepriseState } from '../../core/entreprise/entreprise.state';
import type { MandatBdb } from '../../core/individu/iban-change/comptes';
import { GetIbanRequest, GetIbanSuccess } from '../../core/individu/iban.action';
import { ProfilContrats } from '../../core/individu/profil/profil-contrats';
import { TypeOpProgramme } from '../../core/operation/operation.model';
import { SEC_OP_PROVIDER } from '../../core/operation/securisation-operation/securisation-operation.provider';
import { PanachageActivation } from '../../core/panachage/panachage-activation';
import { PANACHAGE_PROVIDER } from '../../core/panachage/panachage.provider';
import { DeleteRachatProgrammeRequest, RachatProgProgrammeRequest } from '../../core/rachat/rachat.action';
import { RachatState } from '../../core/rachat/rachat.state';
import { Requests } from '../../core/store/requests';
import { PerServices } from '../../core/versement-rachat/per.service';
import {
  DeleteVVPRequest,
  GetVVPRequest,
  InitVersementRequest,
  InitVersementSuccess,
} from '../../core/versement-rachat/versement-rachat.action';
import { VersementRachatState } from '../../core/versement-rachat/versement-rachat.state';
import { type ProgrammeSummary, retraitSummary, versementSummary } from './programmes';

/** The saver's scheduled payments and withdrawals, and what pays them. Each stream fails with its request. */
@Injectable({ providedIn: 'root' })
export class ProfilOperations {
  private readonly store = inject(Store);
  private readonly requests = inject(Requests);
  private readonly contrats = inject(ProfilContrats);
  private readonly activation = inject(PanachageActivation);
  private readonly panachage = inject(PANACHAGE_PROVIDER);
  private readonly per = inject(PerServices);
  private readonly operations = inject(SEC_OP_PROVIDER);

  /** Loads them anew, then follows the store. */
  getOperationProgrammes(type: TypeOpProgramme): Observable<ProgrammeSummary[]> {
    // Payments need one request only; withdrawals also need the companies, for their names.
    if (type === TypeOpProgramme.VERSEMENT) {
      return this.requests
        .follow(new GetVVPRequest(), VersementRachatState.vvp)
        .pipe(map(all => all.map(versementSummary)));
    }
    // Emits nothing until both lists have arrived, then again whenever either changes. A
    // withdrawal whose company isn't found still shows, with an undefined name.
    return combineLatest(
      [
        this.requests.follow(new RachatProgProgrammeRequest(), RachatState.programmes),
        this.requests.follow(new GetALLEntrepriseRequest(), EntrepriseState.getAllEntreprises),
      ],
      (all, companies) =>
        all.map(one => retraitSummary(one, companies.find(c => c.idEntreprise === one.idEnt)?.nomEntreprise)),
    );
  }

  /** Of those that are loaded. */
  getUniqueVVP(idOperation: string): Observable<VersementProgramme> {
    // Sends no request. While the payment isn't in the store, undefined is filtered out and the
    // stream stays silent, so a caller must have loaded the list before.
    return this.store.select(VersementRachatState.uniqueVvp(idOperation)).pipe(filter(vvp => !!vvp));
  }

  /** The account that pays for a line of business; null without one. */
  getCompteDebite(metier: string): Observable<Iban | null> {
    // 'AZUV' is paid from the account filed under 'ZUV': asking for 'AZUV' finds the active PREL
    // account of 'ZUV'. The name `wanted` is needed because `metier` is redeclared in the search
    // below.
    const wanted = metier === 'AZUV' ? 'ZUV' : metier;
    return this.requests
      .ask(new GetIbanRequest(), GetIbanSuccess)
      .pipe(
        map(
          ({ payload }) =>
            payload.ibanDto.find(
              ({ metier, flux, statut }) => metier === wanted && flux === IbanFlux.PREL && statut === 'Actif',
            ) ?? null,
        ),
      );
  }

  /** Emits once it is gone from its list. */
  deleteProgramme({ type, idOperation }: ProgrammeSummary): Observable<unknown> {
    // Both actions take the id alone, so the type has to be right: it decides which list the id is
    // looked up in.
    const Request = type === TypeOpProgramme.VERSEMENT ? DeleteVVPRequest : DeleteRachatProgrammeRequest;
    // operationRecorded runs only after the dispatch has succeeded; a failure goes to the caller
    // without it.
    return this.store.dispatch(new Request(idOperation)).pipe(map(() => this.operations.operationRecorded()));
  }

  /** That of the saver's first retirement contract; null without one. */
  getMandatPer(): Observable<MandatBdb | null> {
    // take(1) keeps later changes of the contracts from starting the search again. A mandate
    // without an IBAN counts as none and gives null.
    return this.contrats.getContratsPer().pipe(
      take(1),
      switchMap(([contrat]) => {
        // An empty list leaves `contrat` undefined; this skips the activation and ends in null.
        if (!contrat) return of(undefined);
        return this.activation
          .load()
          .pipe(switchMap(isPanachageActif => this.termsOf(contrat, isPanachageActif)));
      }),
      map(terms => (terms?.mandat?.iban ? terms.mandat : null)),
    );
  }

  /**
   * The activation decides where the terms come from: the affiliation of the contract, or the
   * start of a payment. Both have the mandate in the same place, so the caller needn't know which
   * was used.
   */
  private termsOf(
    contrat: ContratPer,
    isPanachageActif: boolean,
  ): Observable<{ mandat?: MandatBdb } | undefined> {
    // The affiliation is looked up by contract number, the payment by contract id and affiliate
    // number; the two aren't interchangeable.
    const { idContrat, numeroContrat, numeroAffilieRetraite: numAffilie } = contrat;
    return isPanachageActif
      ? this.panachage.getAffiliation(numeroContrat).pipe(map(affiliation => affiliation?.optionsVersement))
      : this.requests.send(
          new InitVersementRequest({ idContrat, numAffilie }),
          this.per.getInitVersement(idContrat, numAffilie),
          InitVersementSuccess,
        );
  }
}

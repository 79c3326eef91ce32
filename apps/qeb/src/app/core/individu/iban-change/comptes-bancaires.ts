import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Individu } from '@zuv/models';
import { combineLatest, type Observable, switchMap, take, throwError } from 'rxjs';
import type { DemandesByKind } from '../../demandes-service/demandes-service.model';
import { DEMANDES_PROVIDER } from '../../demandes-service/demandes-service.provider';
import { Requests } from '../../store/requests';
import { GetVVPRequest } from '../../versement-rachat/versement-rachat.action';
import { VersementRachatState } from '../../versement-rachat/versement-rachat.state';
import {
  CreateMandatRequest,
  CreateMandatSuccess,
  IndividuIbanRequest,
  IndividuIbanSuccess,
  RevoqueMandatRequest,
  RevoqueMandatSuccess,
} from '../iban.action';
import { IndividuInformationReferentielReq } from '../individu.action';
import type { BankAccountChange, InformationReferentiel } from '../individu.model';
import { IndividuState } from '../individu.state';
import { IndividuRequest } from '../record.action';

/** The saver's record, with the changes of it that wait for the back office. */
export interface Dossier {
  individu: Individu;
  demandes: DemandesByKind;
}

/** The saver's accounts and their mandate, for every screen that shows or changes them. */
@Injectable({ providedIn: 'root' })
export class ComptesBancaires {
  private readonly requests = inject(Requests);
  private readonly demandes = inject(DEMANDES_PROVIDER);

  /** Follows the store, and fails with a load. */
  getDossier(): Observable<Dossier> {
    const individu = this.requests.follow(new IndividuRequest(), IndividuState.individu);
    return combineLatest({ individu, demandes: this.demandes.getDemandesServices() });
  }

  getInformationReferentiel(): Observable<InformationReferentiel> {
    return this.requests
      .follow(new IndividuInformationReferentielReq(), IndividuState.informationReferentiel)
      .pipe(take(1));
  }

  /** A refusal is recorded as `MAJ_IBAN_ERROR`. */
  putIban(change: BankAccountChange): Observable<unknown> {
    return this.requests.ask(new IndividuIbanRequest(change), IndividuIbanSuccess);
  }

  /** For the debit account that the saver holds. */
  createMandat(): Observable<unknown> {
    return this.requests.ask(new CreateMandatRequest(), CreateMandatSuccess);
  }

  /** Fails with 409, as the back end would, while the saver has a scheduled payment. */
  revoquerMandat(idPco: string): Observable<unknown> {
    return this.requests.follow(new GetVVPRequest(), VersementRachatState.vvp).pipe(
      take(1),
      switchMap(scheduled =>
        scheduled.length
          ? throwError(() => new HttpErrorResponse({ status: 409 }))
          : this.requests.ask(new RevoqueMandatRequest(idPco), RevoqueMandatSuccess),
      ),
    );
  }
}

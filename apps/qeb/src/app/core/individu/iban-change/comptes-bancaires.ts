import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import type { Individu } from '@zuv/models';
import { combineLatest, filter, map, type Observable, switchMap } from 'rxjs';
import type { DemandesByKind } from '../../demandes-service/demandes-service.model';
import { DEMANDES_PROVIDER } from '../../demandes-service/demandes-service.provider';
import { Requests } from '../../store/requests';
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
  private readonly store = inject(Store);
  private readonly requests = inject(Requests);
  private readonly demandes = inject(DEMANDES_PROVIDER);

  /** Follows the store, and fails with a load. */
  getDossier(): Observable<Dossier> {
    const individu = this.store.dispatch(new IndividuRequest()).pipe(
      switchMap(() => this.store.select(IndividuState.individu)),
      filter(individu => !!individu),
    );
    return combineLatest({ individu, demandes: this.demandes.getDemandesServices() });
  }

  getInformationReferentiel(): Observable<InformationReferentiel | undefined> {
    return this.store
      .dispatch(new IndividuInformationReferentielReq())
      .pipe(map(() => this.store.selectSnapshot(IndividuState.informationReferentiel)));
  }

  /** A refusal is recorded as `MAJ_IBAN_ERROR`. */
  putIban(change: BankAccountChange): Observable<unknown> {
    return this.requests.change(new IndividuIbanRequest(change), IndividuIbanSuccess);
  }

  /** For the debit account that the saver holds. */
  createMandat(): Observable<unknown> {
    return this.requests.change(new CreateMandatRequest(), CreateMandatSuccess);
  }

  /** Fails with 409 while a scheduled payment stands on the mandate. */
  revoquerMandat(idPco: string): Observable<unknown> {
    return this.requests.change(new RevoqueMandatRequest(idPco), RevoqueMandatSuccess);
  }
}

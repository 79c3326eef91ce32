import { inject, Injectable } from '@angular/core';
import type { Operation } from '@zuv/models';
import type { Observable } from 'rxjs';
import { OperationByYearRequest, OperationVVDFRequest } from '../../operation/operation.action';
import { OperationState } from '../../operation/operation.state';
import { Requests } from '../../store/requests';
import { IndividuService, type MontantFiscal } from '../individu.service';

const paymentsOf = (year: number, statut: string) => ({
  offset: 0,
  limit: 1000,
  statut,
  dtDebut: `01/01/${year}`,
  dtFin: `31/12/${year}`,
  typeOI: 'SOUS',
});

/** What a tax declaration asks of the saver's year. Each stream fails with its load. */
@Injectable({ providedIn: 'root' })
export class DonneesFiscalesProvider {
  private readonly requests = inject(Requests);
  private readonly individu = inject(IndividuService);

  getDonneesFiscales(annee: number): Observable<MontantFiscal[]> {
    return this.individu.getDonneesFiscales({ annee });
  }

  /** The payments that were booked. */
  getOperationByYear(year: number): Observable<Operation[]> {
    return this.requests.follow(
      new OperationByYearRequest(paymentsOf(year, 'CPTA')),
      OperationState.operationsByYear(year),
    );
  }

  /** Of the current year: those under way too. */
  getOperationsVVDF(year: number): Observable<Operation[]> {
    return this.requests.follow(
      new OperationVVDFRequest(paymentsOf(year, 'FIN_SAISIE,VALIDE,CPTA')),
      OperationState.operationsVVDF(year),
    );
  }
}

import { inject, Injectable } from '@angular/core';
import type { ActivatedRouteSnapshot, Resolve } from '@angular/router';
import { type ActiviteDemande, type BaseJuridique, type DemandeService, ProduitDemande } from '@zuv/models';
import { catchError, defaultIfEmpty, forkJoin, map, type Observable, of, switchMap } from 'rxjs';
import { DemandeServiceEnum } from '../core/demandes-service/demandes-service.model';
import { Proofs } from '../core/documents/proofs';
import { kindOf } from './packs';
import type { ActiviteUpload, UploadData } from './upload.model';
import { UPLOAD_PROVIDER } from './upload.provider';

/** They change the saver's record, or begin his annuity. Any other request may have an operation, cancelled with it. */
const WITHOUT_OPERATION: readonly string[] = [
  DemandeServiceEnum.ADRESSE_INDIVIDU,
  DemandeServiceEnum.ETAT_CIVIL,
  DemandeServiceEnum.IBAN_VIREMENT,
  DemandeServiceEnum.IBAN_PRELEVEMENT,
  DemandeServiceEnum.FISCAL_INDIVIDU,
  DemandeServiceEnum.DATE_RETRAITE,
  'rente',
];

/** Gathers the request that the query names. It never fails: the page opens, and says what is wrong. */
@Injectable()
export class UploadResolver implements Resolve<UploadData> {
  private readonly upload = inject(UPLOAD_PROVIDER);
  private readonly proofs = inject(Proofs);

  resolve({ queryParamMap }: ActivatedRouteSnapshot): Observable<UploadData> {
    return this.upload.getDemande(queryParamMap.get('reference')).pipe(
      switchMap(ds => (ds ? this.gather(ds) : of('unknown' as const))),
      catchError(() => of('failed' as const)),
      defaultIfEmpty('failed' as const),
    );
  }

  private gather(ds: DemandeService): Observable<UploadData> {
    const hasOperation =
      !ds.activites.length || ds.activites.some(activite => !WITHOUT_OPERATION.includes(kindOf(activite)));
    return forkJoin({
      ds: of(ds),
      activites: forkJoin(ds.activites.map(activite => this.activite(ds, activite))).pipe(defaultIfEmpty([])),
      individu: this.upload.getIndividu(),
      operation: hasOperation ? this.upload.getOperationByIdDS(ds.id) : of(undefined),
    });
  }

  private activite(ds: DemandeService, activite: ActiviteDemande): Observable<ActiviteUpload> {
    return this.baseJuridique(ds, activite).pipe(
      switchMap(baseJuridique =>
        (activite.rachat && baseJuridique ? this.proofs.attestation(baseJuridique) : of(undefined)).pipe(
          map(attestationDto => ({ activite, baseJuridique, attestationDto })),
        ),
      ),
    );
  }

  private baseJuridique(
    { codeProduit }: DemandeService,
    { rachat, codeSousMotif }: ActiviteDemande,
  ): Observable<BaseJuridique | undefined> {
    if (!rachat?.idSousMotif)
      return codeSousMotif ? this.upload.getBaseJuridiqueDS(codeSousMotif) : of(undefined);
    return codeProduit === ProduitDemande.COURRIER
      ? this.upload.getBaseJuridiqueCourrier(rachat.idSousMotif)
      : this.upload.getBaseJuridiqueDeblocageDS(rachat.idSousMotif);
  }
}

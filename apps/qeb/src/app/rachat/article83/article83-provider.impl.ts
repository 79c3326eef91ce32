import { inject, Injectable } from '@angular/core';
import type { BaseJuridique } from '@zuv/models';
import { map, type Observable, tap, throwError } from 'rxjs';
import type { Article83Provider } from '../../core/documents/article83/article83.provider';
import { SEC_OP_PROVIDER } from '../../core/operation/securisation-operation/securisation-operation.provider';
import { DemandeRachatRequest, RachatSuccess } from '../../core/rachat/rachat.action';
import type { RachatSynthese } from '../../core/rachat/rachat.model';
import { Requests } from '../../core/store/requests';
import { RACHAT_PROVIDER } from '../rachat.provider';

@Injectable()
export class Article83ProviderImpl implements Article83Provider {
  private readonly rachat = inject(RACHAT_PROVIDER);
  private readonly operations = inject(SEC_OP_PROVIDER);
  private readonly requests = inject(Requests);
  private sansReponse?: { demande: string; lot: string | null };

  getPiecesJustificatives(): BaseJuridique | undefined {
    return this.rachat.sousMotifChoisi();
  }

  get lotSansReponse(): string | null {
    const { demande, lot = null } = this.sansReponse ?? {};
    return demande === JSON.stringify(this.demande) ? lot : null;
  }

  makeDemandeRachat(idLotUpload: string | null): Observable<RachatSynthese> {
    const { demande } = this;
    if (!demande) return throwError(() => new Error('No contract is chosen'));
    const { pathParams, bodyParams } = demande;
    const envoi = { pathParams, bodyParams: { ...bodyParams, idLotUpload } };
    this.sansReponse = { demande: JSON.stringify(demande), lot: idLotUpload };
    return this.requests
      .ask(new DemandeRachatRequest(envoi, this.rachat.nomMotifForTag()), RachatSuccess)
      .pipe(
        tap(() => {
          this.sansReponse = undefined;
          this.operations.operationRecorded();
        }),
        map(({ payload }) => payload),
      );
  }

  /** What is asked for, without its proofs. */
  private get demande() {
    const form = this.rachat.rachatAccueilForm();
    const contrat = this.rachat.contratsPer().find(({ idContrat }) => idContrat === form?.contratPer);
    return (
      form &&
      contrat && {
        pathParams: { idContrat: contrat.idContrat, numAffilie: contrat.numeroAffilieRetraite },
        bodyParams: { idSousMotif: form.choixSSmotif, dateMotif: form.dateMotif },
      }
    );
  }
}

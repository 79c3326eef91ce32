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

  getPiecesJustificatives(): BaseJuridique | undefined {
    return this.rachat.sousMotifChoisi();
  }

  makeDemandeRachat(idLotUpload: string | null): Observable<RachatSynthese> {
    const form = this.rachat.rachatAccueilForm();
    const contrat = this.rachat.contratsPer().find(({ idContrat }) => idContrat === form?.contratPer);
    if (!form || !contrat) return throwError(() => new Error('No contract is chosen'));
    const demande = {
      pathParams: { idContrat: contrat.idContrat, numAffilie: contrat.numeroAffilieRetraite },
      bodyParams: { idSousMotif: form.choixSSmotif, dateMotif: form.dateMotif, idLotUpload },
    };
    return this.requests
      .ask(new DemandeRachatRequest(demande, this.rachat.nomMotifForTag()), RachatSuccess)
      .pipe(
        tap(() => this.operations.operationRecorded()),
        map(({ payload }) => payload),
      );
  }
}

import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import {
  IndividuGenerationEvenementAcquitementRecyclageRequest,
  IndividuGenerationEvenementAcquitementRecyclageSuccess,
} from '../../individu/consentements.action';
import type { EvenementDetails } from '../../individu/individu.model';
import { Requests } from '../../store/requests';

@Injectable({ providedIn: 'root' })
export class FondRecyclageProvider {
  private readonly requests = inject(Requests);

  /** Records that the saver knows which funds end: one event each. Emits once all are recorded. */
  generateEvtAcquitementRecyclage(body: EvenementDetails[]): Observable<unknown> {
    return this.requests.ask(
      new IndividuGenerationEvenementAcquitementRecyclageRequest(body),
      IndividuGenerationEvenementAcquitementRecyclageSuccess,
    );
  }
}

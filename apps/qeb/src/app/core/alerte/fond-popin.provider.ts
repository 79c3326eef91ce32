import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import type { Alerte } from '@zuv/models';
import type { Observable } from 'rxjs';
import {
  IndividuGenerationEvenementAcquitementFondsRequest,
  IndividuGenerationEvenementAcquitementFondsSuccess,
} from '../individu/consentements.action';
import { Requests } from '../store/requests';
import { AlerteTemplates } from './alerte-templates';
import { AlerteState } from './alerte.state';
import { getFondPopinAlert } from './fond-popin';

/** What a saver must be told about one fund before he uses it. */
@Injectable({ providedIn: 'root' })
export class FondPopinProvider {
  private readonly requests = inject(Requests);
  private readonly store = inject(Store);
  private readonly templates = inject(AlerteTemplates);

  /** Among the alerts that the journey has loaded. */
  alerteOf(idFonds: string): Alerte | undefined {
    const alertes = this.store.selectSnapshot(AlerteState.all);
    return getFondPopinAlert(
      alertes.filter(({ categorie }) => categorie.endsWith('_FONDS_POPIN')),
      idFonds,
    );
  }

  /** Title and body, as HTML. */
  transformAlerte(alerte: Alerte): { title: string; body: string } {
    return this.templates.fill(this.templates.read(alerte), alerte);
  }

  /** Emits once the back end has recorded that the saver has read the alert. */
  generateEvtAcquitementFonds(libelle: string, { categorie, id }: Alerte): Observable<unknown> {
    const listeBnEvtDetail = [
      { donnee: 'Libellé du fond', valeurAvant: libelle, valeurApres: '' },
      { donnee: 'Zone de communication', valeurAvant: categorie, valeurApres: '' },
      { donnee: "Id de l'alerte", valeurAvant: id ?? '', valeurApres: '' },
    ];
    return this.requests.ask(
      new IndividuGenerationEvenementAcquitementFondsRequest({ listeBnEvtDetail }),
      IndividuGenerationEvenementAcquitementFondsSuccess,
    );
  }
}

import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import type { Observable } from 'rxjs';
import { PutOptionsPilotage } from '../graphe-pilote/graphe-pilote.action';
import type { OptionsPilotage } from '../graphe-pilote/graphe-pilote.service';
import { DISPOSITIFS_PROVIDER } from '../dispositifs.provider';

/** What the form of a managed profile needs. */
@Injectable({ providedIn: 'root' })
export class GrillePiloteProvider {
  private readonly store = inject(Store);
  private readonly dispositifs = inject(DISPOSITIFS_PROVIDER);

  /** January first. */
  getListMonth(): string[] {
    return this.dispositifs.months;
  }

  /** Ends once the choice is saved, or with its failure. */
  putOptionsPilotage(idDispositif: string, pilotedOptions: OptionsPilotage): Observable<void> {
    return this.store.dispatch(new PutOptionsPilotage({ idDispositif, OptionsPiloteParams: pilotedOptions }));
  }
}

import { inject, Injectable } from '@angular/core';
import { Actions, ofActionDispatched, Store } from '@ngxs/store';
import { EMPTY, map, type Observable, take } from 'rxjs';
import { GlobalReinit } from '../app/app.action';
import { AlerteUtilService } from './alerte-util.service';
import type { AlerteRendue, Categorie } from './alerte.model';
import { AlerteState } from './alerte.state';

/** The pop-ins of the journeys, and which of them this saver has seen. */
@Injectable({ providedIn: 'root' })
export class Popins {
  private readonly store = inject(Store);
  private readonly util = inject(AlerteUtilService);
  private readonly seen = new Set<Categorie>();

  constructor() {
    inject(Actions)
      .pipe(ofActionDispatched(GlobalReinit))
      .subscribe(() => this.seen.clear());
  }

  /** The first alert of the category, as soon as one is loaded; nothing once it was seen. */
  unseen(categorie: Categorie): Observable<AlerteRendue> {
    if (this.seen.has(categorie)) return EMPTY;
    return this.store.select(AlerteState.getAlerteByCategorie(categorie)).pipe(
      map(alertes => alertes.slice(0, 1)),
      this.util.transformAlerte(),
      map(([popin]) => popin!),
      take(1),
    );
  }

  markSeen(categorie: Categorie): void {
    this.seen.add(categorie);
  }
}

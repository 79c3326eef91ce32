import { inject, Injectable } from '@angular/core';
import { Actions, ofActionDispatched, Store } from '@ngxs/store';
import type { Alerte, Categorie } from '@zuv/models';
import { EMPTY, map, type Observable, take } from 'rxjs';
import { GlobalReinit } from '../app/app.action';
import { AlerteUtilService } from './alerte-util.service';
import type { AlerteRendue } from './alerte.model';
import { AlerteService } from './alerte.service';
import { AlerteState } from './alerte.state';

/** The pop-ins of the journeys, and which of them this saver has seen. */
@Injectable({ providedIn: 'root' })
export class Popins {
  private readonly service = inject(AlerteService);
  private readonly store = inject(Store);
  private readonly util = inject(AlerteUtilService);
  private readonly seen = new Set<Categorie>();

  constructor() {
    inject(Actions)
      .pipe(ofActionDispatched(GlobalReinit))
      .subscribe(() => this.seen.clear());
  }

  /** The first alert of the category, as soon as one is loaded; nothing once it was seen. */
  unseen(
    categorie: Categorie,
    alertes$: Observable<readonly Alerte[]> = this.store.select(AlerteState.getAlerteByCategorie(categorie)),
  ): Observable<AlerteRendue> {
    if (this.seen.has(categorie)) return EMPTY;
    return alertes$.pipe(
      map(alertes => alertes.slice(0, 1)),
      this.util.transformAlerte(),
      map(([popin]) => popin!),
      take(1),
    );
  }

  markSeen(categorie: Categorie): void {
    this.seen.add(categorie);
  }

  /** The back end sends it no more. One that can't be marked comes again at the next sign-in. */
  acknowledge(categorie: Categorie): void {
    const id = this.store.selectSnapshot(AlerteState.getAlerteByCategorie(categorie))[0]?.id;
    if (id) this.service.postVues([id]).subscribe({ error: () => undefined });
  }
}

import { inject } from '@angular/core';
import { Store } from '@ngxs/store';
import type { Affiliation, RepartitionCible } from '@zuv/models';
import { defer, map, type Observable, of } from 'rxjs';
import { VersementRachatState } from '../versement-rachat/versement-rachat.state';
import { PanachageGetAffiliations, PanachageSaveRepartitionCible } from './panachage.action';
import { PanachageState } from './panachage.state';
import { type AllocationSaisie, buildRepartitionCible } from './repartition-cible';

/** The facade of the retirement contracts that mix a managed and a free part. */
export class PanachageProviderImpl {
  private readonly store = inject(Store);

  /** Empty until they are loaded. */
  get affiliations(): Affiliation[] {
    return this.store.selectSnapshot(PanachageState.affiliations) ?? [];
  }

  get repartitionCible(): RepartitionCible | undefined {
    return this.store.selectSnapshot(PanachageState.repartitionCible);
  }

  /** Loads them unless some are held, and fails with that load. */
  getAffiliations(refresh = false): Observable<Affiliation[]> {
    return defer(() =>
      refresh || !this.affiliations.length ? this.store.dispatch(new PanachageGetAffiliations()) : of(null),
    ).pipe(map(() => this.affiliations));
  }

  /** The amounts and fees of the payment in progress, by plan code, and how often it is made. */
  getVersementFormModel() {
    return {
      plans: this.store.selectSnapshot(VersementRachatState.choixDispositifForm),
      frequenceVersement: this.store.selectSnapshot(VersementRachatState.frequenceVersement),
    };
  }

  /** The affiliations must be loaded. */
  buildRepartitionCibleVersement(
    saisie: AllocationSaisie & { montantVersement: number; isVersementUnique?: boolean },
    isEuro: boolean,
  ): RepartitionCible {
    const { numContrat, montantVersement, isVersementUnique = false } = saisie;
    const affiliation = this.affiliations.find(({ numeroContrat }) => numeroContrat === numContrat)!;
    return {
      ...buildRepartitionCible(affiliation, saisie, isEuro ? montantVersement : 100),
      montantVersement,
      isVersementUnique,
    };
  }

  saveReparitionCible(repartition: RepartitionCible): void {
    this.store.dispatch(new PanachageSaveRepartitionCible(repartition));
  }
}

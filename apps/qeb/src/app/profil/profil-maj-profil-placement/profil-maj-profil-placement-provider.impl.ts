import { computed, inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import type {
  CredentialOrSMSCode,
  MajProfilPlacement,
  ModeleCotisations,
  PositionDispositif,
} from '@zuv/models';
import { catchError, map, type Observable, of } from 'rxjs';
import {
  ClearArbitrage,
  GetCotisationObligatoireModeleRequest,
  GetCotisationObligatoireModeleSuccess,
  SaveMajProfilPlacementRequest,
  SaveMajProfilPlacementSuccess,
  SetArbitrageEntries,
} from '../../core/arbitrage/arbitrage.action';
import { ArbitrageService } from '../../core/arbitrage/arbitrage.service';
import { ArbitrageState } from '../../core/arbitrage/arbitrage.state';
import { NewDispositifRequest } from '../../core/dispositifs/dispositifs.action';
import { DispositifsState } from '../../core/dispositifs/dispositifs.state';
import { GetFondVlRequest } from '../../core/dispositifs/fond/fond.action';
import { FondState } from '../../core/dispositifs/fond/fond.state';
import { GetALLEntrepriseRequest } from '../../core/entreprise/entreprise.action';
import { EntrepriseState } from '../../core/entreprise/entreprise.state';
import { Requests } from '../../core/store/requests';
import { contractOf, eligiblePlans } from './cotisations';

/** How future compulsory contributions are invested. It keeps its one entry in the switch's slice. */
@Injectable()
export class ProfilMaJProfilPlacementProviderImpl {
  private readonly store = inject(Store);
  private readonly requests = inject(Requests);
  private readonly service = inject(ArbitrageService);
  private readonly entries = this.store.selectSignal(ArbitrageState.entries);
  private readonly allDispositif = this.store.selectSignal(DispositifsState.allDispositifs);

  /** The sub-plan chosen on the home. */
  readonly dispositif = computed(() => {
    const id = this.entries().majProfilPlacementAccueilForm?.choixDispositif;
    return this.allDispositif()?.find(({ idDispositif }) => idDispositif === id);
  });

  getDispositifPERU(): Observable<PositionDispositif[]> {
    return this.store
      .dispatch([new NewDispositifRequest(), new GetALLEntrepriseRequest()])
      .pipe(
        map(() =>
          eligiblePlans(
            this.allDispositif() ?? [],
            this.store.selectSnapshot(EntrepriseState.getAllEntreprises),
          ),
        ),
      );
  }

  choose(choixDispositif: string | undefined): void {
    const majProfilPlacementAccueilForm = choixDispositif ? { choixDispositif } : undefined;
    this.store.dispatch(new SetArbitrageEntries({ majProfilPlacementAccueilForm }));
  }

  /** The split in force, read anew. */
  getModele(plan: PositionDispositif): Observable<ModeleCotisations | undefined> {
    return this.requests
      .ask(new GetCotisationObligatoireModeleRequest(), GetCotisationObligatoireModeleSuccess)
      .pipe(map(({ payload }) => payload.find(({ idContrat }) => idContrat === contractOf(plan))));
  }

  /** The day of each fund's next unit value, by its identifier, as far as it is known. */
  getFondsVl(ids: string[]): Observable<Record<string, string>> {
    return this.store.dispatch(new GetFondVlRequest(ids)).pipe(
      catchError(() => of(undefined)),
      map(() => this.store.selectSnapshot(FondState.getFondsVlByIds(ids))),
      map(dates =>
        Object.fromEntries(dates.map(({ fondsDto, dateProchaineVL }) => [fondsDto.id, dateProchaineVL])),
      ),
    );
  }

  saveMajProfilPlacement(
    idContrat: string,
    split: MajProfilPlacement,
    credential: CredentialOrSMSCode,
  ): Observable<unknown> {
    const body = { ...split, ...credential };
    return this.requests.send(
      new SaveMajProfilPlacementRequest({ idContrat, body }),
      this.service.saveMajProfilPlacement(idContrat, body),
      SaveMajProfilPlacementSuccess,
    );
  }

  clear(): void {
    this.store.dispatch(new ClearArbitrage());
  }
}

import { inject, Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext, Store } from '@ngxs/store';
import { GlossimState } from '@zuv/comp';
import type { AvoirsEligibles, ContratPer, DispositifEligible, ModeleCotisations } from '@zuv/models';
import { catchError, forkJoin, map, mergeMap, type Observable, of, tap } from 'rxjs';
import { AppShowSnackBar, GlobalReinit } from '../app/app.action';
import { ErrorDemandesEnum } from '../error-handler/error-codes';
import { AddZuvError, toZuvError, ZuvErrorType } from '../error-handler/zuv-error';
import { OperationOutdated, OperationRecorded } from '../operation/operation-recorded.action';
import { withAnswer } from '../store/answers';
import {
  ClearArbitrage,
  GetAvoirsEligiblesRequest,
  GetCompartimentsPerRequest,
  GetCotisationObligatoireModeleRequest,
  GetCotisationObligatoireModeleSuccess,
  GetDispositifsEligiblesRequest,
  SaveMajProfilPlacementSuccess,
  SetArbitrageEntries,
} from './arbitrage.action';
import {
  ARBITRAGE_INITIAL_STATE,
  type ArbitrageEntries,
  type ArbitrageModel,
  type ContratCompartiments,
  ENTRY_ORDER,
} from './arbitrage.model';
import { ArbitrageService } from './arbitrage.service';
import { foldEcheances } from './echeances';

type Context = StateContext<ArbitrageModel>;

/** What a switch has loaded and what the saver has entered for it; and how his future contributions are split. */
@State<ArbitrageModel>({ name: 'ArbitrageState', defaults: ARBITRAGE_INITIAL_STATE })
@Injectable()
export class ArbitrageState {
  private readonly store = inject(Store);
  private readonly service = inject(ArbitrageService);

  @Selector()
  static entries({ entries }: ArbitrageModel): ArbitrageEntries {
    return entries;
  }

  @Selector()
  static dispositifsEligibles({ dispositifsEligibles }: ArbitrageModel): DispositifEligible[] | undefined {
    return dispositifsEligibles;
  }

  @Selector()
  static avoirsEligibles({ avoirsEligibles }: ArbitrageModel): AvoirsEligibles[] {
    return avoirsEligibles;
  }

  @Selector()
  static getContratsCompartiments({ contratsCompartimentsPer }: ArbitrageModel): ContratCompartiments[] {
    return contratsCompartimentsPer;
  }

  @Selector()
  static modelesCotisations({ modelesCotisations }: ArbitrageModel): ModeleCotisations[] | undefined {
    return modelesCotisations;
  }

  // What the saver enters

  @Action(SetArbitrageEntries)
  setEntries(ctx: Context, { payload }: SetArbitrageEntries): void {
    ctx.patchState({ entries: withAnswer(ctx.getState().entries, ENTRY_ORDER, payload) });
  }

  @Action(ClearArbitrage)
  clear(ctx: Context): void {
    ctx.patchState({ entries: {}, avoirsEligibles: [] });
  }

  // Between the funds of plans

  @Action(GetDispositifsEligiblesRequest)
  getDispositifsEligibles(ctx: Context) {
    const { dispositifsEligibles, eligiblesOutdated } = ctx.getState();
    if (dispositifsEligibles && !eligiblesOutdated) return;
    return this.service
      .getDispositifsEligibles()
      .pipe(
        tap(({ dispositifs }) =>
          ctx.patchState({ dispositifsEligibles: dispositifs, eligiblesOutdated: false }),
        ),
      );
  }

  @Action(GetAvoirsEligiblesRequest, { cancelUncompleted: true })
  getAvoirsEligibles(ctx: Context, { payload }: GetAvoirsEligiblesRequest) {
    return forkJoin(payload.map(({ idDispositif }) => this.service.getAvoirsEligibles(idDispositif))).pipe(
      tap(avoirs => ctx.patchState({ avoirsEligibles: avoirs.map(foldEcheances) })),
    );
  }

  // Inside a retirement contract

  @Action(GetCompartimentsPerRequest)
  getCompartimentsPer(ctx: Context, { payload }: GetCompartimentsPerRequest) {
    const known = ctx
      .getState()
      .contratsCompartimentsPer.filter(({ compartiments, isOutdated }) => compartiments && !isOutdated);
    const loads = payload.map(contrat => {
      const loaded = known.find(({ idContrat }) => idContrat === contrat.idContrat);
      return loaded ? of(loaded) : this.withCompartiments(ctx, contrat);
    });
    return forkJoin(loads).pipe(
      tap(contratsCompartimentsPer => ctx.patchState({ contratsCompartimentsPer })),
    );
  }

  private withCompartiments(ctx: Context, contrat: ContratPer): Observable<ContratCompartiments> {
    return this.service.getPerCompartiments(contrat.idContrat, contrat.numeroAffilieRetraite, this.lang).pipe(
      map(({ compartiments }) => ({ ...contrat, compartiments })),
      catchError(failure =>
        ctx
          .dispatch([
            new AppShowSnackBar({ message: 'ui.toast.services_art83_unavailable', opts: { duration: 5000 } }),
            new AddZuvError(
              toZuvError(ErrorDemandesEnum.ATTACH_LOT_UP_ERROR, failure, ZuvErrorType.FONCTIONNELLE),
            ),
          ])
          .pipe(map(() => ({ ...contrat, compartiments: null }))),
      ),
    );
  }

  // Future compulsory contributions

  @Action(GetCotisationObligatoireModeleRequest)
  getCotisationObligatoireModele(ctx: Context) {
    return this.service.getCotisationObligatoiresModele().pipe(
      tap(({ opesIndsModeles }) => ctx.patchState({ modelesCotisations: opesIndsModeles })),
      mergeMap(({ opesIndsModeles }) =>
        ctx.dispatch(new GetCotisationObligatoireModeleSuccess(opesIndsModeles)),
      ),
    );
  }

  /** Nobody waits for the reload: its failure is not that of the save. */
  @Action(SaveMajProfilPlacementSuccess)
  saveMajProfilPlacementSuccess(ctx: Context): void {
    ctx.dispatch(new GetCotisationObligatoireModeleRequest()).subscribe({ error: () => undefined });
  }

  @Action([OperationRecorded, OperationOutdated])
  operationRecorded(ctx: Context): void {
    ctx.patchState({
      eligiblesOutdated: true,
      contratsCompartimentsPer: ctx
        .getState()
        .contratsCompartimentsPer.map(contrat => ({ ...contrat, isOutdated: true })),
    });
  }

  @Action(GlobalReinit)
  globalReinit(ctx: Context): void {
    ctx.setState(ARBITRAGE_INITIAL_STATE);
  }

  private get lang(): string {
    return this.store.selectSnapshot(GlossimState.languageCode);
  }
}

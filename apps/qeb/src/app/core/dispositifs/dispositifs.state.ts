import { DestroyRef, DOCUMENT, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import {
  Action,
  createSelector,
  type NgxsOnInit,
  Selector,
  State,
  type StateContext,
  Store,
} from '@ngxs/store';
import { GlossimState } from '@zuv/comp';
import type {
  AbonnementWexil,
  HistoriquePositions,
  PositionDispositif,
  PositionFonds,
  PositionsFondsMigrees,
} from '@zuv/models';
import { VersementRachatService } from '@zuv/services';
import {
  catchError,
  EMPTY,
  exhaustMap,
  filter,
  fromEvent,
  map,
  merge,
  mergeMap,
  type Observable,
  of,
  tap,
} from 'rxjs';
import { GlobalReinit } from '../app/app.action';
import { IndividuContratsPerRequest } from '../individu/holdings.action';
import type { ContratsPer } from '../individu/individu.model';
import { IndividuService } from '../individu/individu.service';
import { IndividuState } from '../individu/individu.state';
import { IndividuRequest } from '../individu/record.action';
import { OperationOutdated, OperationRecorded } from '../operation/operation-recorded.action';
import { Loads } from '../store/loads';
import { sortByCodeRegroupement } from '../utils/plan-order';
import { GetProjetsWexilRequest } from '../wexil/wexil.action';
import { WexilService } from '../wexil/wexil.service';
import {
  type CarteDispositif,
  filterDispositifsRentier,
  setPacteInfo,
  setWexilInfo,
  transformDispositifsToCartes,
} from './cartes';
import { NewDispositifRequest, NewDispositifSuccess } from './dispositifs.action';
import { ClearActiveFond, type FondContexte, SetActiveFond } from './active-fond.action';
import {
  DispositifHistPosRequest,
  DispositifHistPosSuccess,
  NewDispositifByDateRequest,
  NewDispositifByDateSuccess,
  PositionsFondsMigreesRequest,
  PositionsFondsMigreesSuccess,
} from './history.action';
import {
  removeDispositifNonAutoriseesEtSsAvoirs,
  withPerformances,
  withPerformancesOfFonds,
} from './dispositifs.utils';

export interface DispositifsModel {
  /** Absent until loaded, like every list here: an empty one is an answer too. */
  dispositifs?: PositionDispositif[];
  /** An operation was recorded since: the plans stay for the page on screen, and the next request loads them. */
  outdated?: boolean;
  /** An operation was recorded in this session: the back office may book it at any moment. */
  awaitsBooking?: boolean;
  /** By plan code, a hyphen and the duration in months. */
  grapheLoaded: Record<string, HistoriquePositions>;
  dispositifsWexil?: AbonnementWexil[];
  detailPlacements?: PositionsFondsMigrees;
  /** The one that the saver opened last. */
  activeFond?: FondActif;
}

/** A fund, and beside its own fields how its sheet is shown. */
export type FondActif = PositionFonds & FondContexte;

export const DISPOSITIFS_INITIAL_STATE: DispositifsModel = { grapheLoaded: {} };

/** The pages that are opened to see what the plans hold. */
const HOLDINGS_PAGES = /^\/(dashboard|dispositif)\b/;

/** How long what they show counts as new. */
const STAYS_NEW_MS = 5 * 60_000;

type Context = StateContext<DispositifsModel>;

/** What the saver holds, plan by plan. */
@State<DispositifsModel>({ name: 'DispositifsState', defaults: DISPOSITIFS_INITIAL_STATE })
@Injectable()
export class DispositifsState implements NgxsOnInit {
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly positions = inject(VersementRachatService);
  private readonly individu = inject(IndividuService);
  private readonly wexil = inject(WexilService);
  private readonly document = inject(DOCUMENT);
  private readonly destroyed = inject(DestroyRef);
  private readonly loads = new Loads();
  private readAt = Date.now();

  @Selector()
  static allDispositifs({ dispositifs }: DispositifsModel): PositionDispositif[] | undefined {
    return dispositifs;
  }

  @Selector()
  static dispositifsWexil({ dispositifsWexil }: DispositifsModel): AbonnementWexil[] | undefined {
    return dispositifsWexil;
  }

  @Selector()
  static detailPlacements({ detailPlacements }: DispositifsModel): PositionsFondsMigrees | undefined {
    return detailPlacements;
  }

  @Selector()
  static activeFond({ activeFond }: DispositifsModel): FondActif | undefined {
    return activeFond;
  }

  /** The plans as the saver sees them; absent until everything that decides on them is loaded. */
  @Selector([
    DispositifsState.allDispositifs,
    DispositifsState.dispositifsWexil,
    IndividuState.contratsPer,
    IndividuState.isSalarieRentier,
  ])
  static getCartes(
    dispositifs?: PositionDispositif[],
    abonnements?: AbonnementWexil[],
    contratsPer?: ContratsPer,
    isSalarieRentier?: boolean,
  ): CarteDispositif[] | undefined {
    if (!dispositifs || (isSalarieRentier && !contratsPer)) {
      return undefined;
    }
    const chosen = isSalarieRentier
      ? filterDispositifsRentier(dispositifs, contratsPer?.contrats ?? [])
      : removeDispositifNonAutoriseesEtSsAvoirs(dispositifs);
    return chosen
      .reduce(transformDispositifsToCartes, [])
      .sort(sortByCodeRegroupement())
      .map(carte => setWexilInfo(setPacteInfo(carte), abonnements));
  }

  static getCarteByCodeDispositif(code: string) {
    return createSelector([DispositifsState.getCartes], (cartes?: CarteDispositif[]) =>
      cartes?.find(({ codeDispositifMetier }) => codeDispositifMetier === code),
    );
  }

  /** `key` is a plan code, a hyphen and a duration in months: "PEG-12". */
  static getGrapheDispositif(key: string) {
    return createSelector(
      [DispositifsState],
      ({ grapheLoaded }: DispositifsModel): HistoriquePositions | undefined => grapheLoaded[key],
    );
  }

  ngxsOnInit(ctx: Context): void {
    const opened$ = this.router.events.pipe(filter(event => event instanceof NavigationEnd));
    const isBack$ = fromEvent(this.document, 'visibilitychange').pipe(filter(() => !this.document.hidden));
    merge(opened$, isBack$)
      .pipe(
        map(() => ctx.getState()),
        filter(({ dispositifs, outdated }) => !!dispositifs && !outdated),
        filter(() => HOLDINGS_PAGES.test(this.router.url) && this.isOld(ctx)),
        // Behind the page: what it shows stands until the answer is there, and for good where none comes.
        exhaustMap(() =>
          ctx
            .dispatch([new GetProjetsWexilRequest(true), new NewDispositifRequest(true)])
            .pipe(catchError(() => EMPTY)),
        ),
        takeUntilDestroyed(this.destroyed),
      )
      .subscribe();
  }

  /** The back office may have booked something since. A clock that was set back makes old as well. */
  private isOld(ctx: Context): boolean {
    return !!ctx.getState().awaitsBooking || Math.abs(Date.now() - this.readAt) > STAYS_NEW_MS;
  }

  /** Callers read the plans when the dispatch has completed. */
  @Action(NewDispositifRequest)
  getNewDispositifsRequest(ctx: Context, { reload }: NewDispositifRequest) {
    // The plans show without the subscriptions, and the pages of this service ask for them themselves.
    ctx.dispatch(new GetProjetsWexilRequest()).subscribe({ error: () => undefined });
    return this.plans(ctx, reload).pipe(mergeMap(() => this.loadContractsOfAnnuitant(ctx)));
  }

  private plans(ctx: Context, reload: boolean): Observable<unknown> {
    if (reload) {
      return this.loadPlans(ctx); // after a change: an answer that was on its way doesn't know it yet
    }
    const { dispositifs, outdated } = ctx.getState();
    return dispositifs && !outdated ? of(null) : this.loads.join('plans', () => this.loadPlans(ctx));
  }

  private loadPlans(ctx: Context) {
    return ctx.dispatch(new IndividuRequest()).pipe(
      mergeMap(() => {
        const saver = this.store.selectSnapshot(IndividuState.individu);
        if (!saver) {
          return EMPTY; // signed out meanwhile
        }
        const idEntWexIl = saver.idEntWexIl || saver.idEntWexIlAcces;
        return this.positions.getDispositifs(null, idEntWexIl, this.languageCode);
      }),
      mergeMap(answer => ctx.dispatch(new NewDispositifSuccess(answer.listPositionsSalarieDispositifsDto))),
    );
  }

  /** Loads what decides which plans the saver sees, since the home page may not have been opened. */
  private loadContractsOfAnnuitant(ctx: Context) {
    const needed =
      this.store.selectSnapshot(IndividuState.isSalarieRentier) &&
      !this.store.selectSnapshot(IndividuState.contratsPer);
    return needed ? ctx.dispatch(new IndividuContratsPerRequest()) : of(null);
  }

  @Action(NewDispositifSuccess)
  getNewDispositifsSuccess(ctx: Context, { payload }: NewDispositifSuccess): void {
    this.readAt = Date.now();
    ctx.patchState({ dispositifs: payload.map(withPerformancesOfFonds), outdated: undefined });
  }

  /** Only the last day asked for counts. */
  @Action(NewDispositifByDateRequest, { cancelUncompleted: true })
  getNewDispositifsByDateRequest(ctx: Context, { payload }: NewDispositifByDateRequest) {
    const { idEnt, idEntWexIl, date } = payload;
    return this.positions.getDispositifs(idEnt, idEntWexIl, this.languageCode, true, date).pipe(
      map(({ listPositionsSalarieDispositifsDto: held }) =>
        removeDispositifNonAutoriseesEtSsAvoirs(held.map(withPerformancesOfFonds)).reduce(
          transformDispositifsToCartes,
          [],
        ),
      ),
      mergeMap(cartes => ctx.dispatch(new NewDispositifByDateSuccess(cartes.map(setPacteInfo)))),
    );
  }

  @Action(DispositifHistPosRequest)
  getDispositifHistPosRequest(ctx: Context, { payload }: DispositifHistPosRequest) {
    const { codeDispositif, allDispositifIds } = payload;
    const duree = payload.duree || 12;
    const key = `${codeDispositif}-${duree}`;
    if (ctx.getState().grapheLoaded[key] && !this.isOld(ctx)) {
      return;
    }
    return this.loads.join(key, () =>
      this.individu
        .getHistoriquePositionsParDispositif(allDispositifIds, duree)
        .pipe(mergeMap(history => ctx.dispatch(new DispositifHistPosSuccess(history, key)))),
    );
  }

  @Action(DispositifHistPosSuccess)
  dispositifHistPosSuccess(ctx: Context, { payload, key }: DispositifHistPosSuccess): void {
    ctx.patchState({ grapheLoaded: { ...ctx.getState().grapheLoaded, [key]: payload } });
  }

  @Action(PositionsFondsMigreesRequest, { cancelUncompleted: true })
  getPositionsFondsMigreesRequest(ctx: Context, { payload }: PositionsFondsMigreesRequest) {
    return this.individu.getPositionsFondsMigrees(payload.numContrat, payload.numAffilie, payload.date).pipe(
      map(positions => ({
        ...positions,
        listPositionsSalarieDispositifsDto:
          positions.listPositionsSalarieDispositifsDto.map(withPerformances),
      })),
      mergeMap(positions => ctx.dispatch(new PositionsFondsMigreesSuccess(positions))),
    );
  }

  @Action(PositionsFondsMigreesSuccess)
  PositionsFondsMigreesSuccess(ctx: Context, { payload }: PositionsFondsMigreesSuccess): void {
    ctx.patchState({ detailPlacements: payload });
  }

  @Action(SetActiveFond)
  setActiveFond(ctx: Context, { payload: { fond, ...contexte } }: SetActiveFond): void {
    ctx.patchState({ activeFond: { ...fond, ...contexte } });
  }

  @Action(ClearActiveFond)
  clearActiveFond(ctx: Context): void {
    ctx.patchState({ activeFond: undefined });
  }

  @Action(GetProjetsWexilRequest)
  getProjetsWexilRequest(ctx: Context, { clearCache }: GetProjetsWexilRequest) {
    const load = () =>
      this.wexil.getProjetsWexil().pipe(tap(dispositifsWexil => ctx.patchState({ dispositifsWexil })));
    if (clearCache) {
      return load();
    }
    const { dispositifsWexil, outdated } = ctx.getState();
    return dispositifsWexil && !outdated ? undefined : this.loads.join('subscriptions', load);
  }

  @Action([OperationRecorded, OperationOutdated])
  operationRecorded(ctx: Context): void {
    ctx.patchState({ outdated: true, awaitsBooking: true, grapheLoaded: {} });
  }

  @Action(GlobalReinit)
  globalReinit(ctx: Context): void {
    ctx.setState(DISPOSITIFS_INITIAL_STATE);
  }

  private get languageCode(): string {
    return this.store.selectSnapshot(GlossimState.languageCode);
  }
}

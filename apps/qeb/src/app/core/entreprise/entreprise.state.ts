/*
 * Holds the saver's companies, the plans last asked for and one logo. Companies are loaded once: a
 * handler first looks in the slice, then joins a load under way, and only then calls the service,
 * whose answer comes back through a success action. The full list also fills the map by
 * identifier, so later requests for single companies find them there. Plans are fetched anew each
 * time, and a logo only when it is for another company than the one held.
 */
import { inject, Injectable } from '@angular/core';
import { Action, createSelector, Selector, State, type StateContext } from '@ngxs/store';
import type { Entreprise, LogoEntreprise } from '@zuv/models';
import { catchError, EMPTY, mergeMap, tap } from 'rxjs';
import { GlobalReinit } from '../app/app.action';
import { IndividuState } from '../individu/individu.state';
import { Loads } from '../store/loads';
import {
  GetALLEntrepriseRequest,
  GetALLEntrepriseSuccess,
  GetDispositifsRequest,
  GetEntrepriseRequest,
  GetEntrepriseSuccess,
  GetLogosRequest,
  GetLogosSuccess,
} from './entreprise.action';
import { type DispositifsEntreprise, EntrepriseService } from './entreprise.service';

export interface EntrepriseModel {
  /** The companies loaded so far, by identifier. */
  entreprises: Record<string, Entreprise>;
  /** All companies of the saver; absent until they were asked for. */
  allEntreprises?: Entreprise[];
  /** The last answer, whichever company it is about. */
  dispositifs?: DispositifsEntreprise;
  logo?: LogoEntreprise;
  /** The company that the logo belongs to. */
  logoOf?: string;
}

/**
 * Serves as the default and as the state after a reset. It can be shared because the handlers
 * build new objects and don't change the one they find.
 */
export const ENTREPRISE_INITIAL_STATE: EntrepriseModel = { entreprises: {} };

/**
 * One shared array, so that `getAllEntreprises` returns the same reference while nothing is
 * loaded. A new `[]` each time would look like a change to subscribers.
 */
const NONE: Entreprise[] = [];

type Context = StateContext<EntrepriseModel>;

/** The companies that the saver works or has worked for, and what they offer. */
@State<EntrepriseModel>({ name: 'EntrepriseState', defaults: ENTREPRISE_INITIAL_STATE })
@Injectable()
export class EntrepriseState {
  private readonly service = inject(EntrepriseService);
  /**
   * Loads under way, kept outside the slice. The companies' identifiers and the key 'all' share
   * this one object, so a further kind of load needs a key that can't match either.
   */
  private readonly loads = new Loads();

  @Selector()
  static entreprises({ entreprises }: EntrepriseModel): Record<string, Entreprise> {
    return entreprises;
  }

  /**
   * Each call builds a new selector with its own memo, so keep the result where it is used
   * repeatedly.
   */
  static getEntreprise(id: string) {
    return createSelector(
      [EntrepriseState.entreprises],
      (entreprises: Record<string, Entreprise>): Entreprise | undefined => entreprises[id],
    );
  }

  /** The saver's own company. */
  @Selector([EntrepriseState.entreprises, IndividuState.individu])
  static getEntrepriseIndividu(
    entreprises: Record<string, Entreprise>,
    individu?: { idEntreprise: string | null },
  ): Entreprise | undefined {
    // Only looks the company up and loads nothing: until a `GetEntrepriseRequest` or the full list
    // has brought it in, the result is undefined.
    return entreprises[individu?.idEntreprise ?? ''];
  }

  /** Empty until `gotAllEntreprise`. */
  @Selector()
  static getAllEntreprises({ allEntreprises }: EntrepriseModel): Entreprise[] {
    return allEntreprises ?? NONE;
  }

  @Selector()
  static gotAllEntreprise({ allEntreprises }: EntrepriseModel): boolean {
    // An empty list is truthy, so a saver without companies still counts as loaded;
    // `getAllEntreprises` alone can't tell the two cases apart.
    return !!allEntreprises;
  }

  @Selector()
  static dispositifs({ dispositifs }: EntrepriseModel): DispositifsEntreprise | undefined {
    return dispositifs;
  }

  @Selector()
  static logo({ logo }: EntrepriseModel): LogoEntreprise | undefined {
    return logo;
  }

  @Action(GetEntrepriseRequest)
  getEntrepriseRequest(ctx: Context, { payload: { id, entrepriseParam } }: GetEntrepriseRequest) {
    // Returning nothing completes the action at once, so whoever waits for the dispatch can read
    // the held company straight away.
    if (ctx.getState().entreprises[id]) {
      return;
    }
    return this.loads.join(id, () =>
      this.service
        .getEntreprise(id, entrepriseParam)
        .pipe(mergeMap(entreprise => ctx.dispatch(new GetEntrepriseSuccess(entreprise)))),
    );
  }

  @Action(GetEntrepriseSuccess)
  getEntrepriseSuccess(ctx: Context, { payload }: GetEntrepriseSuccess): void {
    // Filed under the identifier in the answer, while the check above uses the one that was asked
    // for; the company is found again when both are the same. The map is copied so that selectors
    // see a new reference.
    ctx.patchState({ entreprises: { ...ctx.getState().entreprises, [payload.idEntreprise]: payload } });
  }

  @Action(GetALLEntrepriseRequest)
  getALLEntrepriseRequest(ctx: Context) {
    if (ctx.getState().allEntreprises) {
      return;
    }
    return this.loads.join('all', () =>
      this.service
        .getAllEntreprise()
        .pipe(mergeMap(entreprises => ctx.dispatch(new GetALLEntrepriseSuccess(entreprises)))),
    );
  }

  @Action(GetALLEntrepriseSuccess)
  getALLEntrepriseSuccess(ctx: Context, { payload }: GetALLEntrepriseSuccess): void {
    // Companies from the list replace those already held under the same identifier, and the others
    // stay. With E100 held and a list of E100 and E200, the map ends up with two entries, both
    // from the list.
    const loaded = Object.fromEntries(payload.map(entreprise => [entreprise.idEntreprise, entreprise]));
    ctx.patchState({
      allEntreprises: payload,
      entreprises: { ...ctx.getState().entreprises, ...loaded },
    });
  }

  @Action(GetDispositifsRequest)
  getDispositifsRequest(ctx: Context, { payload: { idEnt, dispositifParam } }: GetDispositifsRequest) {
    // Neither checked against the slice nor joined, because the answer depends on the filters as
    // well as the company. Of two requests under way, the answer that arrives last stays.
    return this.service
      .getDispositifs(idEnt, dispositifParam)
      .pipe(tap(dispositifs => ctx.patchState({ dispositifs })));
  }

  @Action(GetLogosRequest)
  getLogosRequest(ctx: Context, { payload: logoOf }: GetLogosRequest) {
    if (ctx.getState().logoOf === logoOf) {
      return;
    }
    // `logoOf` is set only once an answer has come. After a failure it keeps its old value, so the
    // next request for that company tries again. `EMPTY` completes the action without an error,
    // and the logo held before stays in the slice.
    return this.service.getLogoEntreprise(logoOf).pipe(
      tap(() => ctx.patchState({ logoOf })),
      mergeMap(logo => ctx.dispatch(new GetLogosSuccess(logo))),
      catchError(() => EMPTY), // a page without a logo needs no message
    );
  }

  @Action(GetLogosSuccess)
  getLogosSuccess(ctx: Context, { payload }: GetLogosSuccess): void {
    ctx.patchState({ logo: payload });
  }

  @Action(GlobalReinit)
  globalReinit(ctx: Context): void {
    // Drops the companies, the full list, the plans and the logo together with `logoOf`, so that
    // the checks above let everything load again.
    ctx.setState(ENTREPRISE_INITIAL_STATE);
  }
}

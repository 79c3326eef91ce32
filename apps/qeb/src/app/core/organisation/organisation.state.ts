/*
 * Caches the account keeper's parameters by name and fetches only those it doesn't hold. A request
 * works out the missing names, calls the service for them and dispatches the success action, whose
 * handler merges the answer into the slice. Selectors read from that slice, and a global reinit
 * empties it.
 */
import { inject, Injectable } from '@angular/core';
import { Action, createSelector, Selector, State, type StateContext, Store } from '@ngxs/store';
import type { OrganisationParametre } from '@zuv/models';
import { OrganisationService } from '@zuv/services';
import { mergeMap } from 'rxjs';
import { GlobalReinit } from '../app/app.action';
import { ConfigState } from '../config/config.state';
import { IndividuState } from '../individu/individu.state';
import { Loads } from '../store/loads';
import { OrganisationRequest, OrganisationSuccess } from './organisation.action';

export interface OrganisationModel {
  organisation: OrganisationParametre[];
}

export const ORGANISATION_INITIAL_STATE: OrganisationModel = { organisation: [] };

type Context = StateContext<OrganisationModel>;

/** Switches and limits of the saver's account keeper. */
@State<OrganisationModel>({ name: 'OrganisationState', defaults: ORGANISATION_INITIAL_STATE })
@Injectable()
export class OrganisationState {
  private readonly store = inject(Store);
  private readonly service = inject(OrganisationService);
  private readonly loads = new Loads();

  @Selector()
  static organisation({ organisation }: OrganisationModel): OrganisationParametre[] {
    return organisation;
  }

  /** Absent until the parameter was asked for. */
  static getParamOrga(nom: string) {
    // Each call builds a new selector, bound to one name.
    return createSelector([OrganisationState.organisation], (parameters: OrganisationParametre[]) =>
      parameters.find(parameter => parameter.nom === nom),
    );
  }

  @Action(OrganisationRequest)
  organisationRequest(ctx: Context, { payload }: OrganisationRequest) {
    const { organisation } = ctx.getState();
    // Missing means absent from the slice, so a name that the back end left out of its answer is
    // asked for again next time.
    const missing = payload.filter(name => !organisation.some(({ nom }) => nom === name));
    if (!missing.length) {
      return;
    }
    // The key is the missing names in the order they were asked for, not the full payload.
    // Returning the stream makes the dispatch wait until the success action has been handled.
    return this.loads.join(missing.join(), () =>
      this.service
        .getOrganisations(this.idTc, ...missing)
        .pipe(mergeMap(parameters => ctx.dispatch(new OrganisationSuccess(parameters)))),
    );
  }

  @Action(OrganisationSuccess)
  organisationSuccess(ctx: Context, { payload }: OrganisationSuccess): void {
    // Parameters with a name from the new answer are dropped first, so the fresh value replaces
    // the old one and `find` can't hit a stale entry.
    const others = ctx
      .getState()
      .organisation.filter(({ nom }) => !payload.some(parameter => parameter.nom === nom));
    ctx.patchState({ organisation: [...others, ...payload] });
  }

  @Action(GlobalReinit)
  globalReinit(ctx: Context): void {
    // Replaces the whole slice, after which every name counts as missing again.
    ctx.setState(ORGANISATION_INITIAL_STATE);
  }

  /** Until the saver's record is there, the keeper of this edition is his. */
  private get idTc(): string {
    // Read from a snapshot when the request is made; a saver who arrives later doesn't trigger a
    // reload.
    const saver = this.store.selectSnapshot(IndividuState.individu);
    return saver?.idTc ?? this.store.selectSnapshot(ConfigState.config)?.idTc ?? '';
  }
}

import { inject, Injectable } from '@angular/core';
import { Action, createSelector, Selector, State, type StateContext } from '@ngxs/store';
import type { BaseJuridique } from '@zuv/models';
import { mergeMap } from 'rxjs';
import { GlobalReinit } from '../app/app.action';
import { Loads } from '../store/loads';
import {
  AttestationMailRequest,
  ReferentielDeblocagesCourrierRequest,
  ReferentielDeblocagesCourrierSuccess,
  ReferentielDeblocagesRequest,
  ReferentielDeblocagesSuccess,
  ReferentielRequest,
  ReferentielSuccess,
} from './juridique.action';
import { JuridiqueService } from './juridique.service';

/** Each list is absent until loaded. */
export interface JuridiqueModel {
  referentiel?: BaseJuridique[];
  deblocages?: BaseJuridique[];
  deblocagesCourrier?: BaseJuridique[];
}

type Context = StateContext<JuridiqueModel>;

/** What has to be proved for a request. */
@State<JuridiqueModel>({ name: 'JuridiqueState', defaults: {} })
@Injectable()
export class JuridiqueState {
  private readonly service = inject(JuridiqueService);
  private readonly loads = new Loads();

  @Selector()
  static deblocageMotifES({ deblocages }: JuridiqueModel): BaseJuridique[] | undefined {
    return deblocages;
  }

  static getReferentielByCodeSousMotif(code: string) {
    return createSelector([JuridiqueState], ({ referentiel }: JuridiqueModel) =>
      referentiel?.find(({ codeSousMotif }) => codeSousMotif === code),
    );
  }

  static getReferentielDeblocageByIdSSMotif(id: string) {
    return createSelector([JuridiqueState], ({ deblocages }: JuridiqueModel) =>
      deblocages?.find(({ idSousMotif }) => idSousMotif === id),
    );
  }

  static getReferentielDeblocageCourrierByIdSSMotif(id: string) {
    return createSelector([JuridiqueState], ({ deblocagesCourrier }: JuridiqueModel) =>
      deblocagesCourrier?.find(({ idSousMotif }) => idSousMotif === id),
    );
  }

  /** Loads the legal bases on the first request of a session; later requests use the slice. */
  @Action(ReferentielRequest)
  referentielRequest(ctx: Context) {
    if (ctx.getState().referentiel) {
      return;
    }
    return this.loads.join('all', () =>
      this.service.getReferentiels().pipe(mergeMap(bases => ctx.dispatch(new ReferentielSuccess(bases)))),
    );
  }

  @Action(ReferentielSuccess)
  referentielSuccess(ctx: Context, { payload }: ReferentielSuccess): void {
    ctx.patchState({ referentiel: payload });
  }

  @Action(ReferentielDeblocagesRequest)
  referentielDeblocagesRequest(ctx: Context, { payload }: ReferentielDeblocagesRequest) {
    return this.service
      .getCasDeblocages(payload)
      .pipe(mergeMap(cases => ctx.dispatch(new ReferentielDeblocagesSuccess(cases))));
  }

  @Action(ReferentielDeblocagesSuccess)
  referentielDeblocagesSuccess(ctx: Context, { payload }: ReferentielDeblocagesSuccess): void {
    ctx.patchState({ deblocages: payload });
  }

  @Action(ReferentielDeblocagesCourrierRequest)
  referentielDeblocagesCourrierRequest(ctx: Context, { payload }: ReferentielDeblocagesCourrierRequest) {
    return this.service
      .getCasDeblocages(payload)
      .pipe(mergeMap(cases => ctx.dispatch(new ReferentielDeblocagesCourrierSuccess(cases))));
  }

  @Action(ReferentielDeblocagesCourrierSuccess)
  referentielDeblocagesCourrierSuccess(
    ctx: Context,
    { payload }: ReferentielDeblocagesCourrierSuccess,
  ): void {
    ctx.patchState({ deblocagesCourrier: payload });
  }

  @Action(AttestationMailRequest)
  attestationMailRequest(_: Context, { payload }: AttestationMailRequest) {
    return this.service.sendAttestationByMail(payload);
  }

  @Action(GlobalReinit)
  globalReinit(ctx: Context): void {
    ctx.setState({});
  }
}

import { inject, Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';
import type { CompartimentPer, GrillePilotage } from '@zuv/models';
import { mergeMap, tap } from 'rxjs';
import { GlobalReinit } from '../../app/app.action';
import { OperationOutdated } from '../../operation/operation-recorded.action';
import { NewDispositifRequest } from '../dispositifs.action';
import {
  GraphePilotePERRequest,
  GraphePiloteRequest,
  GraphePiloteSucces,
  PutOptionsPilotage,
  PutOptionsPilotageSuccess,
} from './graphe-pilote.action';
import { GraphePiloteService } from './graphe-pilote.service';

/** The last answer of each kind. Every request loads again: it may be a preview of another choice. */
export interface GraphePiloteModel {
  graphePilote?: GrillePilotage;
  graphePilotePer?: { compartiments: CompartimentPer[] };
}

type Context = StateContext<GraphePiloteModel>;

/** How managed parts move from risk to safety. */
@State<GraphePiloteModel>({ name: 'GraphePiloteState', defaults: {} })
@Injectable()
export class GraphePiloteState {
  private readonly service = inject(GraphePiloteService);

  @Selector()
  static graphePilote({ graphePilote }: GraphePiloteModel): GrillePilotage | undefined {
    return graphePilote;
  }

  @Selector()
  static graphePilotePer({ graphePilotePer }: GraphePiloteModel): GraphePiloteModel['graphePilotePer'] {
    return graphePilotePer;
  }

  /** Only the last choice counts: a slow answer to the one before must not take its place. */
  @Action(GraphePiloteRequest, { cancelUncompleted: true })
  graphePiloteRequest(ctx: Context, { payload }: GraphePiloteRequest) {
    const { idDispositif, profilDeRisque, dateHorizon } = payload;
    return this.service
      .getGraphPilote(idDispositif, profilDeRisque, dateHorizon)
      .pipe(mergeMap(path => ctx.dispatch(new GraphePiloteSucces(path))));
  }

  @Action(GraphePiloteSucces)
  graphePiloteSucces(ctx: Context, { payload }: GraphePiloteSucces): void {
    ctx.patchState({ graphePilote: payload });
  }

  @Action(GraphePilotePERRequest, { cancelUncompleted: true })
  graphePilotePERRequest(ctx: Context, { payload }: GraphePilotePERRequest) {
    return this.service
      .getGraphPilotePer(payload)
      .pipe(tap(graphePilotePer => ctx.patchState({ graphePilotePer })));
  }

  @Action(PutOptionsPilotage)
  putOptionsPilotage(ctx: Context, { payload }: PutOptionsPilotage) {
    return this.service
      .putOptionsPilotage(payload.idDispositif, payload.OptionsPiloteParams)
      .pipe(mergeMap(() => ctx.dispatch(new PutOptionsPilotageSuccess())));
  }

  /**
   * The plans name the saved profile too. Nobody waits for them, and their failure is not that of the choice: what is
   * old is then loaded by the next page, also for a saver who leaves at once.
   */
  @Action(PutOptionsPilotageSuccess)
  putOptionsPilotageSuccess(ctx: Context): void {
    ctx
      .dispatch([new OperationOutdated(), new NewDispositifRequest(true)])
      .subscribe({ error: () => undefined });
  }

  @Action(GlobalReinit)
  globalReinit(ctx: Context): void {
    ctx.setState({});
  }
}

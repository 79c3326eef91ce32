/*
 * Answers the simulation and rules requests when they are dispatched as actions. Each handler
 * gives `announce` the context, the request itself, the success class and the service call, and
 * returns the result so that NGXS can follow the work. No handler writes an answer to the slice,
 * so there is nothing to select: whoever needs the answer has to take it from the success action.
 */
import { inject, Injectable } from '@angular/core';
import { Action, State, type StateContext } from '@ngxs/store';
import { GlobalReinit } from '../../app/app.action';
import { announce } from '../../store/own-answer';
import {
  LoadreglesRequest,
  LoadreglesSuccess,
  PostSimulationAbondement,
  PostSimulationAbondementSuccess,
} from './simulation-abondement.action';
import { SimulationAbondementService } from './simulation-abondement.service';

/** The questions about matching that only journeys ask. Each answer goes to who asked: the slice keeps none. */
@State<object>({ name: 'SimulationAbondementState', defaults: {} })
@Injectable()
export class SimulationAbondementState {
  private readonly service = inject(SimulationAbondementService);

  @Action(PostSimulationAbondement)
  postSimulationAbondement(ctx: StateContext<object>, action: PostSimulationAbondement) {
    return announce(
      ctx,
      action,
      PostSimulationAbondementSuccess,
      this.service.postSimulation(action.payload),
    );
  }

  @Action(LoadreglesRequest)
  loadRegles(ctx: StateContext<object>, action: LoadreglesRequest) {
    const { idEnt, idDispositif, oav, cadre } = action.payload;
    // The request goes along with its answer, because the success payload holds the rules only and
    // doesn't say which sub-plan, origin or frame they are for.
    return announce(ctx, action, LoadreglesSuccess, this.service.getRegles(idEnt, idDispositif, oav, cadre));
  }

  @Action(GlobalReinit)
  globalReinit(ctx: StateContext<object>): void {
    ctx.setState({});
  }
}

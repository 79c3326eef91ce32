import { inject, Injectable } from '@angular/core';
import { Action, State, type StateContext } from '@ngxs/store';
import { mergeMap } from 'rxjs';
import { GlobalReinit } from '../app/app.action';
import {
  DeleteRdvRequest,
  DeleteRdvSuccess,
  GetDispoRequest,
  GetDispoSuccess,
  GetInfoRdvRequest,
  GetInfoRdvSuccess,
  ModifierRdvRequest,
  ModifierRdvSuccess,
} from './call-back.action';
import { CallBackService } from './call-back.service';

/** Calls that the saver is promised. Free slots change by the minute: the slice keeps nothing. */
@State({ name: 'CallBackState', defaults: {} })
@Injectable()
export class CallBackState {
  private readonly service = inject(CallBackService);

  @Action(GetDispoRequest)
  getDispoRequest(ctx: StateContext<object>) {
    return this.service
      .getRdvDisponibilites()
      .pipe(mergeMap(slots => ctx.dispatch(new GetDispoSuccess(slots))));
  }

  @Action(GetInfoRdvRequest)
  getInfoRdvRequest(ctx: StateContext<object>, { payload }: GetInfoRdvRequest) {
    return this.service
      .getRdvInfo(payload)
      .pipe(mergeMap(appointment => ctx.dispatch(new GetInfoRdvSuccess(appointment))));
  }

  @Action(DeleteRdvRequest)
  deleteRdvRequest(ctx: StateContext<object>, { payload }: DeleteRdvRequest) {
    return this.service.deleteRdv(payload).pipe(mergeMap(() => ctx.dispatch(new DeleteRdvSuccess())));
  }

  @Action(ModifierRdvRequest)
  modifierRdvRequest(ctx: StateContext<object>, { payload }: ModifierRdvRequest) {
    return this.service
      .modifierRdv(payload)
      .pipe(mergeMap(({ success }) => ctx.dispatch(new ModifierRdvSuccess(success))));
  }

  @Action(GlobalReinit)
  globalReinit(ctx: StateContext<object>): void {
    ctx.setState({});
  }
}

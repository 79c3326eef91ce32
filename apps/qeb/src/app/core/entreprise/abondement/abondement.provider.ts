/*
 * Turns store actions into observables that hand each caller its answer. What was received, the
 * plans and the optimisation go through `read`, which dispatches, waits until the handler in
 * `AbondementState` has written its slice, then takes a snapshot. The simulation and the rules go
 * through `Requests.send` with the request, the HTTP call and the success class, because the slice
 * for those keeps no answer. Nothing is cached at this level: subscribing again to a result of
 * `read` dispatches again.
 */
import { inject, Injectable } from '@angular/core';
import { Store, type TypedSelector } from '@ngxs/store';
import type {
  Abondement,
  DispositifAbondable,
  OptimisationParams,
  OptimisationVersement,
  ReglesAbondement,
  SimulationAbondement,
  SimulationAbondementParams,
} from '@zuv/models';
import { defer, map, type Observable } from 'rxjs';
import { Requests } from '../../store/requests';
import { AbondementPercu } from './abondement-percu';
import {
  AbondementRequest,
  GetDispositifsAbondablesReq,
  PostOptimisationVersement,
} from './abondement.action';
import { AbondementState } from './abondement.state';
import {
  LoadreglesRequest,
  LoadreglesSuccess,
  PostSimulationAbondement,
  PostSimulationAbondementSuccess,
} from './simulation-abondement.action';
import { SimulationAbondementService } from './simulation-abondement.service';

/** What a company has added this year, with its ceilings. */
export interface AbondementRecu extends Abondement {
  abondementPercu: number;
  abondementPercuInstance: AbondementPercu;
}

/** Employer matching, for the payment and the bonus alike. Each member gives the answer to its own request, or fails. */
@Injectable({ providedIn: 'root' })
export class AbondementProvider {
  private readonly store = inject(Store);
  private readonly requests = inject(Requests);
  private readonly simulation = inject(SimulationAbondementService);

  getAbondement(idEnt: string): Observable<AbondementRecu> {
    return this.read(new AbondementRequest(idEnt), AbondementState.abondement).pipe(
      map(abondement => {
        // The sum is taken once, as the answer arrives, and handed on as a plain number; the
        // instance goes along so that the split by plan can still be worked out from the same
        // instructions.
        const received = new AbondementPercu(abondement.instructionsAbondement);
        return { ...abondement, abondementPercu: received.total, abondementPercuInstance: received };
      }),
    );
  }

  getDispositifsAbondables(idEnt: string): Observable<DispositifAbondable[]> {
    return this.read(new GetDispositifsAbondablesReq(idEnt), AbondementState.dispositifsAbondables);
  }

  postOptimisationVersement(
    idEnt: string,
    idOpeInd: string,
    parameters: OptimisationParams,
  ): Observable<OptimisationVersement> {
    return this.read(
      new PostOptimisationVersement({ idEnt, idOpeInd, parameters }),
      AbondementState.optimisationVersement,
    );
  }

  postSimulationAbondement(params: SimulationAbondementParams): Observable<SimulationAbondement> {
    // HttpClient observables are cold: building the call here sends nothing until something
    // subscribes to it.
    return this.requests.send(
      new PostSimulationAbondement(params),
      this.simulation.postSimulation(params),
      PostSimulationAbondementSuccess,
    );
  }

  loadReglesAbondement(
    idEnt: string,
    idDispositif: string,
    oav: string,
    cadre: string,
  ): Observable<ReglesAbondement> {
    return this.requests.send(
      new LoadreglesRequest({ idEnt, idDispositif, oav, cadre }),
      this.simulation.getRegles(idEnt, idDispositif, oav, cadre),
      LoadreglesSuccess,
    );
  }

  /** The slice keeps the last answer only: it is read in the turn in which it was written. */
  private read<T>(request: object, selector: TypedSelector<T | undefined>): Observable<T> {
    // `dispatch` starts its work when called, subscribed to or not, so `defer` holds it back until
    // subscription. It emits after the handlers are done, and so after their `patchState`, which
    // is what the `!` relies on. A failed handler fails the stream before the snapshot, so an
    // older answer in the slice isn't passed off as the new one.
    return defer(() => this.store.dispatch(request)).pipe(map(() => this.store.selectSnapshot(selector)!));
  }
}

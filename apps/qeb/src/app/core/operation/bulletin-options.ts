import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import type { Operation } from '@zuv/models';
import { defaultIfEmpty, defer, map, type Observable, of } from 'rxjs';
import { Loads } from '../store/loads';
import { OperationByIdRequest } from './operation.action';
import { OperationState } from './operation.state';

/** The forms on which savers choose for a bonus. */
@Injectable({ providedIn: 'root' })
export class BulletinOptions {
  private readonly store = inject(Store);
  /** Two alerts of the home page may be about one form. */
  private readonly loads = new Loads();

  /** Once; null when it doesn't exist or can't be loaded. */
  getBulletinOptionsOrNull(ref: string): Observable<Operation | null> {
    return defer(() => {
      const held = this.held(ref);
      return held
        ? of(held)
        : this.loads
            .join(ref, () => this.store.dispatch(new OperationByIdRequest(ref, true)))
            .pipe(
              defaultIfEmpty(undefined),
              map(() => this.held(ref)),
            );
    });
  }

  private held(ref: string): Operation | null {
    const operation = this.store.selectSnapshot(OperationState.operationById);
    return operation?.idOpeInd === ref ? operation : null;
  }
}

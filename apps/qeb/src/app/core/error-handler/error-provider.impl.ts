import { inject, Injectable } from '@angular/core';
import { Actions, ofActionSuccessful, Store } from '@ngxs/store';
import { filter, map, type Observable } from 'rxjs';
import { ErrorState } from './error.state';
import { AddZuvError, ClearZuvError, type ZuvError } from './zuv-error';

@Injectable()
export class ErrorProviderImpl {
  private readonly store = inject(Store);
  private readonly actions = inject(Actions);

  /** Only what is added under these names while someone listens. */
  getErrors(names: { name: string }[]): Observable<ZuvError> {
    const wanted = new Set(names.map(({ name }) => name));
    return this.actions.pipe(
      ofActionSuccessful(AddZuvError),
      map(({ payload }) => payload),
      filter(({ name }) => wanted.has(name)),
    );
  }

  /** The record held under this name, if any, then every later one. */
  getError(name: { name: string }): Observable<ZuvError> {
    return this.store.select(ErrorState.getErrorByObject(name)).pipe(filter(error => !!error));
  }

  addError(error: ZuvError): void {
    this.store.dispatch(new AddZuvError(error));
  }

  clearError(name: { name: string }): void {
    this.store.dispatch(new ClearZuvError(name));
  }
}

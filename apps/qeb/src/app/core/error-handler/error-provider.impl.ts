import { inject, Injectable } from '@angular/core';
import { Actions, ofActionSuccessful, Store } from '@ngxs/store';
import { filter, map, type Observable } from 'rxjs';
import type { ErrorProvider } from './error.provider';
import { ErrorState } from './error.state';
import { AddZuvError, ClearZuvError, type ZuvError } from './zuv-error';

@Injectable()
export class ErrorProviderImpl implements ErrorProvider {
  private readonly store = inject(Store);
  private readonly actions = inject(Actions);

  getErrors(names: { name: string }[]): Observable<ZuvError> {
    const wanted = new Set(names.map(({ name }) => name));
    return this.actions.pipe(
      ofActionSuccessful(AddZuvError),
      map(({ payload }) => payload),
      filter(({ name }) => wanted.has(name)),
    );
  }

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

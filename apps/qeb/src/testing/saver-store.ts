import { HTTP_INTERCEPTORS, type HttpHandler, type HttpRequest } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Actions, ActionStatus, Store } from '@ngxs/store';
import { firstValueFrom } from 'rxjs';
import { AppModule } from '../app/app.module';
import { SnackBarLoader } from '../app/core/app/snack-bar.loader';
import { ErrorState } from '../app/core/error-handler/error.state';
import { IndividuRequest } from '../app/core/individu/record.action';
import { SaverStores } from '../app/core/saver-stores';
import { CheckSessionRequest } from '../app/core/security/auth.action';
import type { localBackEnd } from './local-back-end';

/** The store of the application with the slices of a saver who is signed in, his record loaded. */
export async function saverStore(backEnd: ReturnType<typeof localBackEnd>, login?: string) {
  sessionStorage.clear();
  const sent: string[] = [];
  const record = {
    intercept(request: HttpRequest<unknown>, next: HttpHandler) {
      sent.push(`${request.method} ${request.urlWithParams}`);
      return next.handle(request);
    },
  };
  TestBed.configureTestingModule({
    imports: [AppModule],
    providers: [
      { provide: HTTP_INTERCEPTORS, useValue: record, multi: true },
      { provide: SnackBarLoader, useValue: { show: () => undefined } },
    ],
  });
  const store = TestBed.inject(Store);
  const dispatch = (action: object) => firstValueFrom(store.dispatch(action));
  const stores = TestBed.inject(SaverStores);
  await Promise.all([stores.load(), stores.load('journeys')]);
  await backEnd.signIn(login);
  await dispatch(new CheckSessionRequest());
  await dispatch(new IndividuRequest());

  sent.length = 0;
  const done: object[] = [];
  TestBed.inject(Actions).subscribe(({ status, action }) => {
    if (status === ActionStatus.Successful) done.push(action as object);
  });
  return {
    store,
    /** Ends with the action and all that it waits for. */
    dispatch,
    /** Actions that ended well since, in their order. */
    done,
    /** Requests since, as they left: "GET ./api/individu". */
    sent,
    errorOf: (name: string) => store.selectSnapshot(ErrorState.getErrorByObject({ name })),
  };
}

export type SaverStore = Awaited<ReturnType<typeof saverStore>>;

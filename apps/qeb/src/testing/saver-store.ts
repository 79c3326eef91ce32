import { TestBed } from '@angular/core/testing';
import { Actions, ActionStatus, Store } from '@ngxs/store';
import { firstValueFrom } from 'rxjs';
import { AppModule } from '../app/app.module';
import { SaverStores } from '../app/core/saver-stores';

/**
 * The store as the application has it, with the slices of the saver. `did` lists the actions that ended well,
 * in their order.
 */
export async function saverStore() {
  sessionStorage.clear();
  TestBed.configureTestingModule({ imports: [AppModule] });
  const store = TestBed.inject(Store);
  await TestBed.inject(SaverStores).load();

  const did: object[] = [];
  TestBed.inject(Actions).subscribe(({ status, action }) => {
    if (status === ActionStatus.Successful) did.push(action as object);
  });
  return {
    store,
    did,
    /** Done once the action has ended, with all that it waits for. */
    dispatch: (action: object) => firstValueFrom(store.dispatch(action)),
  };
}

import { inject, Injectable } from '@angular/core';
import { Actions, ofActionDispatched, Store } from '@ngxs/store';
import type { Device, DeviceUpdate } from '@zuv/models';
import { AsyncSubject, filter, finalize, type Observable } from 'rxjs';
import { IndividuDeviceUpdateError, IndividuDeviceUpdateRequest } from './devices.action';
import { IndividuDevicesState } from './individu-devices.state';

@Injectable({ providedIn: 'root' })
export class DeviceUpdates {
  private readonly store = inject(Store);
  private readonly actions = inject(Actions);

  /**
   * Sends the update at once, and gives the device as it is then. It fails with the answer to its own last attempt:
   * 403 for a wrong code, 409 when the phone approves another saver's sign-ins.
   */
  save(update: DeviceUpdate): Observable<Device> {
    const answer = new AsyncSubject<Device>();
    const listening = this.actions
      .pipe(
        ofActionDispatched(IndividuDeviceUpdateError),
        filter(error => error.update === update),
      )
      .subscribe(({ failure }) => answer.error(failure));
    this.store
      .dispatch(new IndividuDeviceUpdateRequest(update))
      .pipe(finalize(() => listening.unsubscribe()))
      .subscribe({
        complete: () => {
          const device = this.store
            .selectSnapshot(IndividuDevicesState.devices)
            .find(({ id }) => id === update.id);
          if (device) answer.next(device);
          answer.complete();
        },
      });
    return answer.asObservable();
  }
}

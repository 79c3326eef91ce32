import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type Connexion, type Device, type DeviceUpdate, PATHS } from '@zuv/models';
import { map, type Observable } from 'rxjs';
import { backEndUrl } from '../api-config';
import { expecting } from '../http/unreadable-answer';

export interface ConnexionsPage {
  /** Of all pages. */
  count: number;
  connexions: Connexion[];
}

/** The devices that a saver has signed in with, and his way back after he has lost the trusted one. */
@Injectable({ providedIn: 'root' })
export class IndividuDevicesService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  getDevices(): Observable<Device[]> {
    return this.http
      .get<{ devicesUserDto: Device[] }>(this.url(PATHS.devices), { params: { limit: 500 } })
      .pipe(map(({ devicesUserDto }) => devicesUserDto));
  }

  updateDevice(device: DeviceUpdate): Observable<Device> {
    return this.http.put<Device>(this.url(PATHS.device, { id: device.id }), device);
  }

  deleteDevice(id: string): Observable<unknown> {
    return this.http.delete(this.url(PATHS.device, { id }));
  }

  /** Past sign-ins, the latest first; pages count from 0. */
  getConnexions(page: number, taille: number): Observable<ConnexionsPage> {
    return this.http.get<ConnexionsPage>(this.url(PATHS.connexions), { params: { page, taille } });
  }

  /** Sends a code to the number on file. */
  validateRecovery(recovery: object): Observable<{ idEvenement: string; numeroOperation: number }> {
    return this.http.post<{ idEvenement: string; numeroOperation: number }>(
      this.url(PATHS.devicesRecoveryValidate),
      recovery,
      { context: expecting({ idEvenement: 'string' }) },
    );
  }

  /** Takes trust and second factor from all devices. */
  confirmRecovery(confirmation: object): Observable<unknown> {
    return this.http.post(this.url(PATHS.devicesRecoveryConfirm), confirmation);
  }
}

import { inject, Injectable } from '@angular/core';
import { PREFERENCES } from './preferences';

/** Names this installation: a random text, made once and kept through sign-outs. */
@Injectable({ providedIn: 'root' })
export class DeviceIdentity {
  private readonly preferences = inject(PREFERENCES);
  private uuid?: Promise<string>;

  identifier(): Promise<string> {
    return (this.uuid ??= this.readOrCreate());
  }

  private async readOrCreate(): Promise<string> {
    const known = await this.preferences.get('uuid');
    if (known) {
      return known;
    }
    // `crypto.randomUUID` is missing on a page served without https
    const uuid = Array.from(crypto.getRandomValues(new Uint8Array(16)), byte =>
      byte.toString(16).padStart(2, '0'),
    ).join('');
    await this.preferences.set('uuid', uuid);
    return uuid;
  }
}

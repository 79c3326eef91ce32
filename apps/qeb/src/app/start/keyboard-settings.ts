import { DOCUMENT, inject, Injectable } from '@angular/core';
import { DevicePlatform } from '@zuv/models';
import { PLATFORM, SOFT_KEYBOARD } from '../core/device';

/** Gives a phone's keyboard its look, and tells the page's styles while it shows: what stands at the foot gives way. */
@Injectable({ providedIn: 'root' })
export class KeyboardSettings {
  private readonly keyboard = inject(SOFT_KEYBOARD);
  private readonly platform = inject(PLATFORM);
  private readonly document = inject(DOCUMENT);

  follow(): void {
    if (this.platform === DevicePlatform.IOS) {
      void this.keyboard.useOurStyle();
    }
    this.keyboard.visible$.subscribe(visible =>
      this.document.documentElement.classList.toggle('has-keyboard', visible),
    );
  }
}

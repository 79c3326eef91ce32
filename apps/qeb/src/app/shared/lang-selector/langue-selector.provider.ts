import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { GLOSSIM_PROVIDER, type GlossimLanguage, GlossimState } from '@zuv/comp';
import type { Observable } from 'rxjs';
import { PREFERENCES } from '../../core/device';

/** The language that a saver chooses on this device. */
@Injectable({ providedIn: 'root' })
export class LangueSelectorProvider {
  private readonly preferences = inject(PREFERENCES);
  private readonly glossim = inject(GLOSSIM_PROVIDER);
  private readonly store = inject(Store);

  /** A new language draws the page anew: the list that comes with it takes back the focus. */
  picked = false;

  available(): Observable<GlossimLanguage[]> {
    return this.store.select(GlossimState.available);
  }

  async setStorageLangue(lng: string): Promise<void> {
    await this.preferences.set('langue', lng);
    await this.glossim.changeLanguage(lng);
  }
}

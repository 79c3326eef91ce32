import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { map, type Observable, throwIfEmpty } from 'rxjs';
import { AppGetCheckSound } from '../app/app.action';
import { AppState } from '../app/app.state';
import type { VirtualKeyboard } from './security.model';
import { KEYBOARD, SecurityService } from './security.service';

/** What a keypad needs: its drawing, its spoken digits, and whether the saver wants them. */
@Injectable({ providedIn: 'root' })
export class Keypads {
  private readonly security = inject(SecurityService);
  private readonly store = inject(Store);

  get areSpoken(): boolean {
    return this.store.selectSnapshot(AppState.checkSound);
  }

  setSpoken(areSpoken: boolean): void {
    this.store.dispatch(new AppGetCheckSound(areSpoken));
  }

  /** A request that a navigation cuts counts as failed, or the keypad would wait for ever. */
  draw(textColor = KEYBOARD.textColor): Observable<VirtualKeyboard> {
    return this.security.getVirtualKeyboard({ ...KEYBOARD, textColor }).pipe(throwIfEmpty());
  }

  sounds(id: string): Observable<string[]> {
    return this.security.getSounds(id).pipe(map(({ sounds }) => sounds));
  }
}

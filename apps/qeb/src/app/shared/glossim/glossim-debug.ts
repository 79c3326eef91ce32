import { inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngxs/store';
import { type GlossimKey, GlossimState, type Interpolation } from '@zuv/comp';
import { dialogOpener } from '../dialog/dialog-opener';

/** One text on display, for those who look after the texts. */
export interface ShownText extends GlossimKey {
  /** The text before its places are filled; undefined when there is none. */
  template: string | undefined;
  interpolation: Interpolation | undefined;
}

/** What every text of the page has in common, held once for all of them. */
@Injectable({ providedIn: 'root' })
export class GlossimDebug {
  private readonly store = inject(Store);
  private readonly dialog = dialogOpener();

  readonly display = toSignal(this.store.select(GlossimState.display));
  readonly lng = toSignal(this.store.select(GlossimState.activeLng));

  open(payload: ShownText): void {
    this.dialog.open(() => import('./modal-glossim.component').then(m => m.ModalGlossimComponent), {
      title: 'ui.component.glossim.title',
      closable: true,
      payload,
    });
  }
}

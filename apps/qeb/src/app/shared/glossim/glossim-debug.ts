import { inject, Injectable, Injector } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngxs/store';
import { type GlossimKey, GlossimState, type Interpolation } from '@zuv/comp';

/** One text on display, for those who look after the texts. */
export interface ShownText extends GlossimKey {
  text: string;
  interpolation: Interpolation | undefined;
}

/** What every text of the page has in common, held once for all of them. */
@Injectable({ providedIn: 'root' })
export class GlossimDebug {
  private readonly store = inject(Store);
  private readonly injector = inject(Injector);

  readonly display = toSignal(this.store.select(GlossimState.display));
  readonly lng = toSignal(this.store.select(GlossimState.activeLng));

  async open(data: ShownText): Promise<void> {
    const [{ MatDialog }, { ModalGlossimComponent }] = await Promise.all([
      import('@angular/material/dialog'),
      import('./modal-glossim.component'),
    ]);
    this.injector.get(MatDialog).open(ModalGlossimComponent, { data });
  }
}

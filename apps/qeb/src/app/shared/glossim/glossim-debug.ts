import { inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngxs/store';
import { type GlossimKey, GlossimState, type Interpolation } from '@zuv/comp';
import { Subject } from 'rxjs';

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

  readonly display = toSignal(this.store.select(GlossimState.display));
  readonly lng = toSignal(this.store.select(GlossimState.activeLng));
  /** Texts that somebody wants to know more about: `I18nDebuggerComponent` explains them. */
  readonly asked = new Subject<ShownText>();
}

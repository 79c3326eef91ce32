import { computed, inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngxs/store';
import { GlossimToggleAction } from '@zuv/comp';
import { environment } from '../../../environments/environment';
import { AuthState } from '../../core/security/auth.state';

/** The environments where texts are written and proofread. */
const PROOFREADING = ['dev', 'int', 'rec'];

/** Who may see the keys of the texts, and the switch that shows them. */
@Injectable({ providedIn: 'root' })
export class Proofreading {
  private readonly store = inject(Store);
  private readonly isAgentCloneur = toSignal(this.store.select(AuthState.isAgentCloneur));

  readonly isOffered = computed(
    () => PROOFREADING.includes(environment.name) || this.isAgentCloneur() === true,
  );

  toggle(): void {
    this.store.dispatch(new GlossimToggleAction());
  }
}

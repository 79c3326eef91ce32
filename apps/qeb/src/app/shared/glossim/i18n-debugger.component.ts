import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngxs/store';
import { GlossimToggleAction } from '@zuv/comp';
import { environment } from '../../../environments/environment';
import { AuthState } from '../../core/security/auth.state';
import { IconComponent } from '../ui/icon/icon.component';

/** Where texts are written and proofread. */
const PROOFREADING = ['dev', 'int', 'rec'];

/** Frames every text of the page, to find its key; for advisers, and where texts are proofread. */
@Component({
  selector: 'I18nDebug',
  imports: [IconComponent],
  template: `
    @if (offered()) {
      <button id="i18nDebug" type="button" title="i18n debug" (click)="toggleI18nDebug()">
        <app-icon name="bug" />
      </button>
    }
  `,
  styles: `
    button {
      position: fixed;
      inset: auto auto var(--qeb-3) var(--qeb-3);
      z-index: 1;
      display: grid;
      place-items: center;
      width: 44px;
      height: 44px;
      border: 1px solid var(--qeb-line);
      border-radius: var(--qeb-radius-m);
      background: var(--qeb-surface);
      color: var(--qeb-ink-2);
      cursor: pointer;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class I18nDebuggerComponent {
  private readonly store = inject(Store);
  private readonly isAgentCloneur = toSignal(this.store.select(AuthState.isAgentCloneur));

  protected readonly offered = computed(
    () => PROOFREADING.includes(environment.name) || this.isAgentCloneur() === true,
  );

  protected toggleI18nDebug(): void {
    this.store.dispatch(new GlossimToggleAction());
  }
}

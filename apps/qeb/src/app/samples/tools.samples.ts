/*
 * Sets three tools side by side without a server of its own. Both outcomes of the captcha end in
 * one signal, printed under it: the solution on `resolved`, the word "failed" on `error`. The
 * button calls `reset` before `execute`, so that each new run starts afresh.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import {
  COMP_JWT_SIMULATOR_PROVIDER,
  FriendlyCaptchaComponent,
  JwtSimulatorComponent,
  JwtSimulatorProviderImpl,
  TwoDigitsDecimalNumberDirective,
} from '@zuv/comp';

/** Captcha, amount field and token tool of @zuv/comp. `?siteKey=…` tries the captcha service itself. */
@Component({
  imports: [FriendlyCaptchaComponent, JwtSimulatorComponent, TwoDigitsDecimalNumberDirective],
  providers: [{ provide: COMP_JWT_SIMULATOR_PROVIDER, useClass: JwtSimulatorProviderImpl }],
  template: `
    <h1>Tools</h1>
    <div class="stack">
      <form class="card stack">
        <div class="field field-money">
          <label for="amount">Montant</label>
          <div class="box"><input id="amount" compTwoDigitsDecimalNumber inputmode="decimal" /></div>
        </div>
        <qeb-friendly-captcha
          #captcha
          [siteKey]="siteKey"
          (resolved)="solution.set($event)"
          (error)="solution.set('failed')"
        />
        <p class="solution">{{ solution() }}</p>
        <p><button type="button" class="btn" (click)="captcha.reset(); captcha.execute()">Reset</button></p>
      </form>
      <comp-jwt-simulator class="card" [fields]="[{ key: 'login', label: 'Identifiant' }]" />
    </div>
  `,
  styles: `
    .stack {
      display: grid;
      gap: 20px;
      max-width: 640px;
    }
    .solution {
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ToolsSamples {
  /**
   * `get` gives null when the parameter is missing, and only then does `local` step in:
   * `?siteKey=abc` gives `abc`. It is read once, at creation.
   */
  protected readonly siteKey = inject(ActivatedRoute).snapshot.queryParamMap.get('siteKey') ?? 'local';
  /**
   * Changes only on the captcha's events, so the last outcome stays on view until the next one
   * arrives.
   */
  protected readonly solution = signal('');
}

import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChild } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { FriendlyCaptchaComponent } from '@zuv/comp';
import { filter, map, merge, type Observable, of, Subject, take, takeUntil } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { CONNEXION_PROVIDER } from '../connexion.provider';

/**
 * The captcha of a form, while the configuration wants one.
 *
 *     captcha.solve().subscribe(solution => send({ …, ...solution }));
 */
@Component({
  selector: 'app-connexion-captcha',
  imports: [FriendlyCaptchaComponent],
  template: `
    @if (isShown()) {
      <qeb-friendly-captcha
        [siteKey]="publicKey()"
        [language]="language"
        (resolved)="solution.set($event)"
        (error)="failures.next()"
      />
    }
  `,
  // takes no room while there is nothing to show
  styles: ':host { display: contents; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConnexionCaptchaComponent {
  private readonly connexion = inject(CONNEXION_PROVIDER);
  private readonly element = viewChild(FriendlyCaptchaComponent);

  private readonly isEnabled = toSignal(this.connexion.getRecaptchaEnabled());
  protected readonly publicKey = toSignal(this.connexion.getRecaptchaPublicKey(), { initialValue: '' });
  /** Without a key the service would never answer. */
  protected readonly isShown = computed(() => this.isEnabled() && !!this.publicKey());
  protected readonly language = inject(APP_PROVIDER).activeLng.split('-')[0]!;
  protected readonly solution = signal<string | undefined>(undefined);
  protected readonly failures = new Subject<void>();
  private readonly attempts = new Subject<void>();
  private readonly solutions = toObservable(this.solution).pipe(filter(() => !!this.solution()));

  /**
   * Waits for the solution and takes it; who presses twice sends once. When the service fails there is none, and
   * the back end refuses.
   */
  solve(): Observable<{ captcha?: string }> {
    this.attempts.next();
    if (!this.isShown() || this.solution()) {
      return of(this.take());
    }
    this.element()?.execute();
    return merge(this.solutions, this.failures).pipe(
      take(1),
      takeUntil(this.attempts),
      map(() => this.take()),
    );
  }

  /** The solution, which serves one attempt: the next one needs another. */
  private take(): { captcha?: string } {
    const captcha = this.solution();
    this.solution.set(undefined);
    this.element()?.reset();
    this.element()?.execute();
    return captcha ? { captcha } : {};
  }
}

import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { APP_PROVIDER } from '../core/app/app.provider';
import { approvalRefusal } from '../core/push/approval-refusal';
import { PUSH_PROVIDER } from '../core/push/push.provider';
import { SharedModule } from '../shared/shared.module';
import { SubnavComponent } from '../shared/subnav/subnav.component';
import { Approval } from './approval';

/** Lets the saver approve or refuse a sign-in elsewhere, on a phone where nobody is signed in. */
@Component({
  selector: 'app-push-page',
  imports: [SharedModule, SubnavComponent],
  providers: [Approval],
  templateUrl: './push-page.component.html',
  styleUrl: './push-page.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PushPageComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly approval = inject(Approval);
  private readonly router = inject(Router);
  private isAnswering = false;
  private readonly token = toSignal(this.app.getAuthToken());

  protected readonly notification = toSignal(inject(PUSH_PROVIDER).notification$);
  protected readonly state = signal<'init' | 'valid' | 'reject'>('init');
  protected readonly canAnswer = computed(() => this.approval.usesBiometrics() || !!this.token());
  /** Why the last answer didn't count. */
  protected readonly problem = signal('');
  /** After a failed answer the saver may leave the page. */
  protected readonly hasTried = signal(false);
  protected readonly navInformation = computed(() => ({
    text: { key: `ui.notification.push2fa.validation.nav_${this.state()}` },
  }));

  constructor() {
    effect(() => {
      if (this.state() !== 'init') return;
      if (this.notification()) void this.approval.start();
      else this.logout();
    });
    inject(DestroyRef).onDestroy(() => void this.approval.end());
  }

  protected yes(): void {
    void this.answer(true);
  }

  protected no(): void {
    void this.answer(false);
  }

  /** Without a question the page leaves by itself. */
  protected giveUp(): void {
    this.app.clearNotification();
  }

  /** The page that a sign-in leads to is forgotten when this one is left: it is noted afterwards. */
  protected async login(): Promise<void> {
    await this.router.navigateByUrl('/connexion');
    this.app.setRedirectUrl('/notification');
  }

  protected logout(): void {
    if (this.token()) this.app.navigate(['/logout']);
    else this.app.navigate(['/connexion'], { logout: true });
  }

  private async answer(valid: boolean): Promise<void> {
    const jti = this.notification()?.data['jti'];
    if (!jti || this.isAnswering) return;
    this.isAnswering = true;
    this.problem.set('');
    try {
      const sent = await this.approval.answer(jti, valid);
      if (sent !== null) {
        this.state.set(sent ? 'valid' : 'reject');
        this.app.clearNotification(); // the other way round, the page would leave
      }
    } catch (failure) {
      this.problem.set(approvalRefusal(failure));
    } finally {
      this.isAnswering = false;
      this.hasTried.set(true);
      this.app.setLoading(false);
    }
  }
}

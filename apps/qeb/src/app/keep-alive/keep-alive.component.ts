import { ChangeDetectionStrategy, Component, DestroyRef, DOCUMENT, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { fromEvent, interval, merge, timer } from 'rxjs';
import { APP_PROVIDER } from '../core/app/app.provider';
import { APP_EVENTS } from '../core/device';
import { ENDED_BY_ITSELF } from '../core/security/auth.action';
import { Session } from '../core/security/session';
import { SignOut } from '../core/security/sign-out';
import { browserStorage } from '../core/utils/browser-storage';
import { dialogOpener, type OpenedDialog } from '../shared/dialog/dialog-opener';
import type { Countdown, KeepAliveResult } from './keep-alive-modal.component';

/** Seconds without activity before the dialog opens. */
export const TIMER_ACTIVITY_DETECTION = 479;
/** Seconds to answer it. */
export const TIMER_FOR_KEEPING_IT_ALIVE = 120;
/** Seconds that the phone application may be left for. */
export const TIMER_WHEN_LEAVING_APP = 60;
/** The back end ends a session after 15 minutes without request: an active saver's must not end. */
const SESSION_CHECK = 4 * 60;
/** Delay before the sign-out code is preloaded, so that it doesn't slow the current page. */
const PAGE_AT_REST = 10_000;

const ACTIVITY = ['pointerdown', 'pointermove', 'keydown', 'touchstart', 'scroll'];
/** When the saver was last active in any window of this browser: one session serves them all. */
const ACTIVE_AT = 'zuv.activeAt';

/** Signs out a saver who has gone away. It stands in the page as long as somebody is signed in. */
@Component({ selector: 'app-keep-alive', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class KeepAliveComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly session = inject(Session);
  private readonly ending = inject(SignOut);
  private readonly dialog = dialogOpener();
  private readonly glossim = inject(GLOSSIM_PROVIDER);
  private readonly storage = browserStorage('localStorage');

  private readonly countdown = signal<Countdown>({ min: 0, sec: 0 });
  private question?: OpenedDialog<KeepAliveResult>;
  private activeAt = Date.now();
  private checkedAt = Date.now();
  private awaySince?: number;
  private isOver = false;

  constructor() {
    const document = inject(DOCUMENT);
    const options = { capture: true, passive: true };
    merge(...ACTIVITY.map(name => fromEvent(document, name, options)))
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.noteActivity());
    interval(1000)
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        this.look();
        this.storage.setItem(ACTIVE_AT, String(this.activeAt));
      });
    inject(APP_EVENTS)
      .active$.pipe(takeUntilDestroyed())
      .subscribe(active => {
        this.look();
        this.awaySince = active ? undefined : Date.now();
        // The phone may discard the page meanwhile, and load it anew when he comes back.
        if (active) this.ending.forget();
        else this.ending.endAt(Date.now() + TIMER_WHEN_LEAVING_APP * 1000);
      });
    timer(PAGE_AT_REST)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.prepareForOffline());
    inject(DestroyRef).onDestroy(() => {
      this.endQuestion();
      this.storage.removeItem(ACTIVE_AT);
    });
  }

  /** Preloads the sign-out page and its texts: a device that wakes up offline must still be able to sign out. */
  private prepareForOffline(): void {
    void Promise.allSettled([
      import('../core/security/logout.component'),
      import('../core/app/toast'),
      this.glossim._i18n.loadNamespaces('connexion'),
    ]);
  }

  /** Compares clock times: a device that sleeps counts no seconds. Where its clock is set back, they count from then. */
  private look(): void {
    this.activeAt = Math.min(this.activeAt, Date.now());
    this.checkedAt = Math.min(this.checkedAt, Date.now());
    const elsewhere = Number(this.storage.getItem(ACTIVE_AT));
    if (elsewhere > this.activeAt) {
      this.beActive(Math.min(elsewhere, Date.now()));
    }
    const idle = secondsSince(this.activeAt);
    const left = TIMER_ACTIVITY_DETECTION + TIMER_FOR_KEEPING_IT_ALIVE - idle;
    if (left <= 0 || secondsSince(this.awaySince ?? Date.now()) >= TIMER_WHEN_LEAVING_APP) {
      this.signOut(ENDED_BY_ITSELF);
    } else if (idle >= TIMER_ACTIVITY_DETECTION) {
      const seconds = Math.ceil(left);
      this.countdown.set({ min: Math.floor(seconds / 60), sec: seconds % 60 });
      this.question ??= this.ask();
    } else {
      this.endQuestion(); // answered in another window
    }
  }

  private noteActivity(): void {
    this.look(); // the first touch after a long sleep comes before the next second
    if (this.question || this.isOver) {
      return; // the question wants an answer
    }
    this.beActive(Date.now());
  }

  /** Whoever is active in another window may be somebody else by now: the session check tells. */
  private beActive(moment: number): void {
    this.activeAt = moment;
    if (secondsSince(this.checkedAt) >= SESSION_CHECK) {
      this.keepSession();
    }
  }

  private ask(): OpenedDialog<KeepAliveResult> {
    const question = this.dialog.open<KeepAliveResult>(
      () => import('./keep-alive-modal.component').then(m => m.KeepAliveModalComponent),
      {
        countdown: this.countdown.asReadonly(),
        title: 'ui.component.keep_alive.title',
        closable: false,
        primaryBtn: {
          label: 'ui.component.keep_alive.stay',
          do: () => question.close({ disconnect: false }),
        },
        tertiaryBtn: {
          label: 'ui.component.keep_alive.leave',
          do: () => question.close({ disconnect: true }),
        },
      },
      { disableClose: true },
    );
    question.closed.subscribe(result => {
      if (this.question !== question) {
        return; // closed from here
      }
      this.question = undefined;
      if (result?.disconnect) {
        this.signOut();
      } else {
        this.activeAt = Date.now();
        this.keepSession();
      }
    });
    return question;
  }

  private keepSession(): void {
    this.checkedAt = Date.now();
    this.session.check();
  }

  private signOut(info?: string): void {
    if (!this.isOver) {
      this.isOver = true;
      this.endQuestion();
      this.app.navigate(['/logout'], null, { info });
    }
  }

  private endQuestion(): void {
    const question = this.question;
    this.question = undefined;
    question?.close();
  }
}

const secondsSince = (moment: number) => (Date.now() - moment) / 1000;

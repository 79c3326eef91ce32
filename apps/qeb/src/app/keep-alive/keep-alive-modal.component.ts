import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, computed, inject, type Signal } from '@angular/core';
import { DialogModalComponent } from '../shared/dialog/dialog-modal.component';
import { TradComponent } from '../shared/glossim/trad.component';

/** Time left. */
export interface Countdown {
  min: number;
  sec: number;
}

export interface KeepAliveResult {
  disconnect: boolean;
}

/** Asks an inactive saver whether he is still there. */
@Component({
  selector: 'app-keep-alive-modal',
  imports: [DialogModalComponent, TradComponent],
  template: `
    <zuv-dialog>
      <p role="timer">
        <trad key="ui.component.keep_alive.countdown" [interpolation]="time()" />
      </p>
    </zuv-dialog>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KeepAliveModalComponent {
  private readonly countdown = inject<{ countdown: Signal<Countdown> }>(DIALOG_DATA).countdown;

  protected readonly time = computed(() => {
    const { min, sec } = this.countdown();
    return { minutes: min, secondes: String(sec).padStart(2, '0') };
  });
}

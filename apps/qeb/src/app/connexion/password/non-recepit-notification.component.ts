/*
 * Draws a fold-out help whose question, text and way out are looked up in `WAYS` by what the saver
 * awaits; the way out closes the dialog around it and opens a recovery page.
 */
import { DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { TradComponent } from '../../shared/glossim/trad.component';

/**
 * `awaited` takes its type from these keys. A new entry needs all three fields, as the template
 * and `leave` read them.
 */
const WAYS = {
  push: {
    question: 'connexion#connexion.push-rien',
    help: 'connexion#connexion.push-rien-aide',
    withoutPhone: '/connexion/multifactor-recovery',
  },
  sms: {
    question: 'connexion#connexion.sms-aide-titre',
    help: 'connexion#connexion.sms-aide',
    withoutPhone: '/connexion/mobile-recovery',
  },
};

/** For a saver whose phone stays silent: what to look at, and the way out of the dialog when he no longer has it. */
@Component({
  selector: 'app-non-recepit-notification',
  imports: [TradComponent],
  template: `
    <details>
      <summary class="btn btn-text"><trad [key]="way().question" /></summary>
      <p><trad [key]="way().help" /></p>
      <button type="button" class="btn btn-text" (click)="leave()">
        <trad key="ui.component.securisation.lost_phone" />
      </button>
    </details>
  `,
  styles: `
    .btn {
      margin-inline: -12px;
    }
    p {
      margin-block: 4px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NonRecepitNotificationComponent {
  private readonly app = inject(APP_PROVIDER);
  /**
   * Needs a dialog around it: elsewhere there is no `DialogRef` to inject, and the component can't
   * be created.
   */
  private readonly ref = inject<DialogRef>(DialogRef);

  /** What he waits for. */
  readonly awaited = input.required<keyof typeof WAYS>();

  protected readonly way = computed(() => WAYS[this.awaited()]);

  protected leave(): void {
    // Closes with no result, so `askCode` sends nothing on the way out.
    this.ref.close();
    this.app.navigate([this.way().withoutPhone]);
  }
}

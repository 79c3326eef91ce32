import { ChangeDetectionStrategy, Component, DestroyRef, ElementRef, inject, input } from '@angular/core';
import { APP_PROVIDER } from '../../core/app/app.provider';
import type { TagPage } from '../../core/atinternet/tag.model';
import { OpenOrders } from '../../core/http/open-orders';
import { dialogOpener } from '../dialog/dialog-opener';
import { TradComponent } from '../glossim/trad.component';

/** The way out of a journey, with a question first. Leaving its addresses clears it. */
@Component({
  selector: 'app-abandon',
  imports: [TradComponent],
  template: `
    <button type="button" class="btn btn-text" (click)="ask()"><trad [key]="label()" /></button>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AbandonComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  private readonly dialog = dialogOpener();
  private readonly orders = inject(OpenOrders);
  private readonly screen = inject(DestroyRef);

  readonly label = input('ui.button.abandon');
  /** The step that is left, for analytics. */
  readonly tagInfo = input<TagPage>();

  protected ask(): void {
    const question = this.dialog.modal({
      // An order that has left isn't lost with her entries.
      ...(this.orders.areAwaitedHere
        ? { title: 'shared#sending.unanswered.title', msg: 'shared#sending.unanswered.text' }
        : { msg: 'default#ui.modal.abandon' }),
      primaryBtn: { label: 'ui.component.abandon.leave', do: () => this.leave() },
      tertiaryBtn: { label: 'ui.component.abandon.stay' },
    });
    // The confirmation may come meanwhile.
    this.screen.onDestroy(() => question.close());
  }

  private leave(): void {
    const step = this.tagInfo();
    if (step) {
      this.app.tag.click({
        elem: this.host.nativeElement,
        name: 'abandonner',
        chapter1: step.chapter1,
        chapter2: step.name,
        level2: step.level2,
        type: 'action',
      });
    }
    this.app.navigate(['/dashboard']);
  }
}

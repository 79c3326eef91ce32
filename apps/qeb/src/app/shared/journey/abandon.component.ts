import { ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import { APP_PROVIDER } from '../../core/app/app.provider';
import type { TagPage } from '../../core/atinternet/tag.model';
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

  readonly label = input('ui.button.abandon');
  /** The step that is left, for analytics. */
  readonly tagInfo = input<TagPage>();

  protected ask(): void {
    this.dialog.modal({
      msg: 'default#ui.modal.abandon',
      primaryBtn: { label: 'ui.component.abandon.leave', do: () => this.leave() },
      tertiaryBtn: { label: 'ui.component.abandon.stay' },
    });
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

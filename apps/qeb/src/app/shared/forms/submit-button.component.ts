import { ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import { IconComponent } from '../ui/icon/icon.component';
import { TradComponent } from '../glossim/trad.component';

/**
 * Sends the form that it stands in, or leads to the first field that keeps it from being sent.
 * While an answer is awaited, a ring takes the place of its arrow.
 */
@Component({
  selector: 'app-submit-button',
  imports: [IconComponent, TradComponent],
  template: `
    <button class="btn btn-main btn-wide" [attr.aria-busy]="pending()">
      <trad [key]="label()" />
      @if (pending()) {
        <i class="spin"></i>
      } @else {
        <app-icon [name]="icon()" class="i-s" />
      }
    </button>
  `,
  host: { '(click)': 'focusFirstError()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SubmitButtonComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);

  readonly label = input('ui.button.continuer');
  readonly icon = input('arrow_simple_next');
  readonly pending = input(false);

  /** The key "Enter" presses this button too. */
  protected focusFirstError(): void {
    const form = this.host.nativeElement.closest('form');
    form?.querySelector<HTMLElement>('.ng-invalid')?.focus();
  }
}

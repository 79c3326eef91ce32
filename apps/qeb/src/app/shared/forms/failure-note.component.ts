import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
} from '@angular/core';
import { IconComponent } from '../ui/icon/icon.component';
import { TradComponent } from '../glossim/trad.component';

/**
 * Tells what went wrong with what the saver has just sent. Firefox says an alert that comes with its text, and none
 * that has stood there empty.
 */
@Component({
  selector: 'app-failure-note',
  imports: [IconComponent, TradComponent],
  template: `
    @if (text()) {
      <p class="note note-danger" role="alert">
        <app-icon name="alert" />
        <trad [key]="text()" />
      </p>
    }
  `,
  // takes no room while there is nothing to tell
  styles: ':host { display: contents; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FailureNoteComponent {
  /** A key, or a finished text; empty while all is well. */
  readonly text = input.required<string>();

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // On a phone it may stand under the bar that holds the button.
    afterRenderEffect(() => {
      if (this.text()) host.firstElementChild?.scrollIntoView({ block: 'nearest' });
    });
  }
}

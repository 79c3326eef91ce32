import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

/** A search box. It reports the text when the saver submits it, an emptied box too. */
@Component({
  selector: 'ui-quick-search',
  template: `
    <form class="field" role="search" (submit)="$event.preventDefault(); query.emit(text.value.trim())">
      <div class="box">
        <input
          #text
          type="search"
          enterkeyhint="search"
          [attr.aria-label]="placeholder()"
          [placeholder]="placeholder()"
        />
        <button type="submit" class="btn btn-icon" [attr.aria-label]="placeholder()">
          <i class="i" [style.--icon]="'url(' + icon() + ')'"></i>
        </button>
      </div>
    </form>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuickSearchComponent {
  /** Address of the picture on the button. */
  readonly icon = input.required<string>();
  readonly placeholder = input.required<string>();

  readonly query = output<string>();
}

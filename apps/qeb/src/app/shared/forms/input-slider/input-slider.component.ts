import { ChangeDetectionStrategy, Component, computed, input, model } from '@angular/core';

/** A range whose filled part follows the value: `<app-input-slider text="…" [max]="2000" [(value)]="amount" />`. */
@Component({
  selector: 'app-input-slider',
  template: `
    <label>
      {{ text() }}
      <input
        #range
        type="range"
        [class.c-range-no-thumb]="noThumb()"
        [attr.aria-label]="ariaLabel()"
        [attr.aria-valuetext]="valueText()"
        [attr.name]="name() || ''"
        [attr.tabindex]="noThumb() ? -1 : null"
        [min]="min() || 0"
        [max]="max() || 100"
        [step]="step()"
        [value]="value()"
        [style.--qeb-range-thumb-position]="thumbPosition()"
        (pointerdown)="begin()"
        (pointercancel)="goBack(range)"
        (input)="updateChanges(range)"
        (change)="value.set(range.valueAsNumber)"
      />
    </label>
  `,
  styleUrl: './input-slider.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InputSliderComponent {
  readonly value = model<number>(0);
  readonly min = input<number>();
  readonly max = input<number>();
  /** The browser moves the thumb of a value that lies between two steps. */
  readonly step = input(1);
  /** A finished text. */
  readonly text = input<string>();
  /** Finished texts for screen readers: its name where no `text` shows, and its value with the unit. */
  readonly ariaLabel = input<string>();
  readonly valueText = input<string>();
  readonly name = input<string>();
  /** Shows a level that the saver can't move. */
  readonly noThumb = input(false);

  /** The filled part counts from 1, not from 0. */
  protected readonly thumbPosition = computed(() => {
    const min = this.min() || 1;
    const position = ((this.value() - min) / ((this.max() || 100) - min)) * 100;
    return position > 0 ? `${position}%` : '0%';
  });

  /** A finger may be there to scroll the page, and the browser moves the thumb before it knows. */
  private touch = { from: 0, hasMoved: true };

  protected begin(): void {
    this.touch = { from: this.value(), hasMoved: false };
  }

  /** The first position counts once a second one follows, or the finger is lifted. */
  protected updateChanges(range: HTMLInputElement): void {
    if (this.touch.hasMoved) this.value.set(range.valueAsNumber);
    this.touch.hasMoved = true;
  }

  /** The page scrolls. */
  protected goBack(range: HTMLInputElement): void {
    range.valueAsNumber = this.touch.from;
    this.value.set(this.touch.from);
  }
}

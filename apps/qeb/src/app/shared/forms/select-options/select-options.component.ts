import {
  ChangeDetectionStrategy,
  Component,
  effect,
  ElementRef,
  inject,
  input,
  type OnChanges,
  output,
  signal,
  viewChild,
  viewChildren,
} from '@angular/core';
import { log } from '../../../core/utils/log';
import { OptionElementDirective } from './option-element.directive';

export interface NamedOption<T = unknown> {
  value: T;
  /** Shown once chosen. */
  name: string;
  /** Shown in the list in place of `name`. */
  optionName?: string;
}

/** A small drop-down list of finished texts in a colour of the host's. */
@Component({
  selector: 'app-select-options',
  imports: [OptionElementDirective],
  template: `
    <button #head type="button" class="head" aria-haspopup="listbox" [attr.aria-expanded]="unwrap()">
      {{ selectedOptionName() || 'select' }}
    </button>
    @if (unwrap()) {
      <ul role="listbox" [attr.aria-label]="selectedOptionName() || 'select'">
        @for (option of options(); track option.value) {
          <li
            role="option"
            tabindex="-1"
            [appOptionElement]="option.value"
            [attr.aria-selected]="option.value === value()"
            (click)="selectedOption(option)"
            (keydown.enter)="press($event)"
            (keydown.space)="press($event)"
          >
            {{ option.optionName || option.name }}
          </li>
        }
      </ul>
    }
  `,
  styleUrl: './select-options.component.scss',
  host: {
    '[class.unwrap]': 'unwrap()',
    '[style.--qeb-c-select-options-color]': "'#' + textColor()",
    '(click)': 'unwrap.set(!unwrap())',
    '(keydown)': 'onKey($event)',
    '(focusout)': 'onLeave($event)',
    '(document:click)': 'clickout($event)',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectOptionsComponent<T> implements OnChanges {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);

  readonly options = input.required<readonly NamedOption<T>[]>();
  readonly value = input<T>();
  /** Hexadecimal, without "#". */
  readonly textColor = input('');

  readonly valueChange = output<T>();

  protected readonly selectedOptionName = signal('');
  protected readonly unwrap = signal(false);

  private readonly head = viewChild.required<ElementRef<HTMLElement>>('head');
  private readonly elements = viewChildren<OptionElementDirective, ElementRef<HTMLElement>>(
    OptionElementDirective,
    {
      read: ElementRef,
    },
  );

  constructor() {
    // An opened list takes the focus, where the arrow keys move it.
    effect(() => {
      const elements = this.elements().map(({ nativeElement }) => nativeElement);
      (elements.find(({ ariaSelected }) => ariaSelected === 'true') ?? elements[0])?.focus();
    });
  }

  ngOnChanges(): void {
    const value: unknown = this.value();
    if (value === undefined || value === '') return;
    try {
      this.selectedOptionName.set(this.options().find(option => option.value === value)!.name);
    } catch (error) {
      log.error('A value is not among its options', error);
    }
  }

  /** The click goes on to the list and closes it. */
  protected selectedOption(option: NamedOption<T>): void {
    this.selectedOptionName.set(option.name);
    this.valueChange.emit(option.value);
    this.head().nativeElement.focus();
  }

  protected clickout({ target }: Event): void {
    if (!this.host.nativeElement.contains(target as Node)) this.unwrap.set(false);
  }

  protected onLeave({ relatedTarget }: FocusEvent): void {
    if (!this.host.nativeElement.contains(relatedTarget as Node | null)) this.unwrap.set(false);
  }

  protected press(event: Event): void {
    event.preventDefault();
    (event.currentTarget as HTMLElement).click();
  }

  protected onKey(event: KeyboardEvent): void {
    const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
    if (step) {
      event.preventDefault();
      const elements = this.elements().map(({ nativeElement }) => nativeElement);
      elements[elements.indexOf(event.target as HTMLElement) + step]?.focus();
      this.unwrap.set(true);
    } else if (event.key === 'Escape' && this.unwrap()) {
      event.stopPropagation(); // a dialog around the list stays
      this.unwrap.set(false);
      this.head().nativeElement.focus();
    }
  }
}

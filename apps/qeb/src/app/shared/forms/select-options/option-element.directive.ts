import { Directive, input } from '@angular/core';

/** Marks an option of a list and holds its value. */
@Directive({ selector: '[appOptionElement]' })
export class OptionElementDirective {
  readonly optionValue = input<unknown>(undefined, { alias: 'appOptionElement' });
}

import { Directive, effect, ElementRef, inject, input } from '@angular/core';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { numberParts } from '../pipes/format-number';

/**
 * Shows an amount, euros first, cents and sign smaller: `<span class="amt-l" appPrice [price]="total"></span>`.
 * An iPhone would read its parts one by one; the role "text" makes them one. So it stands on no element with a role.
 */
@Directive({ selector: '[appPrice]', host: { class: 'amt', role: 'text' } })
export class PriceDirective {
  private readonly app = inject(APP_PROVIDER);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);

  readonly price = input<number | null>();
  /** Font size of cents and sign. */
  readonly size = input<string>();

  constructor() {
    effect(() => this.host.nativeElement.replaceChildren(...this.draw(this.price(), this.size())));
  }

  private draw(price: number | null | undefined, size: string | undefined): (string | Node)[] {
    if (price === null || price === undefined) return ['-'];
    const parts = numberParts(price, this.app.activeLng, 2);
    const text = (...types: string[]) =>
      parts
        .filter(part => types.includes(part.type))
        .map(part => part.value)
        .join('');

    const gap = document.createElement('span');
    gap.className = 'u-price__gap';
    gap.textContent = ' ';
    gap.ariaHidden = 'true';
    const decimals = document.createElement('span');
    decimals.className = 'u-price__decimal';
    decimals.append(text('decimal'), gap, `${text('fraction')}\u00a0€ `);
    if (size) decimals.style.fontSize = size;
    return [` ${text('minusSign', 'integer', 'group')}`, decimals];
  }
}

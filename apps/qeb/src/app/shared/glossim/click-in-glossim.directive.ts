import { afterEveryRender, Directive, ElementRef, inject, output } from '@angular/core';

/**
 * Makes the underlined word of a text a button.
 *
 *     <trad key="prime#…" appClickInGlossim (clickOnTarg)="explain()" />
 */
@Directive({
  selector: '[appClickInGlossim]',
  host: { '(click)': 'onClick($event)', '(keydown.enter)': 'onClick($event)' },
})
export class ClickInGlossimDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly clickOnTarg = output<void>();

  constructor() {
    // The text draws the word anew when its values change.
    afterEveryRender({
      write: () => {
        const word = this.host.querySelector('u:not([role])');
        word?.classList.add('cursor-pointer');
        word?.setAttribute('role', 'button');
        word?.setAttribute('tabindex', '0');
      },
    });
  }

  protected onClick({ target }: Event): void {
    if (target instanceof Element && target.localName === 'u') {
      this.clickOnTarg.emit();
    }
  }
}

import { type AfterContentInit, Directive, ElementRef, inject, input } from '@angular/core';

/**
 * Gives the focus to the field that a page or dialog is about, once it has settled. Only false keeps it away.
 * Who has gone on meanwhile, to another field or into a dialog above, keeps the focus.
 */
@Directive({ selector: '[appAutoFocus]' })
export class AutoFocusDirective implements AfterContentInit {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  readonly appAutoFocus = input<unknown>();

  ngAfterContentInit(): void {
    if (this.appAutoFocus() === false) return;
    const field = this.host.nativeElement;
    const before = document.activeElement;
    setTimeout(() => {
      const now = document.activeElement;
      const hasGoneOn = now !== before && !now?.contains(field);
      if (this.appAutoFocus() !== false && !hasGoneOn) field.focus();
    }, 500);
  }
}

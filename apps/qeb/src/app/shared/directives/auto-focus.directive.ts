import { type AfterContentInit, Directive, ElementRef, inject, input } from '@angular/core';

/** Gives the focus to the field a dialog is about, once the dialog has settled. Only false keeps it away. */
@Directive({ selector: '[appAutoFocus]' })
export class AutoFocusDirective implements AfterContentInit {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  readonly appAutoFocus = input<unknown>();

  ngAfterContentInit(): void {
    if (this.appAutoFocus() === false) return;
    setTimeout(() => this.appAutoFocus() !== false && this.host.nativeElement.focus(), 500);
  }
}

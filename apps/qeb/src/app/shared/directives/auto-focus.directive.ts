import { type AfterContentInit, Directive, ElementRef, inject, input } from '@angular/core';

/** Gives the focus to the field a dialog is about, once the dialog has settled. The value is not looked at. */
@Directive({ selector: '[appAutoFocus]' })
export class AutoFocusDirective implements AfterContentInit {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  readonly appAutoFocus = input<unknown>();

  ngAfterContentInit(): void {
    setTimeout(() => this.host.nativeElement.focus(), 500);
  }
}

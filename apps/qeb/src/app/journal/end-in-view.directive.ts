import { Directive, effect, ElementRef, inject, input, output } from '@angular/core';

/** Stands at the end of a list and tells when it is in view, or nearly: also when it still is after a page has come. */
@Directive({ selector: '[appEndInView]' })
export class EndInViewDirective {
  /** How many pages the list has. */
  readonly appEndInView = input.required<number>();

  readonly reached = output();

  constructor() {
    const end = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    effect(onCleanup => {
      this.appEndInView();
      // A new observer reports where its element stands, whether that has moved or not.
      const observer = new IntersectionObserver(
        entries => entries.at(-1)?.isIntersecting && this.reached.emit(),
        { rootMargin: '0px 0px 200px' },
      );
      observer.observe(end);
      onCleanup(() => observer.disconnect());
    });
  }
}

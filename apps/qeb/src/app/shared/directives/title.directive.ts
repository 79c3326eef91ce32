import { Directive, effect, ElementRef, inject, input } from '@angular/core';

/** A title that breaks no word at its hyphen: "voulez-vous" goes to the next line whole. */
@Directive({ selector: '[appTitle]' })
export class TitleDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);

  readonly text = input.required<string>({ alias: 'appTitle' });

  constructor() {
    effect(() => {
      const parts = this.text().split(/(\S+-\S+)/);
      this.host.nativeElement.replaceChildren(...parts.map((part, at) => (at % 2 ? unbroken(part) : part)));
    });
  }
}

function unbroken(word: string): Node {
  const span = document.createElement('span');
  span.className = 'title-word';
  span.textContent = word;
  return span;
}

import { Directive, input } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { debounce, Subject, timer } from 'rxjs';

/** Gives the last click of a burst: `<button appDebounceClick (debounceClick)="send()">`. */
@Directive({ selector: '[appDebounceClick]', host: { '(click)': 'onClick($event)' } })
export class DebounceClickDirective {
  private readonly clicks = new Subject<MouseEvent>();

  /** Milliseconds. */
  readonly debounceTime = input(500);
  readonly debounceClick = outputFromObservable(this.clicks.pipe(debounce(() => timer(this.debounceTime()))));

  protected onClick(event: MouseEvent): void {
    event.preventDefault();
    event.stopPropagation();
    this.clicks.next(event);
  }
}

import { type AfterViewInit, Directive, ElementRef, inject } from '@angular/core';
import { startPlayer } from '../../core/utils/video';

/** Makes a player of a `video` element; without a video service in the settings nothing happens. */
@Directive({ selector: '[appBrightcoveVideo]' })
export class BrightcoveVideoDirective implements AfterViewInit {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);

  ngAfterViewInit(): void {
    startPlayer(this.host.nativeElement);
  }
}

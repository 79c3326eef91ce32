import { type AfterViewInit, Directive, ElementRef, inject } from '@angular/core';
import { getScript } from '../../core/utils/scripts';
import { playerScript } from '../../core/utils/video';

/** Makes a player of a `video` element; without a video service in the settings nothing happens. */
@Directive({ selector: '[appBrightcoveVideo]' })
export class BrightcoveVideoDirective implements AfterViewInit {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);

  ngAfterViewInit(): void {
    const address = playerScript();
    if (address) getScript(address, this.host.nativeElement);
  }
}

import { ChangeDetectionStrategy, Component } from '@angular/core';

/** `<ui-button (click)="send()">Envoyer</ui-button>`: the click is the browser's own. */
@Component({
  selector: 'ui-button',
  template: '<button type="button" class="btn"><ng-content /></button>',
  // What surrounds the button must not be clickable.
  styles: `
    :host {
      display: contents;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ButtonComponent {}

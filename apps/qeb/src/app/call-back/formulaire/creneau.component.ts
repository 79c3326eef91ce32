import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { SharedModule } from '../../shared/shared.module';
import type { Creneau } from './creneaux';

/** "mardi 17 mars, Matin" */
@Component({
  selector: 'app-creneau',
  imports: [SharedModule],
  template: `
    {{ creneau().jour | format: 'date' : 'EEEE d MMMM' }},
    <trad [key]="'callBack#ui.page.callBack.creneau.' + creneau().numCreneau" />
  `,
  styles: `
    :host {
      display: block;
      font-weight: 600;
    }
    :host::first-letter {
      text-transform: uppercase;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CreneauComponent {
  readonly creneau = input.required<Creneau>();
}

import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IconComponent } from '../icon/icon.component';

/** A card that explains: `<app-card-info><trad body key="…" /></app-card-info>`. */
@Component({
  selector: 'app-card-info',
  imports: [IconComponent],
  template: `
    <app-icon name="info" />
    <div><ng-content select="[body]" /></div>
  `,
  host: { class: 'note' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardInfoComponent {}

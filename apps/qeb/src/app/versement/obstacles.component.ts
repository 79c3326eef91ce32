import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Message } from '../shared/glossim/message';
import { MessagePipe } from '../shared/glossim/message.pipe';
import { SharedModule } from '../shared/shared.module';

/** Stands in place of a step's form for a saver who may not pay. */
@Component({
  selector: 'app-obstacles',
  imports: [MessagePipe, SharedModule],
  template: `
    <div class="note note-warning">
      <app-icon name="danger" />
      <div>
        <p>
          <b><trad key="versement#obstacle.titre" /></b>
        </p>
        @for (reason of reasons(); track $index) {
          <p>{{ reason | message }}</p>
        }
      </div>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ObstaclesComponent {
  readonly reasons = input.required<readonly Message[]>();
}

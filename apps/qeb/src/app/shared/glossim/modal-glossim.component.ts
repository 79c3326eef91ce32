import { DIALOG_DATA } from '@angular/cdk/dialog';
import { KeyValuePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DialogModalComponent } from '../dialog/dialog-modal.component';
import type { ShownText } from './glossim-debug';
import { TranslatePipe } from './translate.pipe';

/** Says where a text of the page comes from. */
@Component({
  selector: 'app-modal-glossim',
  imports: [DialogModalComponent, KeyValuePipe, TranslatePipe],
  template: `
    <zuv-dialog>
      <dl>
        <dt>{{ 'ui.component.glossim.namespace' | translate }}</dt>
        <dd>{{ shown.namespace }}</dd>
        <dt>{{ 'ui.component.glossim.key' | translate }}</dt>
        <dd>{{ shown.key }}</dd>
        <dt>{{ 'ui.component.glossim.text' | translate }}</dt>
        <dd>{{ shown.template ?? '-' }}</dd>
        @for (value of shown.interpolation | keyvalue; track value.key) {
          <dt>{{ value.key }}</dt>
          <dd>{{ value.value }}</dd>
        }
      </dl>
    </zuv-dialog>
  `,
  styles: `
    dt {
      color: var(--qeb-ink-2);
    }

    dd {
      margin: 0 0 var(--qeb-3);
      overflow-wrap: anywhere;
      user-select: all;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModalGlossimComponent {
  protected readonly shown = inject<{ payload: ShownText }>(DIALOG_DATA).payload;
}

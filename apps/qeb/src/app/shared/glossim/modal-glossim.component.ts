import { KeyValuePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MAT_DIALOG_DATA, MatDialogModule } from '@angular/material/dialog';
import type { ShownText } from './glossim-debug';
import { TranslatePipe } from './translate.pipe';

/** Says where a text of the page comes from. */
@Component({
  selector: 'app-modal-glossim',
  imports: [KeyValuePipe, MatButton, MatDialogModule, TranslatePipe],
  template: `
    <h2 mat-dialog-title>{{ 'ui.component.glossim.title' | translate }}</h2>
    <mat-dialog-content>
      <dl>
        <dt>{{ 'ui.component.glossim.namespace' | translate }}</dt>
        <dd>{{ shown.namespace }}</dd>
        <dt>{{ 'ui.component.glossim.key' | translate }}</dt>
        <dd>{{ shown.key }}</dd>
        <dt>{{ 'ui.component.glossim.text' | translate }}</dt>
        <dd>{{ shown.text }}</dd>
        @for (value of shown.interpolation | keyvalue; track value.key) {
          <dt>{{ '{' + '{' + value.key + '}}' }}</dt>
          <dd>{{ value.value }}</dd>
        }
      </dl>
    </mat-dialog-content>
    <mat-dialog-actions align="end">
      <button matButton mat-dialog-close>{{ 'ui.button.close' | translate }}</button>
    </mat-dialog-actions>
  `,
  styles: `
    dd {
      margin: 0 0 var(--qeb-3);
      color: var(--qeb-ink);
      overflow-wrap: anywhere;
      user-select: all;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModalGlossimComponent {
  protected readonly shown = inject<ShownText>(MAT_DIALOG_DATA);
}

import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { AvisOperation } from '@zuv/models';
import { OPERATIONS_PROVIDER } from '../../core/operation/operations/operations.provider';
import { DocumentButtonComponent } from './document-button.component';
import { downloads } from './downloads';

/** A notice that confirms an operation. */
@Component({
  selector: 'app-avis-operation',
  imports: [DocumentButtonComponent],
  template: '<app-document-button label="journal#ui.page.journal.op.avis" (press)="downloadDoc()" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AvisOperationComponent {
  private readonly operations = inject(OPERATIONS_PROVIDER);
  private readonly download = downloads();

  readonly ru = input.required<AvisOperation>();

  protected downloadDoc(): void {
    this.download(this.operations.getAvisOp(this.ru().idRu, this.ru().nom));
  }
}

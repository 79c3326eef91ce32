import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import type { ReferenceOperationPer } from '@zuv/models';
import { OPERATIONS_PROVIDER } from '../../core/operation/operations/operations.provider';
import { DocumentButtonComponent } from './document-button.component';
import { downloads } from './downloads';

/** The voucher to send with a cheque for a retirement contract, once the back end has written it. */
@Component({
  selector: 'app-bordereau-cheque',
  imports: [DocumentButtonComponent],
  template: `
    @if (bordereau.hasValue()) {
      <app-document-button
        label="journal#ui.page.journal.op.bordereau"
        intro="journal#ui.page.journal.op.bordereau_intro"
        (press)="downloadDoc(bordereau.value().payload)"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BordereauContratComponent {
  private readonly operations = inject(OPERATIONS_PROVIDER);
  private readonly download = downloads();

  readonly versement = input.required<ReferenceOperationPer>();

  protected readonly bordereau = rxResource({
    params: this.versement,
    stream: ({ params }) => this.operations.getBordereauChq(params),
  });

  protected downloadDoc(idDocument: string): void {
    this.download(this.operations.getAvisOp(idDocument, 'Bulletin versement'));
  }
}

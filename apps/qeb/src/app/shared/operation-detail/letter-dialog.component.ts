import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { OperationCollective } from '@zuv/models';
import { DialogModalComponent } from '../dialog/dialog-modal.component';
import { PresidentWordContentComponent } from '../operation/president-word/president-word-content.component';

@Component({
  selector: 'app-letter-dialog',
  imports: [DialogModalComponent, PresidentWordContentComponent],
  template: `
    <zuv-dialog [config]="{ title: 'journal#ui.page.journal.op.lettre_titre' }">
      <app-president-word-content [motEntreprise]="collective.motEntreprise" [encarts]="collective.encarts" />
    </zuv-dialog>
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LetterDialogComponent {
  protected readonly collective = inject<OperationCollective>(DIALOG_DATA);
}

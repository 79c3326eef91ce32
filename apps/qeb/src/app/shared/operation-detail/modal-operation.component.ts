import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject, ViewEncapsulation } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router } from '@angular/router';
import { filter, merge } from 'rxjs';
import { lignesEnVigueur } from '../../core/operation/operation-facts';
import { DialogModalComponent } from '../dialog/dialog-modal.component';
import { SharedModule } from '../shared.module';
import { usePageStyles } from '../ui/page-styles/page-styles';
import { OperationOpener } from './opener';
import type { OperationDetail } from './operation-detail.model';
import { OperationNamePipe } from './operation-name.pipe';
import { titleOf } from './operation-title';
import { OperationsComponent } from './operations.component';

/** One operation, to be read at length. Escape leaves it open. */
@Component({
  selector: 'app-modal-operation',
  imports: [DialogModalComponent, OperationsComponent, SharedModule],
  template: `
    <glossim
      ns="journal,vuxo-core:operations,vuxo-core:operations-521915-VESKIRA,vuxo-core:base-juridique,vuxo-core:bdb"
      [templateRef]="content"
    />
    <ng-template #content>
      <zuv-dialog [config]="{ title }"><app-operations [detail]="detail" /></zuv-dialog>
    </ng-template>
  `,
  styleUrl: './modal-operation.component.scss',
  // One sheet for all views and sections, each of which is little more than a list.
  encapsulation: ViewEncapsulation.None,
  // A linked operation opens over this one.
  providers: [
    { provide: OperationOpener, useFactory: () => new OperationOpener(async () => ModalOperationComponent) },
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModalOperationComponent {
  protected readonly detail = removeCanceledInstructions(inject<OperationDetail>(DIALOG_DATA));
  private readonly names = inject(OperationNamePipe);

  /** Its texts are there once the template shows. */
  protected get title(): string {
    return titleOf(this.detail, this.names);
  }

  constructor() {
    usePageStyles();
    const ref = inject(DialogRef);
    const leaving = inject(Router).events.pipe(filter(event => event instanceof NavigationStart));
    merge(ref.backdropClick, leaving)
      .pipe(takeUntilDestroyed())
      .subscribe(() => ref.close());
  }
}

function removeCanceledInstructions(detail: OperationDetail): OperationDetail {
  const { opzuvDefined: operation } = detail;
  return { ...detail, opzuvDefined: operation && { ...operation, instructions: lignesEnVigueur(operation) } };
}

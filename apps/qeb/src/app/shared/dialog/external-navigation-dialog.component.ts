import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TradComponent } from '../glossim/trad.component';
import { DialogModalComponent } from './dialog-modal.component';

/** Offers an outside address that the browser refused to open: its data is that address. */
@Component({
  selector: 'app-external-navigation-dialog',
  imports: [DialogModalComponent, TradComponent],
  template: `
    <zuv-dialog [config]="{ title: 'ui.component.external_navigation.title' }">
      <p><trad key="ui.component.external_navigation.body" /></p>
      <a class="btn btn-main btn-wide" target="_blank" rel="noopener" [href]="address" (click)="ref.close()">
        <trad key="ui.component.external_navigation.open" />
      </a>
    </zuv-dialog>
  `,
  styles: `
    .btn {
      margin-top: 28px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExternalNavigationDialogComponent {
  protected readonly address = inject<string>(DIALOG_DATA);
  protected readonly ref = inject(DialogRef);
}

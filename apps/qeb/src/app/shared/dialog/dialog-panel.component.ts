import { CdkDialogContainer, Dialog, type DialogConfig, type DialogRef } from '@angular/cdk/dialog';
import { CdkPortalOutlet } from '@angular/cdk/portal';
import {
  ChangeDetectionStrategy,
  Component,
  type Injector,
  type Type,
  ViewEncapsulation,
} from '@angular/core';

/** The surface that every dialog stands on: a sheet from below on a phone, a panel in the middle from 600 px. */
@Component({
  selector: 'app-dialog-panel',
  imports: [CdkPortalOutlet],
  // Within a section, a header or footer doesn't count as the page's.
  template: '<section><ng-template cdkPortalOutlet /></section>',
  styleUrl: './dialog-panel.component.scss',
  // The pane around the panel belongs to the overlay, which no component's own styles reach.
  encapsulation: ViewEncapsulation.None,
  host: { class: 'dlg' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DialogPanelComponent extends CdkDialogContainer {}

let opened = 0;

/** Only `DialogOpener` calls this: it loads this file with the first dialog. */
export function openPanel<R>(
  injector: Injector,
  component: Type<unknown>,
  config: DialogConfig<unknown, DialogRef<R>>,
) {
  return injector.get(Dialog).open<R>(component, {
    ...config,
    injector,
    container: DialogPanelComponent,
    panelClass: ['dlg-pane', config.panelClass ?? []].flat(),
    backdropClass: ['dlg-scrim', config.panelClass ? `${String(config.panelClass)}-scrim` : []].flat(),
    // The frame gives this id to its title.
    ariaLabelledBy: config.ariaLabel ? null : `dialog-title-${++opened}`,
    ariaModal: true,
  });
}

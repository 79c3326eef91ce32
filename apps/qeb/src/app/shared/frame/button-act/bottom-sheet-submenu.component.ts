import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, computed, inject, type Signal } from '@angular/core';
import { type ActEntry, offered, type RequestsData, switchedOn } from './act-entries';
import { ActListComponent } from './act-list.component';

/** Further requests. */
@Component({
  selector: 'app-bottom-sheet-submenu',
  imports: [ActListComponent],
  template: '<app-act-list question="navbar#ui.cmp.navbar.menu_agir.requests" [entries]="entries()" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BottomSheetSubmenuComponent {
  protected readonly entries = requestEntries(inject<RequestsData>(DIALOG_DATA));
}

export function requestEntries(data: RequestsData): Signal<ActEntry[]> {
  const annuity = switchedOn(data.activationRente$);
  const transfer = switchedOn(data.activationDemandeTransfert$);
  return computed(() =>
    offered([
      annuity() && {
        icon: 'picto-money-black',
        label: 'navbar#ui.cmp.navbar.menu_agir.annuity',
        detail: 'navbar#ui.cmp.navbar.menu_agir.annuity_detail',
        address: '/demande-rente',
      },
      transfer() && {
        icon: 'picto-move',
        label: 'navbar#ui.cmp.navbar.menu_agir.transfer',
        detail: 'navbar#ui.cmp.navbar.menu_agir.transfer_detail',
        address: '/demande-transfert-entrant',
      },
    ]),
  );
}

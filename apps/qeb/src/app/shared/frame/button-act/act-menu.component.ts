import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { Observable } from 'rxjs';
import {
  type ActEntry,
  offered,
  type RequestsData,
  roboEntry,
  switchedOn,
  type ToolsData,
} from './act-entries';
import { ActListComponent } from './act-list.component';
import { requestEntries } from './bottom-sheet-submenu.component';
import { toolEntries } from './bottom-sheet-submenu-outils.component';

export interface ActMenuData {
  robo$: Observable<{ consultRobo: boolean; applyRobo: boolean }>;
  canWithdraw$: Observable<boolean>;
  isMono83: boolean;
  /** Entries for those who try the portal's own pages. */
  displayBtnTmp: boolean;
  tools: ToolsData;
  requests: RequestsData;
  openBottomSheetOutils: () => void;
  openBottomSheet: () => void;
}

/** "What would you like to do?" */
@Component({
  selector: 'app-act-menu',
  imports: [ActListComponent],
  template: '<app-act-list question="navbar#ui.cmp.navbar.menu_agir.title" [entries]="entries()" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ActMenuComponent {
  private readonly data = inject<ActMenuData>(DIALOG_DATA);
  private readonly robo = toSignal(this.data.robo$);
  private readonly canWithdraw = switchedOn(this.data.canWithdraw$);
  private readonly canTransfer = switchedOn(this.data.requests.activationDemandeTransfert$);
  private readonly tools = toolEntries(this.data.tools);
  private readonly requests = requestEntries(this.data.requests);

  protected readonly entries = computed(() => {
    const robo = this.robo();
    return offered([
      {
        icon: 'act_payment',
        label: 'navbar#ui.cmp.navbar.menu_agir.payment',
        detail: 'navbar#ui.cmp.navbar.menu_agir.payment_detail',
        address: '/versement',
      },
      {
        icon: 'act_switch',
        label: 'navbar#ui.cmp.navbar.menu_agir.switch',
        detail: 'navbar#ui.cmp.navbar.menu_agir.switch_detail',
        address: '/arbitrage',
      },
      this.canWithdraw() && {
        icon: 'arrow_outgoing_circle',
        label: 'navbar#ui.cmp.navbar.menu_agir.withdrawal',
        detail: 'navbar#ui.cmp.navbar.menu_agir.withdrawal_detail',
        address: '/rachat',
      },
      !!robo && roboEntry(robo.consultRobo, robo.applyRobo),
      ...this.internal(),
      ...sheetOf(this.tools(), {
        icon: 'action_plus_minus_multiply_equal',
        label: 'navbar#ui.cmp.navbar.menu_agir.tools',
        // It speaks of the calculators.
        detail: this.data.tools.canAccessCalculettes
          ? 'navbar#ui.cmp.navbar.menu_agir.tools_detail'
          : undefined,
        open: this.data.openBottomSheetOutils,
      }),
      ...sheetOf(this.requests(), {
        icon: 'picto-money-black',
        label: 'navbar#ui.cmp.navbar.menu_agir.requests',
        detail: 'navbar#ui.cmp.navbar.menu_agir.requests_detail',
        open: this.data.openBottomSheet,
      }),
    ]);
  });

  private internal(): ActEntry[] {
    if (!this.data.displayBtnTmp) return [];
    const icon = 'action_arrows_double_reversed';
    return this.canTransfer()
      ? [{ icon, label: 'USAGE INTERNE - Transfert QEB', ssoUrl: 'transfert/accueil' }]
      : [
          {
            icon,
            label: 'USAGE INTERNE - Arbitrage QEB',
            ssoUrl: this.data.isMono83 ? 'arbitrage-jyx/accueil' : 'arbitrage/accueil',
          },
        ];
  }
}

/** A sheet for a single entry would be one press too many. */
function sheetOf(entries: ActEntry[], sheet: ActEntry): ActEntry[] {
  return entries.length > 1 ? [sheet] : entries;
}

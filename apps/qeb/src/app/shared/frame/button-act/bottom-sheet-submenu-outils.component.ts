import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, computed, inject, type Signal } from '@angular/core';
import { type ActEntry, offered, roboEntry, switchedOn, type ToolsData } from './act-entries';
import { ActListComponent } from './act-list.component';

/** Tools and simulators. */
@Component({
  selector: 'app-bottom-sheet-submenu-outils',
  imports: [ActListComponent],
  template: '<app-act-list question="navbar#ui.cmp.navbar.menu_agir.tools" [entries]="entries()" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BottomSheetSubmenuOutilsComponent {
  protected readonly entries = toolEntries(inject<ToolsData>(DIALOG_DATA));
}

export function toolEntries(data: ToolsData): Signal<ActEntry[]> {
  const simulator = switchedOn(data.canAccessRetraite$);
  const consultRobo = switchedOn(data.canConsultRobo$);
  const applyRobo = switchedOn(data.canApplyRobo$);
  const korvex = switchedOn(data.canAccessKorvex$);
  const vrel = switchedOn(data.canAccessVrel$);
  return computed(() =>
    offered([
      simulator() && {
        icon: 'plan_retirement',
        label: 'navbar#ui.cmp.navbar.menu_agir.simulator',
        detail: 'navbar#ui.cmp.navbar.menu_agir.simulator_detail',
        address: '/simuler-retraite',
      },
      data.canAccessCalculettes && {
        icon: 'action_plus_minus_multiply_equal',
        label: 'navbar#ui.cmp.navbar.menu_agir.calculators',
        detail: 'navbar#ui.cmp.navbar.menu_agir.calculators_detail',
        address: '/mes-outils/calculettes',
      },
      {
        icon: 'compass',
        label: 'navbar#ui.cmp.navbar.menu_agir.guide',
        detail: 'navbar#ui.cmp.navbar.menu_agir.guide_detail',
        address: '/mes-outils/choix-placement',
      },
      roboEntry(consultRobo(), applyRobo()),
      korvex() && {
        icon: 'clipboard-list-check',
        label: 'navbar#ui.cmp.navbar.menu_agir.korvex',
        detail: 'navbar#ui.cmp.navbar.menu_agir.korvex_detail',
        ssoUrl: 'bilan-retraite',
      },
      vrel() && {
        icon: 'euro-sign',
        label: 'navbar#ui.cmp.navbar.menu_agir.vrel',
        detail: 'navbar#ui.cmp.navbar.menu_agir.vrel_detail',
        address: '/mes-outils/offres-partenaires',
      },
    ]),
  );
}

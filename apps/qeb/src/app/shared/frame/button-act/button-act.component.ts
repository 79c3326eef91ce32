import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type HabilitationEntreprise, Tcc } from '@zuv/models';
import { combineLatest, distinctUntilChanged, fromEvent, map, type Observable, of } from 'rxjs';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { dialogOpener, type OpenedDialog } from '../../dialog/dialog-opener';
import { SharedModule } from '../../shared.module';
import type { RequestsData, ToolsData } from './act-entries';
import type { ActMenuData } from './act-menu.component';
import { hasCalculators } from './calculators';

/** "Agir": opens what the saver can do, and from there the tools and the further requests. */
@Component({
  selector: 'app-button-act',
  imports: [AsyncPipe, SharedModule],
  template: `
    @if ((canDisplayActButton$() | async) === true) {
      <button
        type="button"
        id="btn-act"
        aria-haspopup="dialog"
        [class.btn-small]="scrolled()"
        [attr.aria-expanded]="!!menu()"
        [title]="(menu() ? 'navbar#ui.cmp.navbar.agir' : 'navbar#ui.cmp.navbar.show_menu') | translate"
        (click)="doToggle()"
      >
        <app-icon name="menu_act" />
        <trad key="navbar#ui.cmp.navbar.agir" />
      </button>
    }
  `,
  styleUrl: './button-act.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ButtonActComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly dialog = dialogOpener();

  readonly canDisplayActButton$ = input.required<Observable<boolean>>();
  readonly consultRoboAdvisor$ = input.required<Observable<boolean>>();
  readonly applyRoboAdvisor$ = input.required<Observable<boolean>>();
  readonly activationSimulateur$ = input.required<Observable<boolean>>();
  readonly activationRente$ = input.required<Observable<boolean>>();
  readonly activationDemandeTransfert$ = input.required<Observable<boolean>>();
  readonly isMono83 = input(false);
  readonly tcc = input<string>();

  protected readonly menu = signal<OpenedDialog<unknown> | null>(null);
  protected readonly scrolled = signal(false);

  constructor() {
    fromEvent(window, 'scroll')
      .pipe(
        map(() => window.scrollY > 0),
        distinctUntilChanged(),
        takeUntilDestroyed(),
      )
      .subscribe(scrolled => this.scrolled.set(scrolled));
  }

  protected doToggle(): void {
    const open = this.menu();
    if (open) {
      open.close();
      return;
    }
    const menu = this.openSheet(
      () => import('./act-menu.component').then(m => m.ActMenuComponent),
      this.menuData(),
    );
    this.menu.set(menu);
    menu.closed.subscribe({ complete: () => this.menu.set(null) });
  }

  private openBottomSheet(): void {
    this.openSheet(
      () => import('./bottom-sheet-submenu.component').then(m => m.BottomSheetSubmenuComponent),
      this.requestsData(),
    );
  }

  private openBottomSheetOutils(): void {
    this.openSheet(
      () => import('./bottom-sheet-submenu-outils.component').then(m => m.BottomSheetSubmenuOutilsComponent),
      this.toolsData(),
    );
  }

  private openSheet(
    load: Parameters<typeof this.dialog.open>[0],
    data: ActMenuData | RequestsData | ToolsData,
  ): OpenedDialog<unknown> {
    return this.dialog.open(load, data, { panelClass: 'act-sheet', focus: '.act' });
  }

  private menuData(): ActMenuData {
    return {
      robo$: combineLatest({
        consultRobo: this.consultRoboAdvisor$(),
        applyRobo: this.applyRoboAdvisor$(),
      }),
      canWithdraw$: this.tcc() === Tcc.MELVOR ? this.app.getActivationRachatMelvor() : of(true),
      isMono83: this.isMono83(),
      displayBtnTmp: !['prd', 'ppr'].includes(this.app.environment),
      tools: this.toolsData(),
      requests: this.requestsData(),
      openBottomSheet: () => this.openBottomSheet(),
      openBottomSheetOutils: () => this.openBottomSheetOutils(),
    };
  }

  private requestsData(): RequestsData {
    return {
      activationRente$: this.activationRente$(),
      activationDemandeTransfert$: this.activationDemandeTransfert$(),
    };
  }

  private toolsData(): ToolsData {
    const company = this.app.individu?.idEntreprise;
    const offers = company
      ? this.app.getEntreprise(company).pipe(map(({ habilitationEntreprise }) => habilitationEntreprise))
      : of<HabilitationEntreprise>({});
    return {
      ...this.requestsData(),
      canAccessRetraite$: this.activationSimulateur$(),
      activationSimulateur$: this.activationSimulateur$(),
      canConsultRobo$: this.consultRoboAdvisor$(),
      canApplyRobo$: this.applyRoboAdvisor$(),
      canAccessKorvex$: offers.pipe(map(flags => !!flags.flagAdiWeb)),
      canAccessVrel$: offers.pipe(map(flags => !!flags.flagPropositionPretConso)),
      canAccessCalculettes: hasCalculators(this.tcc()),
    };
  }
}

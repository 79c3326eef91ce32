/*
 * Shows the funds that a plan holds in its "LIBRE" parts, or those of the single part whose
 * identifier equals the `type` input. The plan's code comes from the parent route, and one stream
 * of positions becomes a signal from which all else is computed: first the parts kept, then the
 * one that names the page, then the sorted funds and their sum.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { DISPOSITIFS_PROVIDER } from '../../core/dispositifs/dispositifs.provider';
import { sortPctSupport } from '../../core/utils/fonds/sort-fonds';
import { splitFonds } from '../../core/utils/fonds/split-fonds';
import { planTheme } from '../../core/utils/plan-theme';
import { TranslatePipe } from '../../shared/glossim/translate.pipe';
import { NothingComponent } from '../../shared/ui/nothing/nothing.component';
import { SharedModule } from '../../shared/shared.module';
import { SupportListComponent } from '../../shared/fonds/support-list/support-list.component';
import { SupportSharesComponent } from '../../shared/fonds/support-list/support-shares.component';
import { backLinkOf } from '../back-link';
import { nomReference } from '../nom-reference';
import { PlanHeadComponent } from '../plan-head/plan-head.component';

/** What the saver manages himself in a plan, or one sub-plan alone: `?type=` names it. */
@Component({
  selector: 'app-part-non-pilotee',
  imports: [
    NothingComponent,
    PlanHeadComponent,
    RouterLink,
    SharedModule,
    SupportListComponent,
    SupportSharesComponent,
  ],
  templateUrl: './part-non-pilotee.component.html',
  styleUrl: './part-non-pilotee.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PartNonPiloteeComponent {
  private readonly dispositifs = inject(DISPOSITIFS_PROVIDER);
  private readonly translate = inject(TranslatePipe);
  private readonly route = inject(ActivatedRoute).snapshot;

  /** In the address: one sub-plan. */
  readonly type = input<string>();

  /**
   * Stands above the fields that use it: initialisers run from top to bottom, and both the back
   * link and the request need the code.
   */
  protected readonly codeDispositifMetier = this.route.parent?.params['id'] as string;
  protected readonly backLink = backLinkOf(this.codeDispositifMetier);

  private readonly displayPMV = toSignal(this.dispositifs.getPMV());
  private readonly parts = toSignal(
    this.dispositifs.getPositionsSalarieDispositifDto(this.codeDispositifMetier),
  );
  /** Absent while the plan loads. */
  protected readonly listed = computed(() =>
    this.parts()?.filter(part =>
      this.type() ? part.idDispositif === this.type() : part.modeGestionDispositif === 'LIBRE',
    ),
  );

  /** The one that names the page. A contract that shows no gains comes first: it decides for the others. */
  protected readonly dispositif = computed(() => {
    // With parts A, B and C of which only B has `dispositifArt83`, B is taken; with none, A. An
    // empty list gives undefined, as does one still loading.
    const listed = this.listed();
    return listed?.find(({ dispositifArt83 }) => dispositifArt83) ?? listed?.[0];
  });
  /**
   * Lazy, so nothing runs until it is read: read it only when there is a part, for the `!` checks
   * nothing.
   */
  protected readonly nom = computed(() => nomReference(this.dispositif()!, this.translate));
  protected readonly theme = computed(() => planTheme(this.dispositif()?.codeRegroupement)?.theme);
  /**
   * False until the setting has arrived, and false for the whole page as soon as one listed part
   * has `dispositifArt83`.
   */
  protected readonly displayPmv = computed(() => !!this.displayPMV() && !this.dispositif()?.dispositifArt83);

  protected readonly fondsActifs = computed(() => {
    // The funds of several parts go into one array, so the order by share runs across parts and
    // not within each.
    const positions = this.listed()?.flatMap(part => part.positionsSalarieFondsDto) ?? [];
    return splitFonds(positions).fondsActifs.sort(sortPctSupport);
  });
  /**
   * Funds of 1200 and 300 give 1500; with no funds, or before they load, the sum starts and stays
   * at 0.
   */
  protected readonly total = computed(() => this.fondsActifs().reduce((sum, { mtBrut }) => sum + mtBrut, 0));
}

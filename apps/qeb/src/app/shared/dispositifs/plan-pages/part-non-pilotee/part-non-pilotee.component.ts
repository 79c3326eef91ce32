import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { DISPOSITIFS_PROVIDER } from '../../../../core/dispositifs/dispositifs.provider';
import { sortPctSupport } from '../../../../core/utils/fonds/sort-fonds';
import { splitFonds } from '../../../../core/utils/fonds/split-fonds';
import { planTheme } from '../../../../core/utils/plan-theme';
import { NothingComponent } from '../../../ui/nothing/nothing.component';
import { SharedModule } from '../../../shared.module';
import { SupportListComponent } from '../../../fonds/support-list/support-list.component';
import { SupportSharesComponent } from '../../../fonds/support-list/support-shares.component';
import { backLinkOf } from '../back-link';
import { PlanPageHeadComponent } from '../plan-page-head.component';
import { PLAN_PAGES } from '../plan-pages';

/** What the saver manages himself in a plan, or one sub-plan alone, which the address names. */
@Component({
  selector: 'app-part-non-pilotee',
  imports: [
    NothingComponent,
    PlanPageHeadComponent,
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
  protected readonly pages = inject(PLAN_PAGES);
  private readonly route = inject(ActivatedRoute).snapshot;

  /** One sub-plan: in the path, or as `?type=`. */
  readonly idDispositif = input<string>();
  readonly type = input<string>();
  private readonly named = computed(() => this.idDispositif() ?? this.type());

  protected readonly codeDispositifMetier = this.route.parent?.params['id'] as string;
  protected readonly backLink = backLinkOf(this.pages.root, this.codeDispositifMetier);

  private readonly displayPMV = toSignal(this.dispositifs.getPMV());
  private readonly parts = toSignal(
    this.dispositifs.getPositionsSalarieDispositifDto(this.codeDispositifMetier),
  );
  /** Absent while the plan loads. */
  protected readonly listed = computed(() =>
    this.parts()?.filter(part =>
      this.named() ? part.idDispositif === this.named() : part.modeGestionDispositif === 'LIBRE',
    ),
  );

  /** The one that names the page. A contract that shows no gains comes first: it decides for the others. */
  protected readonly dispositif = computed(() => {
    const listed = this.listed();
    return listed?.find(part => this.pages.hidesGains(part)) ?? listed?.[0];
  });
  protected readonly nom = computed(() => this.pages.headOf(this.dispositif()!).title);
  protected readonly theme = computed(() => planTheme(this.dispositif()?.codeRegroupement)?.theme);
  protected readonly displayPmv = computed(
    () => !!this.displayPMV() && !this.pages.hidesGains(this.dispositif()!),
  );

  protected readonly fondsActifs = computed(() => {
    const positions = this.listed()?.flatMap(part => part.positionsSalarieFondsDto) ?? [];
    return splitFonds(positions).fondsActifs.sort(sortPctSupport);
  });
  protected readonly total = computed(() => this.fondsActifs().reduce((sum, { mtBrut }) => sum + mtBrut, 0));
}

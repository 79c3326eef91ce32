import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { rxResource, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, RouterLink } from '@angular/router';
import type { PositionDispositif } from '@zuv/models';
import { frenchDay } from '@zuv/utils';
import { filter, shareReplay } from 'rxjs';
import { APP_PROVIDER } from '../../../../core/app/app.provider';
import type { GraphePiloteParams } from '../../../../core/dispositifs/dispositifs.model';
import { DISPOSITIFS_PROVIDER } from '../../../../core/dispositifs/dispositifs.provider';
import { sortMtBrutThenRisque } from '../../../../core/utils/fonds/sort-fonds';
import { splitFonds } from '../../../../core/utils/fonds/split-fonds';
import { planTheme } from '../../../../core/utils/plan-theme';
import { dialogOpener } from '../../../dialog/dialog-opener';
import { ProfilTextPipe } from '../../profil-text.pipe';
import { GraphePiloteComponent } from '../../grille-pilote/graphe-pilote.component';
import { LoadedDirective } from '../../../ui/loaded/loaded.directive';
import { NothingComponent } from '../../../ui/nothing/nothing.component';
import { SharedModule } from '../../../shared.module';
import { SupportListComponent } from '../../../fonds/support-list/support-list.component';
import { backLinkOf } from '../back-link';
import { PlanPageHeadComponent } from '../plan-page-head.component';
import { PLAN_PAGES } from '../plan-pages';

/** A managed part of a plan: how it moves from risk to safety, and the funds it holds today. */
@Component({
  selector: 'app-parts-pilotees',
  imports: [
    GraphePiloteComponent,
    LoadedDirective,
    NothingComponent,
    PlanPageHeadComponent,
    ProfilTextPipe,
    RouterLink,
    SharedModule,
    SupportListComponent,
  ],
  templateUrl: './parts-pilotees.component.html',
  styleUrl: './parts-pilotees.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PartsPiloteesComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly dispositifs = inject(DISPOSITIFS_PROVIDER);
  protected readonly pages = inject(PLAN_PAGES);
  private readonly dialog = dialogOpener();
  private readonly route = inject(ActivatedRoute).snapshot;

  protected readonly codeDispositifMetier = this.route.parent?.params['id'] as string;
  private readonly idDispositif = this.route.params['idDispositif'] as string;
  protected readonly backLink = backLinkOf(this.pages.root, this.codeDispositifMetier);

  /** Absent while the plan loads. */
  protected readonly parts = toSignal(
    this.dispositifs.getPositionsSalarieDispositifDto(this.codeDispositifMetier),
  );
  protected readonly dispositif = computed(() =>
    this.parts()?.find(
      part => part.idDispositif === this.idDispositif && part.modeGestionDispositif === 'PILOTE',
    ),
  );
  private readonly dispositif$ = toObservable(this.dispositif).pipe(
    filter(dispositif => !!dispositif),
    shareReplay(1),
  );
  protected readonly head = computed(() => this.pages.headOf(this.dispositif()!));
  protected readonly theme = computed(() => planTheme(this.dispositif()?.codeRegroupement)?.theme);
  private readonly displayPMV = toSignal(this.dispositifs.getPMV());
  protected readonly displayPmv = computed(
    () => !!this.displayPMV() && !this.pages.hidesGains(this.dispositif()!),
  );
  protected readonly fondsActifs = computed(() =>
    splitFonds(this.dispositif()?.positionsSalarieFondsDto ?? []).fondsActifs.sort(sortMtBrutThenRisque),
  );

  private readonly saved = computed(() => this.dispositif() && savedPath(this.dispositif()!), {
    equal: isSame,
  });
  /** Asked for anew only when the choice is another: a later list of plans doesn't draw the chart again. */
  private readonly asked = linkedSignal(this.saved, { equal: isSame });
  /** The saved glide path; the form's previews are separate requests. */
  protected readonly initialGraphe = rxResource({
    params: () => this.asked(),
    stream: ({ params }) => this.pages.graphePilote(params, this.dispositif()!),
  });
  protected readonly canChange = computed(() => this.pages.canChangeProfil(this.dispositif()!));

  protected displayGrapheModal(): void {
    const part = this.dispositif()!;
    this.app.setTc_vars({
      name: 'modifier_profil_pilotage',
      chapter1: '',
      level2: 1,
      customVars: { site: { 1: `[${part.codeRegroupement}]` } },
    });
    this.dialog.open(
      ...this.pages.profilDialog(part, this.dispositif$, profil =>
        this.asked.set({ ...savedPath(part), ...profil }),
      ),
    );
  }
}

const isSame = (one?: GraphePiloteParams, other?: GraphePiloteParams) =>
  JSON.stringify(one) === JSON.stringify(other);

/** Retirement contracts keep their paths by compartment, for both the first load and the one after a change. */
function savedPath(dispositif: PositionDispositif): GraphePiloteParams {
  const { idContratPER, numeroAffilieRetraite, idDispositif, typeDispositif } = dispositif;
  const { profilDeRisque, dateHorizonPlacement: horizon } = dispositif.profilePilotageDto ?? {};
  return {
    id: idContratPER,
    numAffilie: numeroAffilieRetraite,
    idDispositif,
    profilDeRisque: profilDeRisque ?? null,
    dateHorizon: horizon ? frenchDay(horizon).split('-').reverse().join('/') : null,
    isPER: ['ART 83', 'PER'].includes(typeDispositif),
  };
}

/*
 * Shows one part of a plan: its name, its funds and the chart of its glide path, with a dialog to
 * change the profile. The plan's positions load into a signal, and the part is found there by the
 * identifier in the route. The first time the part appears, its saved path is put in `asked`, and
 * each new value of `asked` requests a chart. The dialog gets the part as a stream and reports a
 * change through an event, which writes `asked` again and so redraws the chart.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { rxResource, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, RouterLink } from '@angular/router';
import type { PositionDispositif } from '@zuv/models';
import { filter, shareReplay } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import type { GraphePiloteParams } from '../../core/dispositifs/dispositifs.model';
import { DISPOSITIFS_PROVIDER } from '../../core/dispositifs/dispositifs.provider';
import { sortMtBrutThenRisque } from '../../core/utils/fonds/sort-fonds';
import { splitFonds } from '../../core/utils/fonds/split-fonds';
import { planTheme } from '../../core/utils/plan-theme';
import { ExtendedDialogModalConfig } from '../../shared/dialog/dialog-modal.config';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { TranslatePipe } from '../../shared/glossim/translate.pipe';
import { GraphePiloteComponent } from '../../shared/dispositifs/grille-pilote/graphe-pilote.component';
import type { ProfilPiloteChange } from '../../shared/dispositifs/grille-pilote/grille-pilote.component';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { NothingComponent } from '../../shared/ui/nothing/nothing.component';
import { NoSpaceAndSpecCharPipe } from '../../shared/pipes/values.pipe';
import { SharedModule } from '../../shared/shared.module';
import { SupportListComponent } from '../../shared/fonds/support-list/support-list.component';
import { backLinkOf } from '../back-link';
import { nomReference } from '../nom-reference';
import { PlanHeadComponent } from '../plan-head/plan-head.component';

/** A managed part of a plan: how it moves from risk to safety, and the funds it holds today. */
@Component({
  selector: 'app-parts-pilotees',
  imports: [
    GraphePiloteComponent,
    LoadedDirective,
    NoSpaceAndSpecCharPipe,
    NothingComponent,
    PlanHeadComponent,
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
  private readonly translate = inject(TranslatePipe);
  private readonly dialog = dialogOpener();
  private readonly route = inject(ActivatedRoute).snapshot;

  /**
   * The plan's code belongs to the parent route, the part's identifier to this one. Both are read
   * once, when the component is created.
   */
  protected readonly codeDispositifMetier = this.route.parent?.params['id'] as string;
  private readonly idDispositif = this.route.params['idDispositif'] as string;
  protected readonly backLink = backLinkOf(this.codeDispositifMetier);

  /** Absent while the plan loads. */
  protected readonly parts = toSignal(
    this.dispositifs.getPositionsSalarieDispositifDto(this.codeDispositifMetier),
  );
  /**
   * Undefined in two cases: the plan is still loading, or none of its parts has this identifier.
   * `parts` tells them apart, as it is undefined only in the first.
   */
  protected readonly dispositif = computed(() =>
    this.parts()?.find(({ idDispositif }) => idDispositif === this.idDispositif),
  );
  /**
   * The dialog subscribes when it opens, perhaps long after the part has come: the replay hands it
   * the latest one at once, and the filter spares it the undefined of the loading time.
   */
  private readonly dispositif$ = toObservable(this.dispositif).pipe(
    filter(dispositif => !!dispositif),
    shareReplay(1),
  );
  /**
   * Needs a part: read it only once `dispositif` is defined.
   */
  protected readonly nom = computed(() => nomReference(this.dispositif()!, this.translate));
  protected readonly theme = computed(() => planTheme(this.dispositif()?.codeRegroupement)?.theme);
  private readonly displayPMV = toSignal(this.dispositifs.getPMV());
  /**
   * Stays false until the setting has arrived.
   */
  protected readonly displayPmv = computed(() => !!this.displayPMV() && !this.dispositif()?.dispositifArt83);
  protected readonly fondsActifs = computed(() =>
    splitFonds(this.dispositif()?.positionsSalarieFondsDto ?? []).fondsActifs.sort(sortMtBrutThenRisque),
  );

  /** Asked for once a visit and after each saved change: a later list of plans doesn't draw the chart anew. */
  private readonly asked = linkedSignal<PositionDispositif | undefined, GraphePiloteParams | undefined>({
    source: this.dispositif,
    // A value once set wins over the source. While the part is undefined the result is too; its
    // first arrival computes the saved path; when the list comes again, the same object is
    // returned, so the signal doesn't change and no request goes out. A value written by
    // `updateProfil` is kept in the same way.
    computation: (dispositif, previous) => previous?.value ?? (dispositif && savedPath(dispositif)),
  });
  /** The saved glide path; the form's previews are separate requests. */
  protected readonly initialGraphe = rxResource({
    // Undefined params leave the resource idle, so nothing is requested before the part is there.
    // That is also why the `!` below holds: `asked` gets its first value from a part that has been
    // found.
    params: () => this.asked(),
    stream: ({ params }) => this.dispositifs.getGraphePilote(params, this.dispositif()!),
  });
  protected readonly isPER = computed(() => this.asked()?.isPER);
  /**
   * A missing list of grids counts like an empty one: there is nothing to choose from, so no
   * change is offered.
   */
  protected readonly canChange = computed(
    () => !this.dispositif()?.dispositifArt83 && !!this.dispositif()?.grillesPilotageDto?.length,
  );

  protected displayGrapheModal(): void {
    // Call it only when the part is loaded, since its code goes into the tags.
    const { codeRegroupement } = this.dispositif()!;
    // The tag variables are set before the dialog opens. The code goes between brackets: "ABC" is
    // sent as "[ABC]".
    this.app.setTc_vars({
      name: 'modifier_profil_pilotage',
      chapter1: '',
      level2: 1,
      customVars: { site: { 1: `[${codeRegroupement}]` } },
    });
    // The dialog's code is imported only on opening. Its payload holds the stream and not the
    // present part, so a part that is loaded again reaches an open dialog too.
    this.dialog.open(
      () =>
        import('../../shared/dispositifs/dispositifs-dialog/dispositifs-dialog.component').then(
          m => m.DispositifsDialogComponent,
        ),
      new ExtendedDialogModalConfig({
        dialog: 'grille-pilote',
        title: 'versement#ui.page.versement.supports.dispos.risk_profil_update',
        payload: { dispositifs$: this.dispositif$ },
        events: { updateProfil: (change: ProfilPiloteChange) => this.updateProfil(change) },
      }),
    );
  }

  protected updateProfil({ profil, horizon, disp }: ProfilPiloteChange): void {
    // The two chosen values replace the saved ones, and the identifiers stay those of the part the
    // dialog sends back. The object is new each time, so the chart is asked for again even when
    // the choice equals the former one.
    this.asked.set({ ...savedPath(disp), profilDeRisque: profil, dateHorizon: horizon });
  }
}

/** Retirement contracts keep their paths by compartment, for both the first load and the one after a change. */
function savedPath(dispositif: PositionDispositif): GraphePiloteParams {
  // The date loses its time and is turned round: "2035-06-30T00:00:00" is cut to "2035-06-30",
  // split, reversed and joined as "30/06/2035".
  const { idContratPER, numeroAffilieRetraite, idDispositif, typeDispositif } = dispositif;
  // A part without a saved profile gives null for both the risk profile and the date, through the
  // empty object here and the `??` below.
  const { profilDeRisque, dateHorizonPlacement } = dispositif.profilePilotageDto ?? {};
  return {
    id: idContratPER,
    numAffilie: numeroAffilieRetraite,
    idDispositif,
    profilDeRisque: profilDeRisque ?? null,
    dateHorizon: dateHorizonPlacement?.slice(0, 10).split('-').reverse().join('/') ?? null,
    isPER: ['ART 83', 'PER'].includes(typeDispositif),
  };
}

import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  type OnInit,
  output,
  signal,
} from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule } from '@angular/forms';
import type { PositionDispositif } from '@zuv/models';
import { frenchDay } from '@zuv/utils';
import { last, map } from 'rxjs';
import type { GraphePiloteParams } from '../../../core/dispositifs/dispositifs.model';
import { DISPOSITIFS_PROVIDER } from '../../../core/dispositifs/dispositifs.provider';
import { GrillePiloteProvider } from '../../../core/dispositifs/grille-pilote/grille-pilote.provider';
import { transformCodeProfilDeRisque } from '../../../core/utils/fonds/profil-de-risque';
import { dialogOpener } from '../../dialog/dialog-opener';
import { CloneurPermDirective } from '../../directives/cloneur-perm.directive';
import { FailureNoteComponent } from '../../forms/failure-note.component';
import { submission } from '../../forms/submission';
import { LoadedDirective } from '../../ui/loaded/loaded.directive';
import { SharedModule } from '../../shared.module';
import { ProfilTextPipe } from '../profil-text.pipe';
import { GraphePiloteComponent } from './graphe-pilote.component';

/** A saved change. */
export interface ProfilPiloteChange {
  profil: string;
  /** First day of the month, "dd/MM/yyyy"; null where the profile alone decides. */
  horizon: string | null;
  disp: PositionDispositif;
}

/** The furthest horizon: a saver who begins his working life. */
const YEARS_AHEAD = 50;

/** Changes risk profile and horizon of a managed part, and shows beforehand what that would make of it. */
@Component({
  selector: 'app-grille-pilote',
  imports: [
    CloneurPermDirective,
    FailureNoteComponent,
    GraphePiloteComponent,
    LoadedDirective,
    ProfilTextPipe,
    ReactiveFormsModule,
    SharedModule,
  ],
  templateUrl: './grille-pilote.component.html',
  styleUrl: './grille-pilote.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GrillePiloteComponent implements OnInit {
  private readonly provider = inject(GrillePiloteProvider);
  private readonly dispositifs = inject(DISPOSITIFS_PROVIDER);
  private readonly dialog = dialogOpener();

  readonly dispositif = input.required<PositionDispositif>();
  /** The profile in force. */
  readonly profilRisk = input<string | null>();
  /** The horizon in force; without it that of the sub-plan. */
  readonly horizonPlacement = input<string | null>();

  readonly updateProfil = output<ProfilPiloteChange>();

  protected readonly pilotedForm = inject(NonNullableFormBuilder).group({
    risqueProfil: '',
    /** "01" to "12". */
    monthStart: '',
    yearStart: '',
  });
  private readonly choice = toSignal(
    this.pilotedForm.valueChanges.pipe(map(() => this.pilotedForm.getRawValue())),
    { initialValue: this.pilotedForm.getRawValue() },
  );

  protected readonly grillePilotageAutorisees = computed(() =>
    transformCodeProfilDeRisque(this.dispositif().grillesPilotageDto),
  );
  protected readonly listMonths = this.provider
    .getListMonth()
    .map((name, month) => ({ name, value: String(month + 1).padStart(2, '0') }));
  protected readonly listYear = signal<number[]>([]);

  private readonly isGestionProfilee = computed(() => this.dispositif().typePilotage === 'Gestion profilée');
  /** "MM/yyyy"; null while month or year is missing. */
  private readonly horizon = computed(() => {
    const { monthStart, yearStart } = this.choice();
    return monthStart && yearStart ? `${monthStart}/${yearStart}` : null;
  });
  /** The first day of the month counts: the current month is over from its second day on. */
  protected readonly showWarning = computed(() => {
    const { monthStart, yearStart } = this.choice();
    return !!this.horizon() && `${yearStart}-${monthStart}-01` < frenchDay();
  });
  protected readonly complete = computed(() => {
    const { risqueProfil, monthStart, yearStart } = this.choice();
    const withoutHorizon = this.isGestionProfilee() && !monthStart && !yearStart;
    return !!risqueProfil && (withoutHorizon || (!!this.horizon() && !this.showWarning()));
  });

  /** What is previewed; an incomplete choice leaves the last preview. */
  private readonly previewed = linkedSignal<GraphePiloteParams | undefined, GraphePiloteParams | undefined>({
    source: () => {
      const profilDeRisque = this.choice().risqueProfil;
      const horizon = this.horizon();
      if (!profilDeRisque || (!this.isGestionProfilee() && (!horizon || this.showWarning())))
        return undefined;
      const dateHorizon = horizon && `01/${horizon}`;
      const { idDispositif } = this.dispositif();
      return { id: null, numAffilie: null, idDispositif, profilDeRisque, dateHorizon, isPER: false };
    },
    computation: (next, previous) => next ?? previous?.value,
  });
  protected readonly preview = rxResource({
    params: () => this.previewed(),
    stream: ({ params }) => this.dispositifs.getGraphePilote(params, this.dispositif()),
  });

  protected readonly theme = computed(() =>
    ['PER', 'ART 83', 'PERCO'].includes(this.dispositif().typeDispositif) ? 'pink' : 'blue',
  );
  protected readonly sending = submission();

  ngOnInit(): void {
    // it stays after the dialog, until the home page takes it away
    document.body.dataset['theme'] = this.theme();
    const day = this.horizonPlacement() || this.dispositif().profilePilotageDto?.dateHorizonPlacement;
    const [yearStart = '', monthStart = ''] = day ? frenchDay(day).split('-') : [];
    const thisYear = Number(frenchDay().slice(0, 4));
    const first = Math.min(Number(yearStart) || thisYear, thisYear);
    this.listYear.set(Array.from({ length: thisYear + YEARS_AHEAD - first + 1 }, (_, year) => first + year));
    this.pilotedForm.setValue({ risqueProfil: this.profilRisk() ?? '', monthStart, yearStart });
  }

  protected onSubmit(): void {
    if (!this.complete()) return;
    const profil = this.choice().risqueProfil;
    const horizon = this.horizon();
    const disp = this.dispositif();
    this.sending.send(
      () =>
        this.provider
          .putOptionsPilotage(disp.idDispositif, horizon ? { profil, horizon } : { profil })
          .pipe(last(null, undefined)),
      () => {
        this.updateProfil.emit({ profil, horizon: horizon && `01/${horizon}`, disp });
        this.dialog.closeAll();
      },
    );
  }
}

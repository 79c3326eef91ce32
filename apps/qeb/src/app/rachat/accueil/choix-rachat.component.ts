import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  Injector,
  output,
  untracked,
} from '@angular/core';
import { rxResource, takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { frenchDay, transformDateToIso } from '@zuv/utils';
import { DateTime } from 'luxon';
import { map } from 'rxjs';
import { isEligibleNotaire } from '../../core/juridique/juridique.utils';
import type { ChoixRachat } from '../../core/rachat/rachat.model';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { CartesChoixComponent } from '../../shared/forms/carte-choix/cartes-choix.component';
import { DatePickerModule, provideDatePicker } from '../../shared/forms/date-picker';
import { FieldComponent } from '../../shared/forms/field.component';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { MOTIF_EXCEPTIONNEL, typesEpargneOf } from '../calculs/situation';
import { RACHAT_PROVIDER } from '../rachat.provider';

const correspondanceRachatSvg: Readonly<Record<string, string>> = {
  ACHAT_RESIDENCE_PRINCIPALE: 'house_blue.svg',
  AUTRES: 'suspension_points_blue.svg',
  MARIAGE_OU_PACS: 'wedding_grey.svg',
  SORTIE_ENTREPRISE: 'figure_vanishing_blue.svg',
  TROISIEME_ENFANT: 'family_grey.svg',
  POUVOIR_ACHAT: 'primes_percues.svg',
};

/** The case of an early release: company, kind of savings, contract, motive, case and date, each emptying the next. */
@Component({
  selector: 'app-choix-rachat',
  imports: [
    AmountTextPipe,
    CartesChoixComponent,
    DatePickerModule,
    FieldComponent,
    LoadedDirective,
    ReactiveFormsModule,
    SharedModule,
    SubmitButtonComponent,
  ],
  templateUrl: './choix-rachat.component.html',
  styles: `
    :host {
      display: block;
      outline: 0;
    }
    .pair:empty {
      display: none;
    }

    input + .i {
      margin-inline-end: var(--qeb-3);
    }
    @media (min-width: 600px) {
      app-submit-button {
        justify-self: start;
      }
    }
  `,
  providers: [provideDatePicker()],
  host: { role: 'group', 'aria-labelledby': 'ask-deblocage', tabindex: '-1' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChoixRachatComponent {
  protected readonly rachat = inject(RACHAT_PROVIDER);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);

  readonly chosen = output<ChoixRachat>();

  protected readonly currentDate = DateTime.fromISO(frenchDay());
  protected readonly choixRachatForm = inject(NonNullableFormBuilder).group({
    choixEntreprise: '',
    typeRachat: ['' as ChoixRachat['typeRachat'], Validators.required],
    contratPer: '',
    choixMotif: ['', Validators.required],
    choixSSmotif: ['', Validators.required],
    dateMotif: new FormControl<DateTime | null>(null, Validators.required),
  });
  protected readonly choix = toSignal(
    this.choixRachatForm.valueChanges.pipe(map(() => this.choixRachatForm.getRawValue())),
    { initialValue: this.choixRachatForm.getRawValue() },
  );
  private readonly typeRachat = computed(() => this.choix().typeRachat);

  protected readonly typeEpargnePossible = computed(() =>
    typesEpargneOf(this.rachat.allDispositifs(), this.choix().choixEntreprise),
  );

  protected readonly allContrats = rxResource({
    params: () => this.typeRachat() === 'RC' || undefined,
    stream: () => this.rachat.getContratsPer(),
  });
  protected readonly contrats = computed(() => {
    const { choixEntreprise } = this.choix();
    const all = this.allContrats.hasValue() ? this.allContrats.value() : [];
    return all.filter(({ idEntreprise }) => !choixEntreprise || idEntreprise === choixEntreprise);
  });

  /** Whose cases are shown: employee savings', or one contract's. */
  private readonly source = computed(() =>
    this.typeRachat() === 'ES'
      ? 'ES'
      : this.contrats().find(({ idContrat }) => idContrat === this.choix().contratPer),
  );
  protected readonly casDeblocages = rxResource({
    params: this.source,
    stream: ({ params }) =>
      (params === 'ES' ? this.rachat.getCasDeblocagesES() : this.rachat.getCasDeblocagesRC(params)).pipe(
        map(groups =>
          Object.entries(groups).map(([code, cases]) => ({
            code,
            cases,
            icon: params === 'ES' ? correspondanceRachatSvg[code] : undefined,
          })),
        ),
      ),
  });

  protected readonly sousMotifs = computed(() => this.casesOf(this.choix().choixMotif));
  private readonly sousMotif = computed(() =>
    this.sousMotifs().find(({ idSousMotif }) => idSousMotif === this.choix().choixSSmotif),
  );
  protected readonly minDate = computed(() => {
    const since = this.sousMotif()?.dateMinimaleMotif;
    return since ? DateTime.fromISO(frenchDay(since)).plus({ days: 1 }) : null;
  });
  protected readonly isRachatException = computed(() => this.choix().choixMotif === MOTIF_EXCEPTIONNEL);
  /** Without it, every amount would exceed what the exceptional release has left. */
  protected readonly lacksPlafond = computed(
    () => this.isRachatException() && this.source() === 'ES' && !this.rachat.infosRachatExceptionnel(),
  );
  protected readonly plafond = rxResource({
    params: () => this.lacksPlafond() || undefined,
    stream: () => this.rachat.initInformationsForRachatExceptionnel(),
  });
  protected readonly isResidencePrincipale = computed(() =>
    isEligibleNotaire(this.sousMotif()?.codeSousMotif),
  );

  constructor() {
    const { choixEntreprise, typeRachat, contratPer, choixMotif, choixSSmotif, dateMotif } =
      this.choixRachatForm.controls;
    const after = <T>(control: FormControl<T>, then: (value: T) => void) =>
      control.valueChanges.pipe(takeUntilDestroyed()).subscribe(then);

    after(choixEntreprise, idEntreprise => {
      const [only = '', other] = typesEpargneOf(this.rachat.allDispositifs(), idEntreprise);
      typeRachat.reset(other ? '' : only);
    });
    after(typeRachat, () => contratPer.reset());
    after(contratPer, () => choixMotif.reset());
    after(choixMotif, code => {
      const [only, other] = this.casesOf(code);
      choixSSmotif.reset(other ? '' : (only?.idSousMotif ?? ''));
      dateMotif.reset(code === MOTIF_EXCEPTIONNEL ? this.currentDate : null);
    });
    effect(() => {
      const [only, other] = this.contrats();
      if (only && !other && !this.choix().contratPer) untracked(() => contratPer.setValue(only.idContrat));
    });
    this.begin();
  }

  /** Empties the form, and leads to it. */
  begin(): void {
    const [only, other] = this.rachat.getEntreprisesAvecAvoirs();
    this.choixRachatForm.controls.choixEntreprise.reset(other ? '' : (only?.idEntreprise ?? ''));
    afterNextRender(() => this.host.focus(), { injector: this.injector });
  }

  protected setMotif(code: string): void {
    if (code === this.choix().choixMotif) return;
    this.choixRachatForm.controls.choixMotif.setValue(code);
    this.scrollDown();
  }

  protected scrollDown(): void {
    afterNextRender(
      () => this.host.querySelector('app-submit-button')?.scrollIntoView({ block: 'nearest' }),
      {
        injector: this.injector,
      },
    );
  }

  protected submit(): void {
    this.choixRachatForm.markAllAsTouched();
    const { dateMotif, ...choix } = this.choixRachatForm.getRawValue();
    if (this.choixRachatForm.valid && !this.lacksPlafond())
      this.chosen.emit({ ...choix, dateMotif: transformDateToIso(dateMotif) ?? '' });
  }

  private casesOf(motif: string) {
    const motifs = this.casDeblocages.hasValue() ? this.casDeblocages.value() : [];
    return motifs.find(({ code }) => code === motif)?.cases ?? [];
  }
}

/*
 * Presents a bonus with its figures, and opens its entry when the saver goes on. The reference in
 * the address loads the option form, and the operation taken from it feeds the rows, the summary
 * and the choice of the next step. Once the form is closed there is no operation, so those figures
 * disappear together. The alerts run beside this, on streams of their own.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { Categorie } from '@zuv/models';
import { hasCompanyWord } from '../../core/operation/option-forms/form-state';
import { AlertesSliderComponent } from '../../shared/alertes/alertes-slider/alertes-slider.component';
import { TraficInfoComponent } from '../../shared/alertes/trafic-info/trafic-info.component';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { submission } from '../../shared/forms/submission';
import { knownText } from '../../shared/glossim/known-text';
import { HelpWidgetComponent } from '../../shared/help/help-widget/help-widget.component';
import { Journey } from '../../shared/journey/journey';
import { type RecapLine, RecapLinesComponent } from '../../shared/journey/recap-lines.component';
import { StepComponent, type StepSummary } from '../../shared/journey/step.component';
import { MessageSaisiePrimeComponent } from '../../shared/operation/message-saisie-prime/message-saisie-prime.component';
import { AvisOptionComponent } from '../../shared/operation/option-form/avis-option.component';
import { ClosedFormComponent } from '../../shared/operation/option-form/closed-form.component';
import { explainOptionForm } from '../../shared/operation/option-form/refusal';
import { FormatPipe } from '../../shared/pipes/format.pipe';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { PRIME_PROVIDER } from '../prime.provider';

/**
 * The kind of case is appended to this key. When the text for it isn't known, the row takes the
 * one for "INT".
 */
const NATURE = 'vuxo-core:prime#prime.details.nature_prime.';

/** The bonus and its figures, before the saver chooses. */
@Component({
  selector: 'app-prime-details',
  imports: [
    AlertesSliderComponent,
    AvisOptionComponent,
    ClosedFormComponent,
    FailureNoteComponent,
    HelpWidgetComponent,
    LoadedDirective,
    MessageSaisiePrimeComponent,
    RecapLinesComponent,
    SharedModule,
    StepComponent,
    TraficInfoComponent,
  ],
  templateUrl: './prime-details.component.html',
  styles: '.spaced { gap: var(--qeb-4); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrimeDetailsComponent {
  private readonly prime = inject(PRIME_PROVIDER);
  private readonly journey = inject(Journey);
  private readonly format = inject(FormatPipe);
  private readonly ifKnown = knownText();

  /**
   * A required input can't be read while the component is being built. The resource and onSubmit()
   * read it later, when it is set.
   */
  readonly ref = input.required<string>();

  /**
   * A new reference makes the resource load again. The reference reaches the stream as params.
   */
  protected readonly form = rxResource({
    params: this.ref,
    stream: ({ params }) => this.prime.getBulletinOptions(params),
  });
  /** While it can be answered. */
  protected readonly operation = computed(() => {
    const form = this.form.hasValue() ? this.form.value() : undefined;
    // A closed form makes the left side false, and the last part turns that into undefined, so
    // readers have a single value for "nothing to answer".
    return (!form?.closed && form?.operation) || undefined;
  });
  protected readonly dispositifs = computed(() =>
    this.prime.getDispositifsBO().flatMap(plan => plan.listDispos),
  );
  /**
   * Starts as an empty list so that it can be read before the first alerts arrive. The signal
   * below has no such start and is undefined until then.
   */
  protected readonly alertes = toSignal(this.prime.getAlertesPrime(), { initialValue: [] });
  protected readonly alerteRedPrimes = toSignal(this.prime.getAlertes(Categorie.PRIME_POPIN));
  protected readonly swiperOptions = {
    slidesPerView: 'auto',
    spaceBetween: 12,
    centeredSlides: true,
  } as const;

  protected readonly starting = submission();
  /**
   * A failure that explainOptionForm can put into words gets its own text, and any other gets the
   * general one.
   */
  protected readonly failure = computed(() => {
    const failure = this.starting.failure();
    return failure ? (explainOptionForm(failure) ?? 'ui.page.error.generic_error') : '';
  });

  protected readonly rows = computed(() => {
    const { casDeGestion, operationCollective: collective } = this.operation() ?? {};
    // Both dates go through the same format. They are undefined-safe up to this point, since a
    // missing operation or collective leaves undefined days.
    const [debut, fin] = [collective?.dateDebutExercice, collective?.dateFinExercice].map(day =>
      this.format.transform(day, 'date'),
    );
    // The period needs both dates: if one is missing, its value is falsy and the row goes away in
    // the filter below.
    const rows: RecapLine[] = [
      {
        label: 'prime#details.exercice',
        value: debut && fin && { key: 'prime#details.du_au', interpolation: { debut, fin } },
      },
      {
        label: this.ifKnown(`${NATURE}${casDeGestion}`) ?? `${NATURE}INT`,
        amount: collective?.enveloppeGlobale,
      },
      { label: 'prime#details.montant_moyen', amount: collective?.montantMoyen },
    ];
    // Drops rows with neither text nor amount. An amount of 0 counts as missing too, so an average
    // of 0 shows no row instead of a zero.
    return rows.filter(({ value, amount }) => value || amount);
  });
  /**
   * The levies are stored as a positive number and shown as a deduction, so 48.5 becomes -48.5.
   * The check before the minus sign leaves an undefined amount as it is, where negating it would
   * give NaN. Without an operation there is no summary.
   */
  protected readonly summary = computed<StepSummary | undefined>(() => {
    const operation = this.operation();
    return (
      operation && {
        title: 'prime#details.votre_prime',
        lines: [
          { label: 'prime#details.brut', amount: operation.montantBrut },
          {
            label: 'prime#details.prelevements',
            amount: operation.prelevementSociaux && -operation.prelevementSociaux,
          },
        ],
        total: { label: 'prime#details.net', amount: operation.montantNetLegal },
      }
    );
  });

  constructor() {
    // The fields have already subscribed to the alert streams by now, because their initialisers
    // run before the constructor's body.
    this.prime.loadAlertes();
  }

  protected onSubmit(): void {
    // The journey moves on in the second callback, not beside the request, so the entry is opened
    // first. A bonus with a word from the company goes through 'mot', the others straight to
    // 'repartition'.
    this.starting.send(
      () => this.prime.putDebutSaisie(this.ref()),
      () => this.journey.go(hasCompanyWord(this.operation()) ? 'mot' : 'repartition'),
    );
  }
}

/*
 * Loads one campaign and either shows what it offers or sends the saver to the company's letter
 * first. The id and the query flag are the params of one resource, so a change in either loads
 * again. Its value feeds `operation`, from which the other computed values follow; `isOpen` also
 * needs the plans, which `getTransfertOp` has put in the store by the time it emits.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { NEVER, of, switchMap } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { Journey } from '../../shared/journey/journey';
import { type RecapLine, RecapLinesComponent } from '../../shared/journey/recap-lines.component';
import { StepComponent } from '../../shared/journey/step.component';
import { AvisOptionComponent } from '../../shared/operation/option-form/avis-option.component';
import { ClosedFormComponent } from '../../shared/operation/option-form/closed-form.component';
import { FormatPipe } from '../../shared/pipes/format.pipe';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { hasLetter } from '../jours';
import { TRANSFERT_CET_PROVIDER } from '../transfert-cet.provider';

/** The campaign and the days that it offers. The company's letter comes before it. */
@Component({
  selector: 'app-accueil-transfert',
  imports: [
    AmountTextPipe,
    AvisOptionComponent,
    ClosedFormComponent,
    LoadedDirective,
    RecapLinesComponent,
    RouterLink,
    SharedModule,
    StepComponent,
  ],
  templateUrl: './accueil-transfert.component.html',
  styles: '.spaced { gap: var(--qeb-4); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccueilTransfertComponent {
  protected readonly cet = inject(TRANSFERT_CET_PROVIDER);
  protected readonly journey = inject(Journey);
  private readonly app = inject(APP_PROVIDER);
  private readonly format = inject(FormatPipe);
  private readonly amountText = inject(AmountTextPipe);

  readonly idOpeInd = input.required<string>();
  /** From the query: "true" when the saver comes back from the letter. */
  readonly letterIsRead = input<string>();

  protected readonly form = rxResource({
    params: () => ({ id: this.idOpeInd(), isRead: this.letterIsRead() === 'true' }),
    stream: ({ params: { id, isRead } }) =>
      this.cet.getTransfertOp(id).pipe(
        switchMap(form => {
          // A closed form comes without an operation, so `hasLetter` is false for it and it goes
          // on to this page with its reason.
          if (isRead || !hasLetter(form.operation)) return of(form);
          // In place of this page: else Back from the letter would lead to the letter again.
          this.app.navigate(['/transfert-cet', id, 'lettre'], null, { replaceUrl: true });
          // Without an emission the resource keeps loading and `operation` stays undefined while
          // the router leaves.
          return NEVER;
        }),
      ),
  });
  /**
   * `hasValue()` is asked first because `value()` throws once the load has failed.
   */
  private readonly operation = computed(() =>
    this.form.hasValue() ? this.form.value().operation : undefined,
  );
  protected readonly hasLetter = computed(() => hasLetter(this.operation()));
  /**
   * Null, undefined and 0 days all count as nothing to transfer.
   */
  protected readonly isOpen = computed(
    () => !!this.operation()?.cetNbJoursTransferables && this.cet.plans().length > 0,
  );

  protected readonly rows = computed(() => {
    const {
      operationCollective: campaign,
      cetNbJoursTransferablesAbd,
      cetNbJoursCumules,
      cetMontantGlobalValorise,
    } = this.operation() ?? {};
    // Without a campaign both days are undefined. The period needs its two ends: if one text is
    // empty, `value` is falsy and the row goes.
    const [debut, fin] = [campaign?.dateDebutExercice, campaign?.dateFinExercice].map(day =>
      this.format.transform(day, 'date', 'shortDate'),
    );
    // A count of 0 gives null instead of a text for 0 days, so that the filter below drops its
    // row.
    const days = (count?: number | null) => (count ? this.amountText.transform(count, 'jours') : null);
    const rows: RecapLine[] = [
      { label: 'transfert-cet#accueil.valeur', amount: cetMontantGlobalValorise },
      { label: 'transfert-cet#jours_abondes', value: days(cetNbJoursTransferablesAbd) },
      { label: 'transfert-cet#accueil.jours_cumules', value: days(cetNbJoursCumules) },
      {
        label: 'transfert-cet#accueil.periode',
        value: debut && fin && { key: 'transfert-cet#accueil.du_au', interpolation: { debut, fin } },
      },
    ];
    // Keeps a row that has a text or an amount; an amount of 0 goes like an absent one.
    return rows.filter(({ value, amount }) => value || amount);
  });
}

/*
 * Lets the saver split the bonus between investing and being paid, and estimates the matching as
 * the amount moves. `primeForm` is the source: `current` takes the invested part from it, the
 * estimate follows `current`, and the summary joins the two. The matching on the whole bonus is
 * asked for first, and as long as it is zero or unknown no smaller amount is estimated. On
 * leaving, the minimum is checked before the split is stored.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import type { VersementAbonde } from '@zuv/models';
import { getArrondis, getArrondisInf, sumAmounts } from '@zuv/utils';
import { map, switchMap, timer } from 'rxjs';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { calculFormVal } from '../../shared/forms/two-uses/two-uses';
import { TwoUsesComponent } from '../../shared/forms/two-uses/two-uses.component';
import { Journey } from '../../shared/journey/journey';
import { MatchComponent } from '../../shared/journey/match.component';
import { RecapLinesComponent } from '../../shared/journey/recap-lines.component';
import { StepComponent, type StepSummary } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { PRIME_PROVIDER } from '../prime.provider';

/** A slider sends dozens of amounts a second: the estimate waits for the last. */
const PAUSE = 250;

/**
 * Gross and net are kept apart because the page needs both: the gross for `maxAdb`, the net for
 * the summary.
 */
const added = (versement: readonly VersementAbonde[]) => ({
  brut: sumAmounts(versement.map(one => one.mtAbondement)),
  net: sumAmounts(versement.map(one => one.mtAbondementNet)),
});

/** How much of the bonus is invested, and how much paid out. */
@Component({
  selector: 'app-repartition',
  imports: [
    AmountTextPipe,
    MatchComponent,
    RecapLinesComponent,
    SharedModule,
    StepComponent,
    TwoUsesComponent,
  ],
  templateUrl: './repartition.component.html',
  styles: `
    .notes {
      display: grid;
      gap: var(--qeb-3);
    }
    .notes:empty {
      display: none;
    }
    app-recap {
      margin-top: calc(-1 * var(--qeb-3));
      border-top: 1px solid var(--qeb-line);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RepartitionComponent {
  private readonly prime = inject(PRIME_PROVIDER);
  private readonly journey = inject(Journey);

  protected readonly bulletin = this.prime.bulletin()!;
  protected readonly collective = this.bulletin.operation.operationCollective;
  protected readonly montantMax = this.bulletin.operation.montantNetLegal;
  /**
   * Only an `RSP` bonus has a minimum rate. Otherwise, or when no rate is given, it is 0 and the
   * check lets the amount pass.
   */
  protected readonly tauxMinimum =
    (this.bulletin.operation.casDeGestion === 'RSP' && this.collective?.tauxInvestissementMinimumRSP) || 0;
  /** Rounded up to the cent. */
  protected readonly montantMinimuInvestiRSPArrondi = -getArrondisInf(
    getArrondis((-this.montantMax * this.tauxMinimum) / 100, 6),
    2,
  );

  protected readonly primeForm = signal(this.prime.primeForm());
  protected readonly alertMinInvestissement = signal(false);
  private readonly current = computed(() => this.primeForm()?.current ?? 0);
  protected readonly blocked = computed(() => !this.primeForm() && 'prime#repartition.saisissez');

  /** What the whole bonus would bring. */
  private readonly best = rxResource({
    // Without matching the resource stays idle, `maxAdb` stays 0, and `estimate` never starts
    // either.
    params: () => this.bulletin.abd || undefined,
    stream: () => this.prime.getVersement(this.montantMax).pipe(map(added)),
  });
  protected readonly maxAdb = computed(() => (this.best.hasValue() ? this.best.value().brut : 0));
  /** A new amount drops the request for the one before. */
  protected readonly estimate = rxResource({
    params: () => (this.maxAdb() && this.current()) || undefined,
    // As the timer comes first, an amount that is replaced within the pause is not sent at all.
    stream: ({ params }) =>
      timer(PAUSE).pipe(
        switchMap(() => this.prime.getVersement(params)),
        map(added),
      ),
  });
  /**
   * Nothing invested brings nothing, which needs no estimate. Undefined means that the figure is
   * not there, or was not asked for.
   */
  protected readonly entrepriseVersement = computed(() => {
    if (!this.current()) return { brut: 0, net: 0 };
    return this.estimate.hasValue() ? this.estimate.value() : undefined;
  });

  protected readonly summary = computed<StepSummary>(() => {
    const form = this.primeForm();
    // This is 0 before the first entry, so the line below takes `form && net`, which leaves the
    // amount undefined until there is a split.
    const net = this.entrepriseVersement()?.net;
    return {
      title: 'shared#option_form.votre_choix',
      lines: [
        { label: 'prime#placez', amount: form?.current },
        ...(this.maxAdb() ? [{ label: 'prime#abondement_net', amount: form && net }] : []),
      ],
      total: { label: 'prime#total_epargne', amount: sumAmounts([this.current(), net]) },
    };
  });

  /** Under the minimum, the whole split moves to it and the saver is told. */
  protected checkValidation(): boolean {
    // The two minus signs in its formula turn a rounding down into one up: 333.33 at 50 % gives
    // -166.665, then -166.67, hence 166.67. The first rounding, to six decimals, clears
    // floating-point noise that could otherwise add a cent.
    const minimum = this.montantMinimuInvestiRSPArrondi;
    // A missing split passes here, as `blocked` speaks for that case. With a minimum of 166.67, an
    // entry of 100 is moved to 166.67 and false keeps the saver on the page to see it; the next
    // press then passes.
    if (!this.primeForm() || this.current() >= minimum) return true;
    this.primeForm.set(calculFormVal('current', minimum, this.montantMax));
    this.alertMinInvestissement.set(true);
    return false;
  }

  protected onFinish(): void {
    if (!this.checkValidation()) return;
    // Stored before the move, since the later steps read the split from the provider.
    this.prime.boSuccess(this.primeForm()!, this.maxAdb(), this.montantMax);
    this.journey.next();
  }
}

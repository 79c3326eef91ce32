/*
 * Lets one holding be picked by radio button, with the percentage of it to sell. Two signals hold
 * the state, the support's code and the percentage, both seeded from an earlier entry if there is
 * one. The support itself is derived by looking the code up in the loaded holdings, and the step
 * stays blocked until both a support and a percentage are there. On leaving, the pair is stored as
 * a list of one, the form in which the recap and the order read it.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { PlanHeadComponent } from '../../shared/dispositifs/plan-head.component';
import { RiskBulletComponent } from '../../shared/fonds/risk-bullet/risk-bullet.component';
import { AmountFieldComponent } from '../../shared/forms/amount/amount-field.component';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { ArbitragePerProvider } from './arbitrage-per.provider';

/** The saver chooses the one support to sell, and how much of it. */
@Component({
  selector: 'app-jyx-choix-source',
  imports: [
    AmountFieldComponent,
    AmountTextPipe,
    LoadedDirective,
    PlanHeadComponent,
    RiskBulletComponent,
    SharedModule,
    StepComponent,
  ],
  template: `
    <app-step question="arbitrage#contrat.question_source" [blocked]="blocked" (next)="next()">
      <section class="card block c-contract">
        <header typeDispositif="ART 83" faqType="K9RW_ARB" [appPlanHead]="choix.contrat.nomContrat">
          <p about><trad [key]="choix.nomCompartiment" /></p>
        </header>
        <div
          *appLoaded="stocks; let all; empty: 'arbitrage#contrat.aucun_stock'"
          role="radiogroup"
          [attr.aria-label]="'arbitrage#contrat.question_source' | translate"
        >
          @for (one of all; track one.codeSupport) {
            <div class="option">
              <label>
                <input
                  type="radio"
                  name="support"
                  [checked]="one === support()"
                  (change)="activate(one.codeSupport)"
                />
                <span class="words">
                  <b>{{ one.libelleSupport }}</b>
                  <span class="facts"><app-risk-bullet [srri]="one.srri" /></span>
                </span>
                <span class="worth">{{ one.montantSupport | amountText }}</span>
              </label>
              @if (one === support()) {
                <div class="under">
                  <app-amount-field
                    label="arbitrage#contrat.pourcentage"
                    unit="pourcentage"
                    [capped]="true"
                    [max]="100"
                    [(value)]="pourcentage"
                  >
                    @if (one.montantSupport; as montant) {
                      <p hint class="hint">
                        <trad
                          key="arbitrage#contrat.soit"
                          [interpolation]="{ montant: (montant * (pourcentage() ?? 0)) / 100 | amountText }"
                        />
                      </p>
                    }
                  </app-amount-field>
                </div>
              }
            </div>
          }
        </div>
      </section>
    </app-step>
  `,
  styleUrl: '../options.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JyxChoixSourceComponent {
  private readonly arbitrage = inject(ArbitragePerProvider);
  private readonly journey = inject(Journey);
  /**
   * Reads the first item alone, which matches next(), since that stores a list of one. On a first
   * visit it is undefined and both signals start without a choice.
   */
  private readonly saved = this.arbitrage.entries.stocksPerForm?.[0];

  protected readonly choix = this.arbitrage.choix!;
  protected readonly stocks = rxResource({ stream: () => this.arbitrage.getStocksPer() });
  /**
   * The code is kept rather than the object, because the template compares supports by identity. A
   * support restored from the entries would not be the same object as the one in the freshly
   * loaded list.
   */
  private readonly code = signal(this.saved?.codeSupport);
  /**
   * The hint under the field is worked out from this: 25 on a holding of 2000 shows 2000 * 25 /
   * 100 = 500. A null counts as 0 there.
   */
  protected readonly pourcentage = signal(this.saved?.pourcentage ?? null);
  /**
   * Undefined while the holdings load, after a failed load, and when the stored code is no longer
   * among them. In each case the step asks for a support again.
   */
  protected readonly support = computed(() =>
    this.stocks.hasValue()
      ? this.stocks.value().find(({ codeSupport }) => codeSupport === this.code())
      : undefined,
  );
  /**
   * The missing support is reported before the missing percentage, as the amount field is shown
   * under a selected support. Zero is falsy like null, so a sale of 0 % is blocked too; the upper
   * limit of 100 is set on the field in the template.
   */
  protected readonly blocked = computed(() => {
    if (!this.support()) return 'arbitrage#contrat.choisir_support';
    return this.pourcentage() ? null : 'arbitrage#contrat.saisir_pourcentage';
  });

  /**
   * A newly picked support starts at 100, so 40 typed for one holding is not carried over to
   * another. The radio's change event does not fire for the option already selected, which leaves
   * a typed percentage alone.
   */
  protected activate(codeSupport: string): void {
    this.code.set(codeSupport);
    this.pourcentage.set(100);
  }

  protected next(): void {
    // Both assertions hold only when blocked() is null. The whole support is copied with its
    // percentage, since the recap also needs its label.
    this.arbitrage.set({ stocksPerForm: [{ ...this.support()!, pourcentage: this.pourcentage()! }] });
    this.journey.next();
  }
}

/*
 * Lets the saver divide one amount between what stays and what is collected when the rules allow
 * both, and otherwise shows a note saying which of the two applies. The split lives in one signal,
 * which starts from the split held by the provider or from a default and follows the two-way
 * binding of the form. The blocking message and the summary both derive from that signal. The
 * provider learns of the new split only when the step asks to go on, just before the journey
 * moves.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { calculFormVal, type TwoUses } from '../../shared/forms/two-uses/two-uses';
import { TwoUsesComponent } from '../../shared/forms/two-uses/two-uses.component';
import type { Message } from '../../shared/glossim/message';
import { Journey } from '../../shared/journey/journey';
import { StepComponent, type StepSummary } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { AMED_PROVIDER } from '../amed.provider';

/** How much is collected, and how much stays in the plans. */
@Component({
  selector: 'app-amed-souhait',
  imports: [SharedModule, StepComponent, TwoUsesComponent],
  template: `
    <app-step
      question="amed#ui.page.amed.souhait.je_souhaite"
      backTo="?letterIsRead=true"
      [blocked]="blocked"
      [summary]="summary()"
      (next)="navigateNext()"
    >
      <section class="card spaced">
        <div>
          <p class="quiet"><trad key="amed#souhait.montant" /></p>
          <p><span class="amt-xl" appPrice [price]="montantMax"></span></p>
        </div>
        @if (regle.rachat && regle.epargne) {
          <app-two-uses
            [total]="montantMax"
            [current]="{
              title: 'amed#souhait.garder',
              hint: 'amed#souhait.garder_texte',
              amount: 'amed#souhait.garder_champ',
            }"
            [collected]="{
              title: 'amed#option.rachat',
              hint: 'amed#souhait.percevoir_texte',
              amount: 'amed#souhait.percevoir_champ',
            }"
            [(value)]="souhaitForm"
          />
        } @else {
          <p class="note">
            <app-icon name="info" />
            <trad [key]="regle.rachat ? 'amed#souhait.tout_percu' : 'amed#souhait.rien_percu'" />
          </p>
        }
      </section>
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AmedSouhaitComponent {
  private readonly amed = inject(AMED_PROVIDER);
  private readonly journey = inject(Journey);
  private readonly amountText = inject(AmountTextPipe);

  /**
   * The rules have to be in the provider before this component is created: they are read once
   * here, and the fields below already depend on them.
   */
  protected readonly regle = this.amed.regleAmed()!;
  protected readonly montantMax = this.amed.montantSource();
  /**
   * A split already in the provider wins, even one that keeps 0, because `??` replaces only null
   * and undefined. Without one, and with 1000 to divide, the kept side starts at 1000 if `epargne`
   * is allowed and at 0 if not.
   */
  protected readonly souhaitForm = signal<TwoUses | undefined>(
    calculFormVal(
      'current',
      this.amed.montantReparti()?.current ?? (this.regle.epargne ? this.montantMax : 0),
      this.montantMax,
    ),
  );
  /** The choice is sent in percent, and a share of 0 would lose the amount. */
  protected readonly blocked = computed<Message | null>(() => {
    const min = this.amed.montantMin();
    // A form without a value counts as 0 on both sides, which blocks nothing.
    const { collected = 0, current = 0 } = this.souhaitForm() ?? {};
    // A side of exactly 0 is accepted, and one side that is too small is enough to block. With a
    // minimum of 10, the split 1000 and 0 passes, while 995 and 5 is stopped.
    if (![collected, current].some(montant => montant && montant < min)) return null;
    return { key: 'amed#souhait.minimum', interpolation: { min: this.amountText.transform(min) } };
  });
  protected readonly summary = computed<StepSummary>(() => ({
    title: 'shared#option_form.votre_choix',
    total: { label: 'shared#option_form.percevez', amount: this.souhaitForm()?.collected },
  }));

  protected navigateNext(): void {
    // Stored first, so that the provider already holds the split when the journey moves on.
    this.amed.setSouhait(this.souhaitForm()!);
    this.journey.next();
  }
}

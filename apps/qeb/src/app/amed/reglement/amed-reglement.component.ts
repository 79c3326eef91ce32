/*
 * Puts the shared payment form into a step page under a summary of the collected amount, and moves
 * the journey on at the next event.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ReglementComponent } from '../../shared/individu/reglement/reglement.component';
import { Journey } from '../../shared/journey/journey';
import { StepComponent, type StepSummary } from '../../shared/journey/step.component';
import { AMED_PROVIDER } from '../amed.provider';

/** Where the collected part is paid. */
@Component({
  selector: 'app-amed-reglement',
  imports: [ReglementComponent, StepComponent],
  template: `
    <app-step question="amed#reglement.question" [summary]="summary" (next)="journey.next()">
      <app-reglement dialogTitle="profil#ui.page.profil.donnees_bancaires.modal.renseigner_iban" />
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AmedReglementComponent {
  protected readonly journey = inject(Journey);
  /**
   * A snapshot taken at creation. It has to stand above summary, whose initial value reads it;
   * without a split the amount there is undefined and not 0.
   */
  private readonly souhait = inject(AMED_PROVIDER).montantReparti();

  protected readonly summary: StepSummary = {
    title: 'shared#option_form.votre_choix',
    total: { label: 'shared#option_form.percevez', amount: this.souhait?.collected },
  };
}

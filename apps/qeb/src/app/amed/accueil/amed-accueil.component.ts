import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { hasCompanyWord } from '../../core/operation/option-forms/form-state';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { ClosedFormComponent } from '../../shared/operation/option-form/closed-form.component';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { AMED_PROVIDER } from '../amed.provider';

/** What becomes available, what can be done with it, and what happens without an answer. */
@Component({
  selector: 'app-amed-accueil',
  imports: [ClosedFormComponent, LoadedDirective, RouterLink, SharedModule, StepComponent],
  templateUrl: './amed-accueil.component.html',
  styles: `
    li {
      display: flex;
      align-items: center;
      gap: var(--qeb-3);
    }
    li + li {
      margin-top: var(--qeb-3);
    }
    li p {
      flex: 1;
    }
    li b {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AmedAccueilComponent {
  protected readonly amed = inject(AMED_PROVIDER);
  private readonly journey = inject(Journey);

  readonly id = input.required<string>();
  /** From the query: the saver comes back from the company's letter. */
  readonly letterIsRead = input<string>();

  protected readonly form = rxResource({
    params: this.id,
    stream: ({ params }) => this.amed.getAmed(params),
  });
  protected readonly isOpen = computed(() => this.form.hasValue() && !this.form.value().closed);
  protected readonly hasLetter = computed(() => hasCompanyWord(this.amed.opeAmed()));
  protected readonly options = computed(() => {
    const regle = this.amed.regleAmed();
    return [
      { name: 'rachat', icon: 'act_withdrawal', isOffered: regle?.rachat },
      { name: 'maintien', icon: 'piggybank_grey', isOffered: regle?.maintien },
      { name: 'reblocage', icon: 'calendar_check', isOffered: regle?.reblocage.isPossible },
      { name: 'arbitrage', icon: 'act_switch', isOffered: regle?.arbitrage.isPossible },
    ].filter(({ isOffered }) => isOffered);
  });

  protected start(): void {
    this.journey.go(this.hasLetter() && !this.letterIsRead() ? 'lettre' : 'souhait');
  }
}

import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  untracked,
} from '@angular/core';
import { stepKey } from '../../core/amed/amed.model';
import { Journey } from '../../shared/journey/journey';
import { AMED_PROVIDER } from '../amed.provider';
import { AmedSaisieFondsComponent } from './amed-saisie-fonds.component';

/**
 * A re-lock and a switch into one plan differ only in the query, so the router keeps their page. This gives each
 * step of the chain a screen of its own.
 */
@Component({
  selector: 'app-amed-etape',
  imports: [AmedSaisieFondsComponent],
  template: `
    @for (step of chain; track $index) {
      @if (step === shown()) {
        <app-amed-saisie-fonds [step]="step" [place]="$index" />
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AmedEtapeComponent {
  private readonly amed = inject(AMED_PROVIDER);
  private readonly journey = inject(Journey);

  readonly code = input.required<string>();
  readonly operation = input<string>();

  protected readonly chain = this.amed.steps();
  protected readonly shown = computed(() =>
    this.chain.find(step => stepKey(step) === `${this.code()}-${this.operation()}`),
  );

  constructor() {
    effect(() => {
      const step = this.shown();
      untracked(() => (step ? this.amed.setCurrentStep(step) : this.journey.go('saisie')));
    });
  }
}

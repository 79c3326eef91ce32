import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { of } from 'rxjs';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { ClosedFormComponent } from '../../shared/operation/option-form/closed-form.component';
import { PresidentWordContentComponent } from '../../shared/operation/president-word/president-word-content.component';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { PRIME_PROVIDER } from '../prime.provider';

/** What the company has written about the bonus. It can be read by its address alone, also once the form is closed. */
@Component({
  selector: 'app-president-word',
  imports: [
    ClosedFormComponent,
    LoadedDirective,
    PresidentWordContentComponent,
    RouterLink,
    SharedModule,
    StepComponent,
  ],
  template: `
    <app-step question="shared#option_form.mot" [label]="label()" (next)="journey.next()">
      <ng-container *appLoaded="form; let form; height: 280">
        @if (form.closed === 'unknown') {
          <app-closed-form why="unknown" />
        } @else {
          @let collective = form.operation?.operationCollective;
          <section class="card spaced">
            <app-president-word-content
              [motEntreprise]="collective?.motEntreprise"
              [encarts]="collective?.encarts"
            />
            @if (reload()) {
              <a class="go" routerLink="/journal">
                <trad key="shared#option_form.history" />
                <app-icon class="i-s" name="arrow_simple_next" />
              </a>
            }
          </section>
        }
      </ng-container>
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PresidentWordComponent {
  private readonly prime = inject(PRIME_PROVIDER);
  protected readonly journey = inject(Journey);
  private readonly held = this.prime.bulletin()?.operation;

  readonly ref = input.required<string>();
  /** From the query: the word is read again, from the history. */
  readonly reload = input<string>();

  protected readonly form = rxResource({
    params: this.ref,
    stream: ({ params }) =>
      this.held ? of({ operation: this.held, closed: undefined }) : this.prime.getBulletinOptions(params),
  });
  protected readonly label = computed(() => (this.prime.bulletin() ? 'ui.button.continuer' : null));

  constructor() {
    if (!this.held) this.prime.loadAlertes();
  }
}

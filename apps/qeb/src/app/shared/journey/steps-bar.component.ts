import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TradComponent } from '../glossim/trad.component';
import { TranslatePipe } from '../glossim/translate.pipe';

/** How far the saver has come: a bar for each step, or one level where steps can't be counted. */
@Component({
  selector: 'app-steps-bar',
  imports: [TradComponent, TranslatePipe],
  template: `
    @if (progress() !== undefined) {
      <p class="small quiet">
        <trad key="shared#journey.progress" [interpolation]="{ percent: percent() }" />
      </p>
      <span class="meter" aria-hidden="true" [style.--v.%]="percent()"></span>
    } @else if (place() >= 0 && names().length > 1) {
      <p class="steps-now small quiet">
        <trad key="shared#journey.step" [interpolation]="{ place: place() + 1, total: names().length }" />
        &ngsp;
        <b><trad [key]="current()!" /></b>
      </p>
      <ol class="steps" [attr.aria-label]="'shared#journey.steps' | translate">
        @for (name of names(); track name) {
          <li [class.done]="$index < place()" [attr.aria-current]="$index === place() ? 'step' : null">
            <trad [key]="name" />
          </li>
        }
      </ol>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .steps,
    .meter {
      margin-top: var(--qeb-2);
    }
    .meter {
      height: var(--qeb-1);
      color: var(--qeb-accent-ink);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StepsBarComponent {
  readonly names = input.required<readonly string[]>();
  readonly current = input<string>();
  readonly progress = input<number>();

  protected readonly place = computed(() => this.names().indexOf(this.current() ?? ''));
  protected readonly percent = computed(() => Math.round(this.progress() ?? 0));
}

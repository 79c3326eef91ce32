import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { APP_PROVIDER } from '../../core/app/app.provider';
import type { Message } from '../glossim/message';
import { MessagePipe } from '../glossim/message.pipe';
import { IconComponent } from '../ui/icon/icon.component';
import { RingsComponent } from '../ui/rings/rings.component';
import { type RecapLine, RecapLinesComponent } from './recap-lines.component';
import { RetourSyntheseComponent } from './retour-synthese.component';

/** "reduced": recorded, for less than was asked. "failed": not carried out. */
export type Outcome = 'recorded' | 'reduced' | 'failed';

/**
 * The last screen of a journey: what was recorded, when it will show, its reference, one button home.
 * Its content stands above the button; what is marked `after` stands under the card.
 */
@Component({
  selector: 'app-confirmation',
  imports: [IconComponent, MessagePipe, RecapLinesComponent, RetourSyntheseComponent, RingsComponent],
  template: `
    <main class="page">
      <section class="card">
        <div class="state">
          @if (outcome() === 'failed') {
            <app-icon name="alert" />
          } @else {
            <app-rings [count]="6" [grown]="true" />
          }
          <h1 #title tabindex="-1">{{ heading() | message }}</h1>
          @if (text(); as text) {
            <p>{{ text | message }}</p>
          }
        </div>
        @if (outcome() === 'reduced') {
          <p class="note note-warning">
            <app-icon name="danger" />
            {{ reduction() | message }}
          </p>
        }
        @if (recap().length || total()) {
          <app-recap [lines]="recap()" [total]="total()" />
        }
        <ng-content />
        <app-retour-synthese />
      </section>
      <ng-content select="[after]" />
    </main>
  `,
  styles: `
    main,
    .card {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--qeb-4);
    }
    main {
      max-width: calc(var(--qeb-reading) + 2 * var(--qeb-gutter));
      padding-block: var(--qeb-4) var(--qeb-7);
    }
    .state {
      grid-template-columns: minmax(0, 1fr);
      padding: var(--qeb-3) 0;
    }
    .state p {
      max-width: min(36ch, 100%); /* an e-mail address may be longer than a line */
    }
    h1 {
      font: var(--mat-sys-headline-small);
      outline: 0; // it takes the focus to be read out, not to be pressed
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JourneyConfirmationComponent {
  private readonly title = viewChild.required<ElementRef<HTMLElement>>('title');

  /** What was recorded, or that it was not. */
  readonly heading = input<Message>('ui.component.operation_ok.title');
  /** When it will show. */
  readonly text = input<Message>();
  readonly outcome = input<Outcome>('recorded');
  /** By how much it was reduced. */
  readonly reduction = input<Message>('shared#journey.reduced');
  readonly reference = input<string | null>();
  readonly lines = input<readonly RecapLine[]>([]);
  readonly total = input<RecapLine>();

  protected readonly recap = computed(() => [
    ...(this.reference() ? [{ label: 'shared#journey.reference', value: this.reference() }] : []),
    ...this.lines(),
  ]);

  constructor() {
    const app = inject(APP_PROVIDER);
    afterNextRender(() => {
      app.clearHistory(); // no back bar leads into the steps again
      this.title().nativeElement.focus({ preventScroll: true });
    });
  }
}

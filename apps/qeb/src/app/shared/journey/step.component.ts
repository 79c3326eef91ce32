import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  input,
  output,
  viewChild,
} from '@angular/core';
import { FormGroupDirective } from '@angular/forms';
import { DialogOpener } from '../dialog/dialog-opener';
import { SaidDirective } from '../directives/said.directive';
import { TitleDirective } from '../directives/title.directive';
import type { Message } from '../glossim/message';
import { MessagePipe } from '../glossim/message.pipe';
import { SharedModule } from '../shared.module';
import { AbandonComponent } from './abandon.component';
import { Journey } from './journey';
import { type RecapLine, RecapLinesComponent } from './recap-lines.component';
import { StepChecks } from './step-checks';
import { StepsBarComponent } from './steps-bar.component';

/** The card beside a step. On a phone its total stays in view, at the foot of the screen. */
export interface StepSummary {
  title: Message;
  lines?: readonly RecapLine[];
  total?: RecapLine;
  /** The parts of the split bar, where they are not the lines that have a theme. `tint` is in percent. */
  bar?: readonly { amount?: number | null; theme?: string; tint?: number }[];
}

/**
 * The frame of one step of a journey. What is marked `side` stands in the summary card, `top` above the question.
 *
 *     <app-step question="rachat#…" [formGroup]="form" [summary]="summary()" [blocked]="reason" (next)="save()">
 *       <section class="card block">…</section>
 *     </app-step>
 */
@Component({
  selector: 'app-step',
  imports: [
    AbandonComponent,
    MessagePipe,
    RecapLinesComponent,
    SaidDirective,
    SharedModule,
    StepsBarComponent,
    TitleDirective,
  ],
  providers: [StepChecks],
  templateUrl: './step.component.html',
  styleUrl: './step.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StepComponent {
  protected readonly journey = inject(Journey);
  private readonly checks = inject(StepChecks);
  private readonly dialogs = inject(DialogOpener);
  private readonly form = inject(FormGroupDirective, { self: true, optional: true });
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  private readonly injector = inject(Injector);
  private readonly heading = viewChild.required<ElementRef<HTMLElement>>('heading');
  private readonly why = viewChild<ElementRef<HTMLElement>>('why');
  private readonly said = viewChild('why', { read: SaidDirective });
  /** A widget has a last question. */
  private isAsking = false;

  readonly question = input.required<Message>();
  readonly summary = input<StepSummary>();
  /** Key of the main button; null for a step without one. */
  readonly label = input<string | null>('ui.button.continuer');
  /** Why the main button is off. The signal itself: it is read again after the widgets have applied what is pending. */
  readonly blocked = input<() => Message | null | undefined | false>();
  /** What whoever is signed in needs for the main button. */
  readonly permissions = input<readonly string[]>([]);
  readonly pending = input(false);
  /** Without a summary card, the content takes the whole width. */
  readonly wide = input(false);
  /** Where "back" leads, when not to the step before: a path of the journey, or an address. */
  readonly backTo = input<string>();
  /** False hides the title and its arrow; the way back then stands under the step on a phone too. */
  readonly displayBar = input(true);
  /** From 0 to 100, in place of steps that can't be counted. */
  readonly progress = input<number>();

  /** The main button was pressed, and nothing stands against it. */
  readonly next = output();
  /** Just before the saver is led back. */
  readonly back = output();

  protected readonly step = this.journey.step;
  protected readonly tag = this.journey.tag;
  protected readonly names = computed(() => this.journey.names());
  protected readonly hasStepBefore = this.journey.names().indexOf(this.step.name ?? '') > 0;
  protected readonly isBusy = computed(() => this.pending() || this.journey.finishing());
  protected readonly shares = computed<StepSummary['bar']>(
    () => this.summary()?.bar ?? this.summary()?.lines?.filter(line => line.theme && line.amount),
  );

  constructor() {
    afterNextRender(() => {
      // A dialog that outlives the step before keeps the focus.
      if (!this.dialogs.isOpen) this.heading().nativeElement.focus({ preventScroll: true });
    });
  }

  protected async submit(event: Event, isForbidden: boolean): Promise<void> {
    // A form inside the step is sent by its own button.
    if (event.target !== event.currentTarget) return;
    event.preventDefault();
    // One press, one step: what the last one has set off may take a while to show.
    if (this.isBusy() || this.isAsking || this.journey.isLeaving || this.dialogs.isOpen || !this.label())
      return;
    this.form?.control.markAllAsTouched();
    const isValid = this.checks.pass() && !this.form?.invalid;
    if (!isValid || isForbidden || this.blocked()?.()) {
      afterNextRender(() => this.showFault(), { injector: this.injector });
      return;
    }
    this.isAsking = true;
    const isAgreed = await this.checks.agree();
    this.isAsking = false;
    if (isAgreed) this.next.emit();
  }

  protected goBack(): void {
    this.back.emit();
    const path = this.backTo();
    if (path === undefined) this.journey.previous();
    else this.journey.go(path);
  }

  private showFault(): void {
    const field = this.host.nativeElement.querySelector<HTMLElement>(
      '[aria-invalid="true"], :is(input, select, textarea).ng-invalid',
    );
    this.said()?.sayNow();
    const fault = field ?? this.why()?.nativeElement;
    fault?.focus();
    // To the browser, what lies under the bar at the foot of a phone is in view.
    fault?.scrollIntoView({ block: 'nearest' });
  }
}

import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { DialogModalComponent } from '../../shared/dialog/dialog-modal.component';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { submission } from '../../shared/forms/submission';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { HELP_PROVIDER } from '../help.provider';

export interface SurveyDialogData {
  /** The name of the survey in force. */
  enquete: string;
  /** The answer sheet of the message that was read. */
  reponse: string;
}

/** Asks what the saver thinks of an adviser's answer, one question at a time, and stores the answers together. */
@Component({
  selector: 'app-survey-modal',
  imports: [DialogModalComponent, FailureNoteComponent, LoadedDirective, SharedModule],
  templateUrl: './survey-modal.component.html',
  styles: `
    .step {
      outline: 0;
    }
    h2 {
      font: var(--mat-sys-title-medium);
      letter-spacing: 0;
    }
    .chips label {
      flex: 1;
    }
    .label {
      min-height: 1lh;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SurveyModalComponent {
  private readonly help = inject(HELP_PROVIDER);
  private readonly data = inject<SurveyDialogData>(DIALOG_DATA);
  private readonly step = viewChild.required<ElementRef<HTMLElement>>('step');
  private readonly reponsesChoisies: number[] = [];

  protected readonly ref = inject(DialogRef);
  protected readonly sending = submission();
  protected readonly questions = rxResource({
    stream: () => this.help.loadEnquete(this.data.enquete).pipe(map(({ payload }) => payload.questions)),
  });
  protected readonly count = computed(() => (this.questions.hasValue() ? this.questions.value().length : 0));

  /** Null before the start; past the last question once the answers are stored. */
  protected readonly current = signal<number | null>(null);
  protected readonly question = computed(() =>
    this.count() ? this.questions.value()?.[this.current() ?? -1] : undefined,
  );

  /** Places among the choices of the question on show. */
  protected readonly selectedChoix = this.perQuestion();
  protected readonly hoveredChoix = this.perQuestion();
  protected readonly pointedChoix = computed(
    () => this.question()?.choix[this.hoveredChoix() ?? this.selectedChoix() ?? -1],
  );

  constructor() {
    // Each step is read from its beginning.
    afterRenderEffect(() => this.current() !== null && this.step().nativeElement.focus());
  }

  private perQuestion() {
    return linkedSignal({ source: this.current, computation: (): number | null => null });
  }

  protected startSurvey(): void {
    this.current.set(0);
  }

  protected nextQuestion(): void {
    const current = this.current() ?? 0;
    const choix = this.question()?.choix[this.selectedChoix() ?? -1];
    if (!choix) return;
    this.reponsesChoisies[current] = choix.valeur;
    const goOn = () => this.current.set(current + 1);
    if (current + 1 < this.count()) goOn();
    else
      this.sending.send(() => this.help.updateChoixEnquete(this.data.reponse, this.reponsesChoisies), goOn);
  }
}

/*
 * Puts a two-way choice to the saver and emits the answer as a boolean when the form is submitted.
 * Both radio buttons read and write one signal, so exactly one is checked. The form has no Angular
 * form directive, hence the `preventDefault` that keeps the browser from submitting it itself.
 * Going back emits no answer.
 */
import { ChangeDetectionStrategy, Component, input, linkedSignal, output } from '@angular/core';
import type { IbanFlux } from '@zuv/models';
import { SubmitButtonComponent } from '../../forms/submit-button.component';
import { SharedModule } from '../../shared.module';

/** Asks whether a new account serves for the use that it was entered for, or for both. */
@Component({
  selector: 'app-generalization-operation',
  imports: [SharedModule, SubmitButtonComponent],
  template: `
    <form (submit)="$event.preventDefault(); validationSuccess.emit(answer())">
      <fieldset>
        <legend><trad key="profil#banque.generalisation.question" /></legend>
        <label class="option">
          <input type="radio" name="generalisation" [checked]="!answer()" (change)="answer.set(false)" />
          <trad [key]="'profil#banque.generalisation.seul_' + ibanType()" />
        </label>
        <label class="option">
          <input type="radio" name="generalisation" [checked]="answer()" (change)="answer.set(true)" />
          <trad key="profil#banque.generalisation.tous" />
        </label>
      </fieldset>
      <div class="buttons">
        <app-submit-button [pending]="pending()" />
        <button type="button" class="btn btn-text" (click)="back.emit()">
          <app-icon class="i-s" name="arrow_flat_prev" />
          <trad key="ui.button.retour" />
        </button>
      </div>
    </form>
  `,
  styleUrl: '../dialog-form.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GeneralizationOperationComponent {
  /**
   * Completes the key of the label for the single use.
   */
  readonly ibanType = input.required<IbanFlux>();
  readonly generalized = input(false);
  readonly pending = input(false);

  readonly back = output();
  /** True: for all operations. */
  readonly validationSuccess = output<boolean>();

  /**
   * Starts from the input and follows it when it changes, yet can be set by the radio buttons. A
   * saver who comes back to this step thus finds the earlier answer.
   */
  protected readonly answer = linkedSignal(this.generalized);
}

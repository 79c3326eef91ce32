/*
 * Confirms the recorded answer and offers a dialog to change it. What concerns the campaign comes
 * from `record`, not from the store; the page adds the day and the e-mail address itself.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { Operation } from '@zuv/models';
import { frenchDay } from '@zuv/utils';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { JourneyConfirmationComponent } from '../../shared/journey/journey-confirmation.component';
import type { RecapLine } from '../../shared/journey/recap-lines.component';
import { boModifier } from '../../shared/operation/bo-modifier/bo-modifier';
import { SharedModule } from '../../shared/shared.module';

/**
 * Built by the recap before it sends, so that the confirmation doesn't depend on a slice that a
 * success empties.
 */
export interface SyntheseTransfert {
  /**
   * Gives the deadline and the reference shown, and is what the dialog works on.
   */
  operation: Operation;
  /**
   * Shown below the row with the date, which the page puts first.
   */
  lines: readonly RecapLine[];
  /**
   * Kept apart from `lines`, since the confirmation takes it as an input of its own.
   */
  total: RecapLine;
}

/** The answer is recorded. From here the saver can take it back. */
@Component({
  selector: 'app-synthese-transfert',
  imports: [JourneyConfirmationComponent, SharedModule],
  template: `
    @let operation = record().operation;
    <app-confirmation
      heading="shared#option_form.enregistre"
      [text]="{
        key: 'transfert-cet#synthese.texte',
        interpolation: { date: operation.operationCollective?.dateLimiteRetourBO | format: 'date' },
      }"
      [reference]="operation.idOpeInd"
      [lines]="[
        { label: 'transfert-cet#synthese.date', value: currentDate | format: 'date' },
        ...record().lines,
      ]"
      [total]="record().total"
    >
      @if (email) {
        <p class="quiet"><trad key="transfert-cet#synthese.mail" [interpolation]="{ email }" /></p>
      }
      <button after type="button" class="btn btn-text" (click)="getBo()">
        <trad key="transfert-cet#synthese.modifier" />
      </button>
    </app-confirmation>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SyntheseTransfertComponent {
  private readonly dialog = dialogOpener();

  readonly record = input.required<SyntheseTransfert>();

  /**
   * Taken when the page is built, not from the record.
   */
  protected readonly currentDate = frenchDay();
  /**
   * Without an address the sentence about the e-mail is left out.
   */
  protected readonly email = inject(APP_PROVIDER).individu?.individuProfilDto?.email;

  protected getBo(): void {
    // `boModifier` returns the arguments of `open`, hence the spread. The operation is the one
    // read before the answer was sent.
    this.dialog.open(...boModifier({ currentDetail: this.record().operation }));
  }
}

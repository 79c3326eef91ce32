/*
 * Shows the company's word, or an invitation in its name when there is none, ahead of the campaign
 * page. It loads nothing itself: the campaign must already be in the store. Next goes back to the
 * campaign with a mark in the query, while the text button leaves for the dashboard.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { hasCompanyWord } from '../../core/operation/option-forms/form-state';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { PresidentWordContentComponent } from '../../shared/operation/president-word/president-word-content.component';
import { SharedModule } from '../../shared/shared.module';
import { TRANSFERT_CET_PROVIDER } from '../transfert-cet.provider';

/** What the company has written about its campaign. */
@Component({
  selector: 'app-mot-entreprise-transfert',
  imports: [PresidentWordContentComponent, SharedModule, StepComponent],
  template: `
    <app-step question="shared#option_form.mot" backTo="/dashboard" (next)="showTransfert()">
      <section class="card">
        @if (hasWord) {
          <app-president-word-content [motEntreprise]="letter?.motEntreprise" [encarts]="letter?.encarts" />
        } @else {
          <p>
            <trad
              key="transfert-cet#lettre.invitation"
              [interpolation]="{ entreprise: letter?.nomEntreprise }"
            />
          </p>
        }
      </section>
      <button type="button" class="btn btn-text" (click)="dismiss()">
        <trad key="transfert-cet#lettre.plus_tard" />
      </button>
    </app-step>
  `,
  styles: '.btn-text { justify-self: start; margin-inline: calc(-1 * var(--qeb-3)); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MotEntrepriseComponent {
  private readonly journey = inject(Journey);
  /**
   * The signal is read once, so later changes in the store don't reach this page.
   */
  private readonly operation = inject(TRANSFERT_CET_PROVIDER).opeCet();

  protected readonly letter = this.operation?.operationCollective;
  /**
   * A different test from `hasLetter`, which lets even an empty list of inserts lead here.
   */
  protected readonly hasWord = hasCompanyWord(this.operation);

  protected showTransfert(): void {
    // The campaign page compares this with the text "true"; without it, the saver would be sent
    // back to the letter.
    this.journey.go('?letterIsRead=true');
  }

  /**
   * Nothing is marked as read, so a later visit without the query opens on the letter again.
   */
  protected dismiss(): void {
    this.journey.go('/dashboard');
  }
}

import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { RACHAT_PROVIDER } from '../rachat.provider';
import { OptionComponent } from '../widgets/option.component';
import { chosenSummary } from '../widgets/summary';

/** The pocket that a schedule draws on. */
@Component({
  selector: 'app-rachat-souhait-epargne',
  imports: [AmountTextPipe, OptionComponent, SharedModule, StepComponent],
  template: `
    <app-step
      question="rachat#souhait.question"
      [summary]="summary()"
      [blocked]="blocked"
      (next)="journey.next()"
    >
      <div class="card list" role="radiogroup" [attr.aria-label]="'rachat#souhait.question' | translate">
        @for (poche of rachat.poches(); track poche.naturePoche) {
          @let key = poche.naturePoche.toLowerCase();
          @let isTooSmall = poche.montant < montantMinRachatProg;
          <app-option
            group="poche"
            [label]="rachat.nomPoche(poche.naturePoche)"
            [amount]="poche.montant"
            [disabled]="isTooSmall"
            [checked]="poche.naturePoche === rachat.souhaitEpargneForm()?.naturePoche"
            (choose)="rachat.setFormProgramme({ souhaitEpargneForm: poche })"
          >
            @if (key === 'vvdf' || key === 'vvndf') {
              <p>
                <trad [key]="'rachat#ui.page.rachat.souhait-epargne.' + key + '_souslabel'" />
                &ngsp;
                <button type="button" aria-haspopup="dialog" (click)="explain(poche.naturePoche)">
                  <trad key="rachat#souhait.en_savoir_plus" />
                </button>
              </p>
            }
            @if (isTooSmall) {
              <p>
                <trad
                  key="rachat#souhait.minimum"
                  [interpolation]="{ montant: montantMinRachatProg | amountText }"
                />
              </p>
            }
          </app-option>
        }
      </div>
      <div class="note">
        <app-icon name="info" />
        <div>
          <p>
            <b><trad key="rachat#souhait.info" /></b>
          </p>
          <p><trad key="rachat#souhait.info_texte" /></p>
        </div>
      </div>
    </app-step>
  `,
  styles: `
    button {
      min-height: 24px;
      padding: 0;
      border: 0;
      background: none;
      text-decoration: underline;
      text-underline-offset: 0.2em;
      cursor: pointer;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RachatSouhaitEpargneComponent {
  protected readonly rachat = inject(RACHAT_PROVIDER);
  protected readonly journey = inject(Journey);
  private readonly dialog = dialogOpener();

  protected readonly summary = chosenSummary();
  protected readonly montantMinRachatProg = this.rachat.limites().montantMinRachatProgAutorise;
  protected readonly blocked = computed(() => !this.rachat.souhaitEpargneForm() && 'rachat#souhait.manquant');

  protected explain(naturePoche: string): void {
    this.dialog.modal({
      title: this.rachat.nomPoche(naturePoche),
      msg: `rachat#ui.page.rachat.souhait-epargne.modal.${naturePoche.toLowerCase()}`,
    });
  }
}

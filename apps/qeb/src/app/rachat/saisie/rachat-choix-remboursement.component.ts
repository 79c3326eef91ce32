import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { sumAmounts } from '@zuv/utils';
import { FundNotices } from '../../shared/fonds/fund-notices/fund-notices';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { type EpargneGlobal, fondsVendus } from '../calculs/plans';
import { RACHAT_PROVIDER } from '../rachat.provider';
import { CasComponent } from '../widgets/cas.component';
import { OptionComponent } from '../widgets/option.component';
import { PlafondComponent } from '../widgets/plafond.component';
import { eligibleSummary } from '../widgets/summary';

/** Everything, everything but the deductible payments, or amounts to enter. */
@Component({
  selector: 'app-rachat-choix-remboursement',
  imports: [AmountTextPipe, CasComponent, OptionComponent, PlafondComponent, SharedModule, StepComponent],
  template: `
    @let question = 'rachat#ui.page.rachat.titre_sous_page.choix-remboursement';
    @let choix = rachat.choixRemboursement();
    @let epargne = epargneGlobal();
    <app-step [question]="question" [summary]="summary()" [blocked]="blocked" (next)="checkBeforeNavigate()">
      <app-plafond />
      <div class="card list" role="radiogroup" [attr.aria-label]="question | translate">
        @let isTooMuch = rachat.exceedsPlafond(epargne.epargneTotal);
        <app-option
          group="choix"
          label="rachat#choix.total"
          [amount]="epargne.epargneTotal"
          [checked]="choix === 'TOTAL'"
          [disabled]="isTooMuch"
          (choose)="rachat.setChoixRemboursement('TOTAL')"
        >
          @if (isTooMuch) {
            <trad key="rachat#choix.total_plafond" />
          } @else if (mtVvdf()) {
            <trad
              [key]="'rachat#choix.total_impot' + (rachat.isDeblocage() ? '_deblocage' : '')"
              [interpolation]="{ montant: mtVvdf() | amountText }"
            />
          } @else {
            <trad key="rachat#choix.total_texte" />
          }
        </app-option>
        @if (mtVvdf() && epargne.epargneVvdf) {
          <app-option
            group="choix"
            label="rachat#choix.hors_vvdf"
            [amount]="epargne.epargneVvdf"
            [checked]="choix === 'TOTAL-VVDF'"
            (choose)="rachat.setChoixRemboursement('TOTAL-VVDF')"
          >
            <trad key="rachat#choix.hors_vvdf_texte" />
          </app-option>
        }
        <app-option
          group="choix"
          label="rachat#choix.partiel"
          [checked]="choix === 'PARTIEL'"
          (choose)="rachat.setChoixRemboursement('PARTIEL')"
        >
          <trad key="rachat#choix.partiel_texte" />
        </app-option>
      </div>
      @if (rachat.isDeblocage()) {
        <app-cas side />
      }
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RachatChoixRemboursementComponent {
  protected readonly rachat = inject(RACHAT_PROVIDER);
  private readonly journey = inject(Journey);
  private readonly notices = inject(FundNotices);

  readonly epargneGlobal = input.required<EpargneGlobal>();

  protected readonly summary = eligibleSummary();
  protected readonly blocked = computed(() => !this.rachat.choixRemboursement() && 'rachat#choix.manquant');
  protected readonly mtVvdf = computed(() =>
    sumAmounts([this.epargneGlobal().epargneTotal, -this.epargneGlobal().epargneVvdf]),
  );

  /** A total withdrawal is warned about its frozen funds, then about one fund with an alert. */
  protected async checkBeforeNavigate(): Promise<void> {
    const choix = this.rachat.choixRemboursement();
    const fonds = choix && this.rachat.isRachatTotal() ? fondsVendus(this.epargneGlobal(), choix) : [];
    if (!(await this.notices.recyclages(fonds))) return;
    const fond = fonds.find(one => this.notices.hasAlerte(one));
    if (!fond) this.journey.next();
    else if (await this.notices.alerte(fond, { evenUnrecorded: true })) this.journey.go('coordonnees');
  }
}

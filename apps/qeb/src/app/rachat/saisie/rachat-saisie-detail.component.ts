import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import type { PositionEligible } from '@zuv/models';
import { getPercentage, sumAmounts } from '@zuv/utils';
import type { DispositifForm } from '../../core/rachat/rachat.model';
import { isEpargneRetraite } from '../../core/utils/plan-family';
import { SaidDirective } from '../../shared/directives/said.directive';
import { planLook } from '../../shared/dispositifs/plan-look';
import { FundNotices } from '../../shared/fonds/fund-notices/fund-notices';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { SwitchComponent } from '../../shared/forms/switch.component';
import { HelpWidgetComponent } from '../../shared/help/help-widget/help-widget.component';
import { Journey } from '../../shared/journey/journey';
import { StepComponent, type StepSummary } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { sharesOf } from '../calculs/instructions';
import { type Ligne, maxOf, type Section, sectionsOf } from '../calculs/plans';
import { RACHAT_PROVIDER } from '../rachat.provider';
import { PlafondComponent } from '../widgets/plafond.component';
import { RachatPlanCardComponent } from '../widgets/rachat-plan-card.component';
import { LigneSaisieComponent } from './ligne-saisie.component';

/** The amounts of one plan, fund by fund. They reach the store when they are validated, and only then. */
@Component({
  selector: 'app-rachat-saisie-detail',
  imports: [
    AmountTextPipe,
    HelpWidgetComponent,
    LigneSaisieComponent,
    PlafondComponent,
    RachatPlanCardComponent,
    SaidDirective,
    SharedModule,
    StepComponent,
    SwitchComponent,
  ],
  templateUrl: './rachat-saisie-detail.component.html',
  styles: `
    .meter {
      margin-bottom: var(--qeb-2);
    }
    app-switch {
      margin-top: var(--qeb-3);
    }
    .consent {
      border-top: 1px solid var(--qeb-line);
    }
    ul {
      margin-bottom: calc(-1 * var(--qeb-3));
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RachatSaisieDetailComponent {
  protected readonly rachat = inject(RACHAT_PROVIDER);
  private readonly journey = inject(Journey);
  private readonly notices = inject(FundNotices);

  /** The sub-plans of one plan code; there is one at least. */
  readonly dispositifs = input.required<PositionEligible[]>();

  protected readonly isRachatTotal = this.rachat.isRachatTotal();
  protected readonly libelleTotal = this.isRachatTotal ? '_rachtotal' : '';
  protected readonly plan = computed(() => this.dispositifs()[0]!);
  protected readonly theme = computed(() => planLook(this.plan().codeRegroupement).theme);
  private readonly code = computed(() => this.plan().codeDispositifMetier);
  private readonly allSections = computed(() => sectionsOf(this.dispositifs()));
  private readonly lignes = computed(() => this.allSections().flatMap(({ lignes }) => lignes));

  /** The plan's available savings are left out. */
  protected readonly excludeDispo = linkedSignal(() => !!this.rachat.switchDispositif()[this.code()]);
  protected readonly offersSwitch = computed(
    () =>
      !this.isRachatTotal &&
      this.lignes().some(one => one.mtBrutDispo) &&
      this.lignes().some(one => one.mtBrutIndispo),
  );
  protected readonly sections = computed(() =>
    this.allSections()
      .map(section => ({ ...section, lignes: section.lignes.filter(ligne => this.maxOf(ligne) > 0) }))
      .filter(({ lignes }) => lignes.length),
  );

  private readonly montants = linkedSignal(() => {
    const stored = this.rachat.formByDispositif()[this.code()];
    const excludeDispo = !!this.rachat.switchDispositif()[this.code()];
    // After a refusal, less may be left than he had chosen.
    const chosenOf = (position: PositionEligible, ligne: Ligne) =>
      Math.min(stored?.[position.idDispositif]?.[ligne.key]?.montant ?? 0, maxOf(ligne, excludeDispo)) ||
      null;
    return new Map(
      this.allSections().flatMap(({ position, lignes }) =>
        lignes.map(ligne => [ligne, this.isRachatTotal ? maxOf(ligne, false) : chosenOf(position, ligne)]),
      ),
    );
  });

  protected readonly montantSelectionne = computed(() => sumAmounts([...this.montants().values()]));
  protected readonly montantMax = computed(() => sumAmounts(this.lignes().map(ligne => this.maxOf(ligne))));
  protected readonly montantRestantPercent = computed(() =>
    Math.min(getPercentage(this.montantMax(), this.montantSelectionne()), 100),
  );
  protected readonly summary = computed((): StepSummary => ({
    title: this.plan().libelleDispositifMetier,
    lines: [{ label: 'rachat#saisie.maximum', amount: this.montantMax() }],
    total: { label: 'rachat#saisie.retire', amount: this.montantSelectionne() },
  }));

  protected titleOf({ position: { naturePoche, typeDispositif } }: Section): string {
    const isSalariale = naturePoche === 'ES' && !isEpargneRetraite(typeDispositif);
    return isSalariale ? 'rachat#ui.page.rachat.frequence.es' : this.rachat.nomPoche(naturePoche);
  }

  protected montantOf(ligne: Ligne): number | null {
    return this.montants().get(ligne) ?? null;
  }

  private maxOf(ligne: Ligne): number {
    return maxOf(ligne, this.excludeDispo());
  }

  protected enter(lignes: readonly Ligne[], montantOf: (ligne: Ligne) => number | null): void {
    this.montants.update(
      all => new Map([...all, ...lignes.map(ligne => [ligne, montantOf(ligne)] as const)]),
    );
  }

  protected set(ligne: Ligne, montant: number | null): void {
    this.enter([ligne], () => montant);
  }

  protected isAllSelected({ lignes }: Section): boolean {
    return lignes.every(ligne => this.montantOf(ligne) !== null);
  }

  protected masterToggle(section: Section): void {
    const isOff = this.isAllSelected(section);
    this.enter(section.lignes, ligne => (isOff ? null : this.maxOf(ligne)));
  }

  protected setExcludeDispo(isOn: boolean): void {
    this.excludeDispo.set(isOn);
    this.enter(this.lignes(), ligne => Math.min(this.montantOf(ligne) ?? 0, this.maxOf(ligne)) || null);
  }

  protected async validateAndNavigate(): Promise<void> {
    if (!this.isRachatTotal) {
      if (!(await this.readNotices())) return;
      this.rachat.setDispositifForm(this.code(), this.form(), this.excludeDispo());
    }
    this.journey.go('saisie');
  }

  /** Whether the saver has read all that is to be said of the funds that he sells. */
  private async readNotices(): Promise<boolean> {
    const fonds = this.lignes()
      .flatMap(ligne => sharesOf(ligne, this.montantOf(ligne) ?? 0, this.excludeDispo()))
      .map(({ fond }) => fond.fondOrigine);
    if (!(await this.notices.recyclages(fonds))) return false;
    for (const fond of fonds) {
      if (!(await this.notices.alerte(fond, { evenUnrecorded: true }))) return false;
    }
    return true;
  }

  private form(): DispositifForm {
    const entryOf = (ligne: Ligne) =>
      [ligne.key, { checked: !!this.montantOf(ligne), montant: this.montantOf(ligne) }] as const;
    return Object.fromEntries(
      this.allSections().map(({ position, lignes }) => [
        position.idDispositif,
        Object.fromEntries(lignes.map(entryOf)),
      ]),
    );
  }
}

import { ChangeDetectionStrategy, Component, computed, effect, inject, untracked } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { sumAmounts } from '@zuv/utils';
import { isEpargneRetraite } from '../../core/utils/plan-family';
import { Allocation } from '../../shared/allocation/allocation';
import { AllocationFormComponent } from '../../shared/allocation/allocation-form.component';
import { LineTemplateDirective } from '../../shared/allocation/line-template.directive';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { infosDeblocage } from '../../shared/dispositifs/infos-deblocage/infos-deblocage';
import { dureeBlocageText } from '../../shared/dispositifs/plan-head.component';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { ClickInGlossimDirective } from '../../shared/glossim/click-in-glossim.directive';
import { HelpWidgetComponent } from '../../shared/help/help-widget/help-widget.component';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { AbondeComponent } from '../../shared/regles-abondement/abonde.component';
import { reglesAbondement } from '../../shared/regles-abondement/regles-abondement';
import { SharedModule } from '../../shared/shared.module';
import { type DispositifBO, exclusiveSide, isFondAbondable } from '../dispositifs-bo';
import { PRIME_PROVIDER } from '../prime.provider';
import { supportsPath } from '../supports-choice/path';

/** How the invested part is shared between the plans. */
@Component({
  selector: 'app-dispositifs-choice',
  imports: [
    AbondeComponent,
    AllocationFormComponent,
    AmountTextPipe,
    ClickInGlossimDirective,
    HelpWidgetComponent,
    LineTemplateDirective,
    SharedModule,
    StepComponent,
  ],
  templateUrl: './dispositifs-choice.component.html',
  styles: '.match .btn { margin-top: var(--qeb-3); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DispositifsChoiceComponent {
  private readonly prime = inject(PRIME_PROVIDER);
  private readonly journey = inject(Journey);
  private readonly dialog = dialogOpener();
  private readonly showRules = reglesAbondement();
  protected readonly openInfosDeblocageModal = infosDeblocage();

  private readonly bulletin = this.prime.bulletin()!;
  protected readonly origin = this.prime.origin();
  protected readonly max = this.prime.savedAmount() ?? 0;
  protected readonly lines = this.prime.getDispositifsBO().map(plan => ({
    plan,
    idDispositif: plan.codeDispositifMetier,
    label: plan.libelleDispositifMetier,
    typeDispositif: plan.typeDispositif,
    facts: [dureeBlocageText(plan)],
    min: plan.seuilSouscriptionParFonds,
    /** The sub-plan whose rules are shown. */
    matched: plan.listDispos.find(part =>
      part.positionsSalarieFondsDto.some(fond => isFondAbondable(fond, this.origin.oav)),
    ),
  }));
  protected readonly split = new Allocation({
    total: () => this.max,
    lines: () => this.lines,
    oddCent: 'last',
    initial: () => {
      const unit = this.prime.switchMontantPourcentForm();
      const entries = this.prime
        .dispositifsChoisis()
        .map(plan => [
          plan.codeDispositifMetier,
          unit === 'euros' ? plan.montantSaisi : plan.montantSaisiPercent,
        ]);
      return { unit, entries: Object.fromEntries(entries) };
    },
  });

  protected readonly showEncartPerco = computed(() =>
    this.split.shares().some(({ line }) => line.plan.isAssurantiel || isEpargneRetraite(line.typeDispositif)),
  );
  protected readonly isExclusive =
    this.bulletin.entreprise.habilitationEntreprise?.flagExclusiviteCcbPerco === true;
  private readonly hasBothSides = computed(() => {
    const sides = this.split.shares().map(({ line }) => exclusiveSide(line.typeDispositif));
    return this.isExclusive && sides.includes('RSP') && sides.includes('retraite');
  });
  protected readonly blocked = computed(() => {
    if (!this.lines.length) return 'prime#dispositifs.aucun';
    return this.hasBothSides() ? 'prime#dispositifs.exclusivite.blocage' : this.split.blocker();
  });
  private isAlertOpen = false;

  private readonly optimiser = rxResource({
    params: () => (this.bulletin.abd && this.lines.length > 1) || undefined,
    stream: () => this.prime.getVersement(this.max),
  });
  /** What the optimiser would put into the plans on offer; never into an "ART 83" contract. */
  protected readonly proposal = computed(() =>
    (this.optimiser.hasValue() ? this.optimiser.value() : []).flatMap(payment => {
      const line = this.lines.find(({ idDispositif }) => idDispositif === payment.codeDispositifMetier);
      return line && line.typeDispositif !== 'ART 83' ? { ...payment, line } : [];
    }),
  );
  protected readonly abdOpt = computed(() => sumAmounts(this.proposal().map(one => one.mtAbondement)));

  constructor() {
    effect(() => {
      const asked = this.split.asked();
      if (this.isExclusive && asked?.value) untracked(() => this.onDisplaySaisie(asked.key));
    });
  }

  protected autoDistribution(): void {
    this.split.fill(line => this.proposal().find(one => one.line === line)?.mtVersement);
  }

  protected afficherRegles(
    { libelleDispositifMetier: titreDispositif }: DispositifBO,
    idDispositif: string,
  ): void {
    const { idEnt, oav, cadre } = this.origin;
    this.showRules({ idEnt, idDispositif, oav, cadre, trigger: oav, titreDispositif });
  }

  protected next(): void {
    const actifs = this.split.shares().map(({ line, amount, percent }) => ({
      codeDispositifMetier: line.idDispositif,
      values: { montant: amount, pourcentage: percent },
    }));
    this.prime.addListDipositifsActifs(actifs, this.split.unit() === 'euros' ? 'euros' : 'pourcentage');
    this.journey.go(supportsPath(actifs[0])!);
  }

  /**
   * The plan that the saver is typing in may stay; he is offered to erase the other side. What he has typed decides,
   * since the other side may have left nothing to put there.
   */
  private onDisplaySaisie(code: string): void {
    const dispActuel = this.lines.find(({ idDispositif }) => idDispositif === code)!;
    const kept = exclusiveSide(dispActuel.typeDispositif);
    const others = this.lines.filter(line => (exclusiveSide(line.typeDispositif) ?? kept) !== kept);
    if (!kept || this.isAlertOpen || !others.some(line => this.split.shareOf(line))) return;
    const plans = others.map(({ label }) => label).join(', ');
    this.isAlertOpen = true;
    this.dialog
      .modal({
        title: 'prime#dispositifs.exclusivite.titre',
        msg: {
          key: 'prime#dispositifs.exclusivite.texte',
          interpolation: { plan: dispActuel.label, plans },
        },
        closable: false,
        primaryBtn: {
          label: 'prime#dispositifs.exclusivite.effacer',
          do: () => {
            const asked = this.split.asked()?.value ?? null;
            others.forEach(line => this.split.set(line, null));
            this.split.set(dispActuel, asked);
          },
        },
        secondaryBtn: { label: 'prime#dispositifs.exclusivite.garder' },
      })
      .closed.subscribe({ complete: () => (this.isAlertOpen = false) });
  }
}

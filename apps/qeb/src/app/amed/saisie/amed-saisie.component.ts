/*
 * Lets the saver divide what isn't collected among the options open to him. The provider's rule
 * becomes a fixed list of lines, and an Allocation holds the amounts entered on them, starting
 * from those stored before. On leaving, the amounts are stored by option and only then is the next
 * step asked for, since the fund pages depend on them. Without a next step, validation follows.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import type { CarteDispositifInstructions, OperationAmed } from '../../core/amed/amed.model';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { isEpargneRetraite } from '../../core/utils/plan-family';
import { Allocation } from '../../shared/allocation/allocation';
import { AllocationFormComponent } from '../../shared/allocation/allocation-form.component';
import type { AllocationLine } from '../../shared/allocation/allocation.model';
import { LineTemplateDirective } from '../../shared/allocation/line-template.directive';
import { infosDeblocage } from '../../shared/dispositifs/infos-deblocage/infos-deblocage';
import { ClickInGlossimDirective } from '../../shared/glossim/click-in-glossim.directive';
import { HelpWidgetComponent } from '../../shared/help/help-widget/help-widget.component';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { AMED_PROVIDER } from '../amed.provider';
import { pathOf } from '../fonds/path';
import { dispoLabel, getFaqType } from '../regles';

interface OptionLine extends AllocationLine {
  type: OperationAmed | 'maintien';
  /** The plan that it goes to. */
  carte?: CarteDispositifInstructions;
  dispo: string;
}

/** What stays, by option: left available, locked again, or switched into a plan. */
@Component({
  selector: 'app-amed-saisie',
  imports: [
    AllocationFormComponent,
    ClickInGlossimDirective,
    HelpWidgetComponent,
    LineTemplateDirective,
    SharedModule,
    StepComponent,
  ],
  templateUrl: './amed-saisie.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AmedSaisieComponent {
  private readonly amed = inject(AMED_PROVIDER);
  private readonly journey = inject(Journey);
  private readonly isRetired = !!inject(APP_PROVIDER).individu?.flagRetraiteJustifiee;
  protected readonly openInfosDeblocageModal = infosDeblocage();

  protected readonly montantMax = this.amed.montantReparti()?.current ?? 0;
  /**
   * Field order counts: optionLines() uses amed and isRetired, so both must be set above, and the
   * split below reads this list.
   */
  private readonly lines = this.optionLines();
  protected readonly split = new Allocation({
    total: () => this.montantMax,
    lines: () => this.lines,
    initial: () => ({
      entries: Object.fromEntries(this.lines.map(line => [line.idDispositif, this.stored(line)])),
    }),
  });

  protected readonly afficheWarningRetraite = computed(() =>
    this.split.shares().some(({ line }) => isEpargneRetraite(line.typeDispositif)),
  );
  /** About the plan that the saver is typing in, or the first one. */
  protected readonly faqType = computed(() => {
    const plans = this.lines.filter(({ carte }) => carte);
    // Only lines with a plan have a topic. While the saver types on the maintien line the first
    // plan is used, and with no plan at all the empty object leaves carte undefined, so there is
    // no topic.
    const { carte, type } = plans.find(line => line.idDispositif === this.split.active()) ?? plans[0] ?? {};
    return (
      carte && getFaqType(carte.typeDispositif, carte.libelleCarte, type === 'reblocage' ? 'REINV' : 'ARB')
    );
  });

  protected calculNextPage(): void {
    const shares = (type: OptionLine['type']) => this.split.shares().filter(({ line }) => line.type === type);
    // The first two options have at most one line each, so their first share is the whole amount;
    // switches are kept by plan code. 300 left, 200 locked again and 500 into PEG are stored as
    // maintien 300, reblocage 200 and arbitrage { PEG: 500 }.
    this.amed.setDetailSaisieSteps({
      maintien: shares('maintien')[0]?.amount ?? 0,
      reblocage: shares('reblocage')[0]?.amount ?? 0,
      arbitrage: Object.fromEntries(
        shares('arbitrage').map(({ line, amount }) => [line.carte!.codeDispositifMetier, amount]),
      ),
    });
    this.journey.go(pathOf(this.amed.calculNextStep()) ?? 'validation');
  }

  private stored({ type, carte }: OptionLine): number {
    if (type === 'maintien') return this.amed.repartitionAmedForm()?.maintien ?? 0;
    // The assertion holds because the maintien line, the only one built without a card, has
    // returned above.
    return this.amed.getMontantRepartitionDispositif({ operation: type, code: carte!.codeDispositifMetier });
  }

  private optionLines(): OptionLine[] {
    // The rule has to be loaded before this component is created, as the lines are built from it
    // at once.
    const regle = this.amed.regleAmed()!;
    // idDispositif is a key made for this page, such as 'arbitrage PEG', and not the id of a plan.
    // With the option in it, one plan can have a line for the re-lock and another for the switch
    // without their entries colliding.
    const into = (type: OperationAmed) =>
      (regle[type].isPossible ? regle[type].carteDispositifInstructions : []).map(carte => ({
        type,
        carte,
        idDispositif: `${type} ${carte.codeDispositifMetier}`,
        label: { key: `amed#saisie.${type}`, interpolation: { plan: carte.libelleCarte } },
        typeDispositif: carte.typeDispositif,
        dispo: dispoLabel(type, carte.typeDispositif, this.isRetired),
        min: this.amed.montantMin(),
      }));
    // as const keeps type as the literal 'maintien'; widened to string it wouldn't fit OptionLine.
    const maintien = {
      type: 'maintien',
      idDispositif: 'maintien',
      label: 'amed#option.maintien',
      dispo: 'maintien',
      min: this.amed.montantMin(),
    } as const;
    // Only the first re-lock card gets a line, in step with stepChain, which also takes just the
    // first.
    return [...(regle.maintien ? [maintien] : []), ...into('reblocage').slice(0, 1), ...into('arbitrage')];
  }
}

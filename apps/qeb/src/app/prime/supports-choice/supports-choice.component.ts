/*
 * Spreads the amount of one plan over its funds, estimates the matching, and leads to the next
 * plan or to the summary. The code in the address picks the plan among the chosen ones, and its
 * place there sets the ways back and forward. `split` holds the entries; the instructions derived
 * from it feed both the estimate and `next`, which stores them. When the saver returns, `stored`
 * turns the saved instructions back into entries.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { switchMap, timer } from 'rxjs';
import type { Instruction } from '../../core/operation/bo/bo.model';
import { Allocation } from '../../shared/allocation/allocation';
import { AllocationFormComponent } from '../../shared/allocation/allocation-form.component';
import { type AllocationDraft, lineKey } from '../../shared/allocation/allocation.model';
import { spreadAsHeld } from '../../shared/allocation/as-held';
import { LineTemplateDirective } from '../../shared/allocation/line-template.directive';
import { type PlanLine, planLines } from '../../shared/allocation/plan-lines';
import { PlanHeadComponent, rangText } from '../../shared/dispositifs/plan-head.component';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { MessagePipe } from '../../shared/glossim/message.pipe';
import { Journey } from '../../shared/journey/journey';
import { MatchComponent } from '../../shared/journey/match.component';
import { StepComponent } from '../../shared/journey/step.component';
import { AbondeComponent } from '../../shared/regles-abondement/abonde.component';
import { reglesAbondement } from '../../shared/regles-abondement/regles-abondement';
import { SharedModule } from '../../shared/shared.module';
import { isFondAbondable } from '../dispositifs-bo';
import { PRIME_PROVIDER } from '../prime.provider';
import { supportsPath } from './path';

/** The estimate waits until the saver has stopped typing. */
const PAUSE = 300;

/** The funds of one chosen plan. */
@Component({
  selector: 'app-supports-choice',
  imports: [
    AbondeComponent,
    AllocationFormComponent,
    AmountTextPipe,

    LineTemplateDirective,
    MatchComponent,
    MessagePipe,
    PlanHeadComponent,
    SharedModule,
    StepComponent,
  ],
  templateUrl: './supports-choice.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SupportsChoiceComponent {
  protected readonly prime = inject(PRIME_PROVIDER);
  private readonly journey = inject(Journey);
  private readonly linesOf = planLines();
  private readonly showRules = reglesAbondement();

  /**
   * Read once, and the fields below are fixed by it: another code takes a new component.
   */
  private readonly code: string = inject(ActivatedRoute).snapshot.params['codeDispositifMetier'];
  protected readonly origin = this.prime.origin();
  private readonly actifs = this.prime.dispositifsChoisis();
  /**
   * The code must be that of a chosen plan, because the fields below read the plan at this place.
   */
  protected readonly place = this.actifs.findIndex(plan => plan.codeDispositifMetier === this.code);
  protected readonly plan = this.actifs[this.place]!;
  protected readonly rang = rangText(this.place, this.actifs.length);
  /**
   * For the first plan the index is -1, which finds nothing in an array, so the way back is the
   * choice of plans.
   */
  protected readonly backTo = supportsPath(this.actifs[this.place - 1]) ?? 'dispositifs';

  protected readonly split = new Allocation({
    total: () => this.plan.montantSaisi,
    // The provider's version of the plan comes first, the chosen one serves if there is none. Each
    // line carries the plan's minimum per fund, and where it has no fund the first position of its
    // part decides whether it is matched.
    lines: () =>
      this.linesOf((this.prime.getDispositifById(this.code) ?? this.plan).listDispos).map(line => ({
        ...line,
        min: this.plan.seuilSouscriptionParFonds,
        isAbondable: isFondAbondable(line.fond ?? line.part.positionsSalarieFondsDto[0], this.origin.oav),
      })),
    initial: () => this.stored(),
    oddCent: 'first',
  });
  protected readonly holdsSomething = computed(() => this.split.lines().some(({ held }) => held > 0));

  /** In euros, whatever the unit of the entries. */
  private readonly instructions = computed(() =>
    this.split.shares().map(({ line, amount, percent }): Instruction => ({
      idDispositif: line.idDispositif,
      idFonds: line.fond?.idFonds,
      valeur: amount,
      pourcentage: percent,
    })),
  );

  /**
   * Evaluated once while the page is built, so it must stay below `split`.
   */
  protected readonly isMatched =
    this.prime.bulletin()!.abd && this.split.lines().some(line => line.isAbondable);
  /** With the plans before this one, since they may share a ceiling. */
  protected readonly simulation = rxResource({
    // Undefined sends nothing: there is no estimate without matching, nor while no fund has a
    // share.
    params: () => (this.isMatched && this.instructions().length ? this.instructions() : undefined),
    stream: ({ params }) => {
      // At place 2, the stored instructions of plans 0 and 1 come first, then the entries of this
      // page; the plans after it are left out. The lines of the answer follow this order, so those
      // of the earlier plans lead.
      const all = [...this.actifs.slice(0, this.place).flatMap(plan => plan.instructions), ...params];
      // A change during the pause replaces this stream before anything is sent.
      return timer(PAUSE).pipe(switchMap(() => this.prime.postSimulationAbondement(all)));
    },
  });
  protected readonly abondement = computed(() =>
    this.simulation.hasValue() ? this.simulation.value() : undefined,
  );

  protected autoDistribution(): void {
    void spreadAsHeld(this.split);
  }

  /**
   * A line without a fund asks for the rules with `idFond` undefined, on its plan alone.
   */
  protected afficherRegles({ idDispositif, fond }: PlanLine): void {
    const { idEnt, oav, cadre } = this.origin;
    const titreDispositif = this.plan.libelleDispositifMetier;
    this.showRules({ idEnt, idDispositif, oav, cadre, trigger: oav, titreDispositif, idFond: fond?.idFonds });
  }

  protected next(): void {
    // Stored before the move, because the next page reads the chosen plans and their instructions
    // while it is built. Any unit other than euros is stored as a percentage.
    this.prime.addSupportsChoice(
      this.plan,
      this.instructions(),
      this.split.unit() === 'euros' ? 'euros' : 'pourcentage',
    );
    // After plan 0 of two comes plan 1; after the last the index finds nothing, and the summary
    // follows.
    this.journey.go(supportsPath(this.actifs[this.place + 1]) ?? 'recapitulatif');
  }

  private stored(): AllocationDraft {
    // The unit decides which of the two stored figures comes back: 250 out of 1000 returns as 250
    // in euros, and as 25 otherwise. The keys must be those of the lines, so an instruction
    // without a fund is given an undefined `fond`.
    const unit = this.prime.switchMontantPourcentFormByCode(this.code);
    const entries = this.plan.instructions.map(({ idDispositif, idFonds, valeur, pourcentage }) => [
      lineKey({ idDispositif, fond: idFonds ? { idFonds } : undefined }),
      unit === 'euros' ? valeur : pourcentage,
    ]);
    return { unit, entries: Object.fromEntries(entries) };
  }
}

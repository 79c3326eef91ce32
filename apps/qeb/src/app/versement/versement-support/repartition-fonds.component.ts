import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import type { InstructionVersement, SimulationAbondement } from '@zuv/models';
import { catchError, type Observable, of, switchMap, timer } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { isEpargneRetraite } from '../../core/utils/plan-family';
import { instructionsVersement, withSplit } from '../../core/versement-rachat/dispositif-choisi';
import type {
  DispositifChoisi,
  FondsChoisi,
  PositionChoisie,
} from '../../core/versement-rachat/versement.model';
import { VERSEMENT_PROVIDER } from '../../core/versement-rachat/versement.provider';
import { Allocation } from '../../shared/allocation/allocation';
import { AllocationFormComponent } from '../../shared/allocation/allocation-form.component';
import { type AllocationDraft, lineKey } from '../../shared/allocation/allocation.model';
import { LineTemplateDirective } from '../../shared/allocation/line-template.directive';
import { type PlanLine, planLines } from '../../shared/allocation/plan-lines';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { submission } from '../../shared/forms/submission';
import { MessagePipe } from '../../shared/glossim/message.pipe';
import { MatchComponent } from '../../shared/journey/match.component';
import { StepComponent } from '../../shared/journey/step.component';
import { AbondeComponent } from '../../shared/regles-abondement/abonde.component';
import { reglesAbondement } from '../../shared/regles-abondement/regles-abondement';
import { SharedModule } from '../../shared/shared.module';
import { VersementPlanCardComponent } from '../versement-plan-card.component';
import { pageTag } from '../tags';
import { splitChain } from './split-chain';

interface Line extends PlanLine {
  part: PositionChoisie;
  fond?: FondsChoisi;
  /** A managed part is named by its first fund. */
  idFonds: string;
  isAbondable: boolean;
}

/** A plan's amount over its funds and its managed part, with what the company adds to that. */
@Component({
  selector: 'app-repartition-fonds',
  imports: [
    AbondeComponent,
    AllocationFormComponent,
    AmountTextPipe,
    LineTemplateDirective,
    MatchComponent,
    MessagePipe,
    VersementPlanCardComponent,
    SharedModule,
    StepComponent,
  ],
  templateUrl: './repartition-fonds.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RepartitionFondsComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly versement = inject(VERSEMENT_PROVIDER);
  private readonly linesOf = planLines();
  private readonly showRules = reglesAbondement();
  private readonly aimsAtMatching = this.versement.choixOperation === 'abondement';
  protected readonly isProgramme = !!this.versement.periodicite;

  readonly plan = input.required<DispositifChoisi>();

  protected readonly chain = splitChain(this.plan);
  private readonly lines = computed(() => {
    const { listDispos, typeDispositif, seuilSouscriptionParFonds: min } = this.plan();
    const listsAll = !this.aimsAtMatching || isEpargneRetraite(typeDispositif);
    return this.linesOf(this.versement.getProfilRisque(listDispos)).flatMap((line): Line[] => {
      const fund = line.fond ?? line.part.positionsSalarieFondsDto[0];
      if (!fund || !(listsAll || fund.flagAbondableVV)) return [];
      return [{ ...line, min, idFonds: fund.idFonds, isAbondable: fund.flagAbondableVV }];
    });
  });
  protected readonly split = new Allocation<Line>({
    total: () => this.plan().montantSaisi,
    lines: this.lines,
    initial: () => this.recorded(),
  });
  protected readonly summary = computed(() =>
    this.split.summary(this.plan().libelleDispositifMetier, this.plan().typeDispositif),
  );

  /** What the saver holds on a line; for the matching goal, only on those that earn some. */
  protected readonly weightOf = ({ held, isAbondable }: Line) =>
    isAbondable || !this.aimsAtMatching ? held : 0;
  protected readonly hasHoldings = computed(
    () => this.lines().length > 1 && this.lines().some(line => this.weightOf(line) > 0),
  );

  private readonly instructions = computed(() =>
    this.split.shares().map(({ line: { idDispositif, idFonds }, amount }): InstructionVersement => ({
      idDispositif,
      idFonds,
      valeur: amount,
    })),
  );
  protected readonly isMatched = computed(() => this.lines().some(({ isAbondable }) => isAbondable));
  /** The plans before this one whose matching is known. They may share a ceiling with it, so it is asked for with theirs. */
  protected readonly before = computed(() =>
    this.chain.before().filter(({ mtAbondementBrut }) => mtAbondementBrut !== undefined),
  );
  protected readonly abondement = rxResource({
    params: () => (this.isMatched() && this.instructions().length ? this.instructions() : undefined),
    stream: ({ params }) => timer(300).pipe(switchMap(() => this.simulate(params))),
  });
  protected readonly sending = submission();

  protected next(): void {
    const instructions = this.instructions();
    const isPercent = this.split.unit() === 'pourcentage';
    this.sending.send(
      () => this.simulationOf(instructions),
      simulation => {
        if (instructions !== this.instructions()) return;
        if (simulation)
          for (const plan of this.before())
            this.versement.addSupportsChoice(withSplit(plan, instructionsVersement(plan), simulation));
        const isAbondementInconnu = this.isMatched() && !simulation;
        this.chain.next({
          ...withSplit(this.plan(), instructions, simulation),
          isPercent,
          isAbondementInconnu,
        });
      },
    );
  }

  protected afficherRegles({ idDispositif, fond }: Line): void {
    const { idEntreprise: idEnt, libelleDispositifMetier: titreDispositif } = this.plan();
    this.showRules({ idEnt, idDispositif, oav: 'VV', trigger: 'VV', titreDispositif, idFond: fond?.idFonds });
  }

  protected tagSheet(): void {
    this.app.setTc_vars(pageTag('consultation_placements', this.plan().codeRegroupement));
  }

  /** The matching is the back end's to work out: without its estimate the payment goes on all the same. */
  private simulationOf(instructions: InstructionVersement[]): Observable<SimulationAbondement | undefined> {
    if (!this.isMatched()) return of(undefined);
    if (this.abondement.hasValue()) return of(this.abondement.value());
    return this.simulate(instructions).pipe(catchError(() => of(undefined)));
  }

  private simulate(instructions: InstructionVersement[]): Observable<SimulationAbondement> {
    return this.versement.postSimulationAbondement([
      ...this.before().flatMap(instructionsVersement),
      ...instructions,
    ]);
  }

  private recorded(): AllocationDraft {
    const { isPercent } = this.plan();
    const entryOf = ({ part, fond }: Line) =>
      isPercent
        ? fond
          ? fond.percentSupport
          : part.percentDispo
        : fond
          ? fond.montantSupport
          : part.montantDispo;
    return {
      unit: isPercent ? 'pourcentage' : 'euros',
      entries: Object.fromEntries(this.lines().map(line => [lineKey(line), entryOf(line) ?? 0])),
    };
  }
}

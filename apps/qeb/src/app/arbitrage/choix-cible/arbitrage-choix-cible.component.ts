/*
 * Spreads the amount that one target plan receives over its funds and managed parts. The source,
 * the split between plans and the target funds are read from the provider's entries as the
 * component is built; the `code` input then picks the plan in hand. From these come the envelope,
 * the lines of the allocation and, out of its shares, the lines to store. One rule on small shares
 * serves both the error check and the regrouping, so a share is either refused or moved. Continue
 * stores the result under the plan's code and opens the next plan, or the recap.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import type { DispositifCible } from '@zuv/models';
import type { LigneCible } from '../../core/arbitrage/arbitrage.model';
import { precisionOf, sumParts } from '../../core/arbitrage/echeances';
import { Allocation } from '../../shared/allocation/allocation';
import { AllocationFormComponent } from '../../shared/allocation/allocation-form.component';
import {
  type AllocationLine,
  hasProfil,
  lineKey,
  type Share,
} from '../../shared/allocation/allocation.model';
import { LineTemplateDirective } from '../../shared/allocation/line-template.directive';
import { managedLook } from '../../shared/allocation/plan-lines';
import { PlanHeadComponent, rangText } from '../../shared/dispositifs/plan-head.component';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { ARBITRAGE_PROVIDER } from '../arbitrage.provider';
import { getDernieresDates, getNbresParts, getSource } from '../choix-source/sources';
import { partName } from '../part-name';
import { cheminCible } from './chemin-cible';
import { type Enveloppe, isTropPetite, regrouperPetitesParts } from './petites-parts';

interface Line extends AllocationLine {
  /** What it buys. */
  fonds: readonly { idFonds: string }[];
}

/**
 * A managed part has no single fund, so its `idFonds` is null; `saved` relies on this to rebuild
 * the line's key.
 */
const toLigne = ({ line, amount, percent }: Share<Line>): LigneCible => ({
  idDispositif: line.idDispositif,
  idFonds: line.fond?.idFonds ?? null,
  mtEuro: amount,
  mtPourcent: percent,
});

/** The saver spreads one plan's amount over its funds. Only Continue stores the entries: Back changes nothing. */
@Component({
  selector: 'app-arbitrage-choix-cible',
  imports: [
    AllocationFormComponent,
    AmountTextPipe,
    LineTemplateDirective,
    LoadedDirective,
    PlanHeadComponent,
    SharedModule,
    StepComponent,
  ],
  templateUrl: './arbitrage-choix-cible.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ArbitrageChoixCibleComponent {
  private readonly arbitrage = inject(ARBITRAGE_PROVIDER);
  private readonly journey = inject(Journey);
  private readonly managedLook = managedLook();
  private readonly partName = partName();

  readonly code = input.required<string>();
  /** Set when the recap has opened this step. */
  readonly recap = input<string>();

  /**
   * Source and split must be stored before this step is built: the next field needs a source,
   * while a missing split leaves an empty list of plans.
   */
  private readonly entries = this.arbitrage.entries();
  private readonly source = getSource(this.arbitrage.avoirsEligibles(), this.entries.source!);

  protected readonly getDernieresDates = getDernieresDates;
  private readonly plans = this.entries.repartition ?? [];
  /**
   * Gives -1 for a code that isn't in the split; the envelope then finds no plan and takes an
   * amount of 0.
   */
  private readonly place = computed(() =>
    this.plans.findIndex(plan => plan.codeDispositifMetier === this.code()),
  );
  protected readonly rang = computed(() => rangText(this.place(), this.plans.length));
  /**
   * Several sub-plans can share one plan code, and each brings its own lines.
   */
  protected readonly cibles = computed(() =>
    (this.entries.fondsCibles ?? []).filter(cible => cible.codeDispositifMetier === this.code()),
  );
  /**
   * The first sub-plan lends its name and type to the summary, so at least one target must carry
   * the code.
   */
  protected readonly plan = computed(() => this.cibles()[0]!);
  protected readonly fondsVl = rxResource({
    params: this.cibles,
    stream: ({ params }) =>
      this.arbitrage.getFondsVlCible(params.flatMap(({ fonds }) => fonds.map(({ id }) => id))),
  });

  /**
   * With a source worth 1000 for 50 units and a plan that gets 200, the fraction is 0.2 and the
   * envelope holds 10 units.
   */
  private readonly enveloppe = computed<Enveloppe>(() => {
    const montant = this.plans[this.place()]?.montant ?? 0;
    // The finest fund sets the precision: with funds of 2 and 4 decimals it is 4, and the smallest
    // unit counted is 0.0001.
    const precision = Math.max(...this.source.fonds.map(precisionOf));
    return { montant, precision, nbParts: sumParts(getNbresParts(this.source, montant)) };
  });

  /**
   * The settings are functions because the required `code` input has no value yet while the fields
   * are set up. In euros a share that is too small is refused at once. In percent it is refused
   * only when `lignes` is empty, that is when no other share is large enough to take it.
   */
  protected readonly split: Allocation<Line> = new Allocation({
    total: () => this.enveloppe().montant,
    lines: () => this.cibles().flatMap(cible => this.linesOf(cible)),
    initial: () => this.saved(),
    check: (share, unit) =>
      this.isTooSmall(share) && (unit === 'euros' || !this.lignes().length)
        ? 'arbitrage#cible.montant_min'
        : null,
  });
  private readonly isEuro = computed(() => this.split.unit() === 'euros');
  /**
   * In percent, small shares join the largest. With 50 euros split into 99.99 % and 0.01 %, the
   * second is worth 0.005, less than a cent, so one line of 100 % is left. Amounts typed in euros
   * pass unchanged.
   */
  private readonly lignes = computed(() => {
    const lignes = this.split.shares().map(toLigne);
    return this.isEuro() ? lignes : regrouperPetitesParts(lignes, this.enveloppe());
  });
  protected readonly summary = computed(() =>
    this.split.summary(this.plan().libelleDispositifMetier, this.plan().typeDeDispositif),
  );
  /**
   * Going back visits the plans one by one and hands the recap mark on, whereas Continue from a
   * marked step returns straight to the recap.
   */
  protected readonly backTo = computed(() => {
    const before = this.plans[this.place() - 1];
    if (before) return cheminCible(before) + (this.recap() ? '?recap=1' : '');
    return this.recap() ? 'recapitulatif' : 'choix-dispositif';
  });

  /** Too small to stand alone, in a split that can go on without it. */
  protected isMoved(line: Line): boolean {
    const share = this.split.shareOf(line);
    return !!share && this.isTooSmall(share) && !this.split.errorOf(line);
  }

  protected next(): void {
    this.arbitrage.setCible(this.code(), { isEuro: this.isEuro(), lignes: this.lignes() });
    const after = this.plans[this.place() + 1];
    this.journey.go(after && !this.recap() ? cheminCible(after) : 'recapitulatif');
  }

  private isTooSmall(share: Share<Line>): boolean {
    return isTropPetite(toLigne(share), this.isEuro(), this.enveloppe());
  }

  /**
   * A free part gives one line per fund, a managed part a single line that buys all its funds
   * together.
   */
  private linesOf({ idDispositif, pilote, fonds }: DispositifCible): Line[] {
    const name = this.partName(idDispositif, this.cibles());
    if (!pilote) {
      const group = name || 'shared#allocation.gestion_libre';
      return fonds.map(fond => ({ idDispositif, fond, fonds: [fond], label: fond.libelle, group }));
    }
    const part = this.arbitrage.getPart(idDispositif);
    const look = this.managedLook(part?.profilePilotageDto?.codeProfilDeRisque);
    // What is held there is managed already, and some parts have no profile to choose.
    const isNew = part?.mtBrut === 0 && !!part.grillesPilotageDto?.length && !hasProfil(part);
    // A profile is asked for only when the part is known and holds exactly 0: for an unknown part
    // the comparison fails and nothing is asked.
    return [
      {
        idDispositif,
        fonds,
        ...look,
        facts: [name, ...(look.facts ?? [])],
        needsProfil: isNew ? part : undefined,
      },
    ];
  }

  /**
   * Nothing is returned for a plan without stored entries. Percentages that were regrouped come
   * back inside the largest line, no longer on their own.
   */
  private saved() {
    const saved = this.entries.cibleByDispositif?.[this.code()];
    if (!saved) return undefined;
    const entries = saved.lignes.map(({ idDispositif, idFonds, mtEuro, mtPourcent }) => [
      lineKey({ idDispositif, fond: idFonds ? { idFonds } : undefined }),
      saved.isEuro ? mtEuro : mtPourcent,
    ]);
    return { unit: saved.isEuro ? 'euros' : 'pourcentage', entries: Object.fromEntries(entries) } as const;
  }
}

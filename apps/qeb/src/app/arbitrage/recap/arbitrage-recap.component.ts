/*
 * Presents a fund switch before it is confirmed: sales, purchases, names of pockets and profiles,
 * and valuation data. The order, the source plans and the target funds are read once from the
 * arbitrage provider during construction, so they must be in place before this step opens. The
 * valuation data and the communications arrive later and separately.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { Categorie, type DispositifCible } from '@zuv/models';
import { frenchDay } from '@zuv/utils';
import { forkJoin } from 'rxjs';
import { isEpargneRetraite } from '../../core/utils/plan-family';
import { AlertesSliderComponent } from '../../shared/alertes/alertes-slider/alertes-slider.component';
import { managedLook } from '../../shared/allocation/plan-lines';
import { PlanHeadComponent } from '../../shared/dispositifs/plan-head.component';
import { SeuilPipe } from '../../shared/fonds/seuil/seuil.pipes';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { MessagePipe } from '../../shared/glossim/message.pipe';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { ARBITRAGE_PROVIDER } from '../arbitrage.provider';
import { cheminCible } from '../choix-cible/chemin-cible';
import { partName } from '../part-name';
import { MessageVlComponent } from './message-vl.component';
import { dansSixMois, resumeOf } from './resume';

/** What will be sold and bought, and when each fund is valued. */
@Component({
  selector: 'app-arbitrage-recap',
  imports: [
    AlertesSliderComponent,
    AmountTextPipe,
    MessagePipe,
    MessageVlComponent,
    NgTemplateOutlet,
    PlanHeadComponent,
    SeuilPipe,
    SharedModule,
    StepComponent,
  ],
  templateUrl: './arbitrage-recap.component.html',
  styles: `
    header .btn {
      margin-inline-end: calc(-1 * var(--qeb-3));
    }
    tfoot :is(th, td) {
      padding-bottom: 0;
      border-top: 2px solid var(--qeb-ink);
      color: inherit;
      font: inherit;
      font-weight: 600;
    }
    .fold {
      margin: var(--qeb-4) 0 calc(-1 * var(--qeb-4));
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ArbitrageRecapComponent {
  private readonly arbitrage = inject(ARBITRAGE_PROVIDER);
  /**
   * The call on the right is the imported function; the field keeps the lookup it returns, for
   * profilOf.
   */
  private readonly managedLook = managedLook();
  protected readonly journey = inject(Journey);

  protected readonly isEpargneRetraite = isEpargneRetraite;
  protected readonly cheminCible = cheminCible;
  /**
   * Has to come before summary, which is computed from it as the fields are initialised in order.
   */
  protected readonly ordre = this.arbitrage.ordre()!;
  protected readonly sources = this.arbitrage.planSource!;
  /**
   * The first source stands for the plan, so at least one is expected.
   */
  protected readonly plan = this.sources[0];
  protected readonly fondsCibles = this.arbitrage.entries().fondsCibles ?? [];
  /**
   * Called in a field because partName injects its dependencies, which needs an injection context.
   * The template then uses the returned function.
   */
  protected readonly partName = partName();
  protected readonly summary = resumeOf(this.ordre);
  protected readonly dateDans6Mois = dansSixMois(frenchDay());
  protected readonly communications = toSignal(
    this.arbitrage.getCommunications(Categorie.ARBITRAGE_RECAP_SLIDER_BOTTOM),
  );

  /**
   * forkJoin gives its result once both requests have completed, and one failure fails the pair,
   * so there are never dates for one side alone. Target ids are flattened across plans: two lines
   * in one and one in another make a list of three, with duplicates kept.
   */
  private readonly loadVl = rxResource({
    stream: () =>
      forkJoin({
        source: this.arbitrage.getFondsVlSource(this.ordre.ventes.map(({ fond }) => fond.idFonds)),
        cible: this.arbitrage.getFondsVlCible(
          this.ordre.cibles.flatMap(({ lignes }) => lignes.map(one => one.idFondsCible)),
        ),
      }),
  });
  /** The recap stands without its dates. */
  protected readonly fondsVl = computed(() => (this.loadVl.hasValue() ? this.loadVl.value() : undefined));

  /** Nothing where a plan buys in several pockets: each of its lines then names its own. */
  protected pocheOf({ codeDispositifMetier, naturePoche }: DispositifCible): string | null {
    // Compares the target funds that share the plan's code: pockets "ES" and "ES" give "ES", while
    // "ES" and "CO" give null. If no target fund has that code, every() holds on the empty list
    // and the pocket passed in is returned.
    const parts = this.fondsCibles.filter(one => one.codeDispositifMetier === codeDispositifMetier);
    return parts.every(one => one.naturePoche === naturePoche) ? naturePoche : null;
  }

  /**
   * An unknown part, or one without a managed profile, passes undefined to the lookup, whose
   * result must still have a label.
   */
  protected profilOf(idDispositif: string) {
    return this.managedLook(this.arbitrage.getPart(idDispositif)?.profilePilotageDto?.codeProfilDeRisque)
      .label;
  }
}

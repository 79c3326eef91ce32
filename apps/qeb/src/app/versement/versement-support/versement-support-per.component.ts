import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import {
  type Compartiment,
  type FondsCompartiment,
  PanachageModeGestionEnum,
  PanachagePerimetreEnum,
} from '@zuv/models';
import { map } from 'rxjs';
import { PANACHAGE_PROVIDER } from '../../core/panachage/panachage.provider';
import { partOf } from '../../core/panachage/repartition-cible';
import { netOf } from '../../core/versement-rachat/dispositif-choisi';
import type { DispositifChoisi } from '../../core/versement-rachat/versement.model';
import { VERSEMENT_PROVIDER } from '../../core/versement-rachat/versement.provider';
import { Allocation } from '../../shared/allocation/allocation';
import { AllocationFormComponent } from '../../shared/allocation/allocation-form.component';
import { type AllocationDraft, type AllocationLine, lineKey } from '../../shared/allocation/allocation.model';
import { LineTemplateDirective } from '../../shared/allocation/line-template.directive';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { StepComponent } from '../../shared/journey/step.component';
import { NoSpaceAndSpecCharPipe } from '../../shared/pipes/values.pipe';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { PlanCardComponent } from '../plan-card.component';
import { splitChain } from './split-chain';

interface Line extends AllocationLine {
  fond?: FondsCompartiment;
  /** The managed part's identifier, or the fund's. */
  key: string;
  /** Its share of the allocation in force. */
  pourcentage: number;
}

/** What the fees leave of a payment into one compartment of an insurer-managed plan: as it is invested today, or anew. */
@Component({
  selector: 'app-versement-support-per',
  imports: [
    AllocationFormComponent,
    AmountTextPipe,
    LineTemplateDirective,
    LoadedDirective,
    NoSpaceAndSpecCharPipe,
    PlanCardComponent,
    SharedModule,
    StepComponent,
  ],
  templateUrl: './versement-support-per.component.html',
  styles: '.field { max-width: 22rem; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VersementSupportPerComponent {
  private readonly versement = inject(VERSEMENT_PROVIDER);
  private readonly panachage = inject(PANACHAGE_PROVIDER);

  readonly plan = input.required<DispositifChoisi>();

  protected readonly chain = splitChain(this.plan);
  /** Undefined, which is a failure, when the insurer doesn't know the pocket that was chosen. */
  protected readonly compartiment = rxResource({
    params: this.plan,
    stream: ({ params: { idContratPER, listDispos } }) =>
      this.panachage.getAffiliations(true).pipe(
        map(affiliations => affiliations.find(({ idContrat }) => idContrat === idContratPER)?.compartiments),
        map(all =>
          all?.find(({ codeCompartiment }) => codeCompartiment === listDispos[0]?.codePocheEpargneRetraite),
        ),
      ),
  });
  private readonly loaded = computed(() =>
    this.compartiment.hasValue() ? this.compartiment.value() : undefined,
  );
  protected readonly pilote = computed(() => {
    const compartiment = this.loaded();
    return compartiment && partOf(compartiment, PanachageModeGestionEnum.PILOTE);
  });
  private readonly allLines = computed(() => {
    const compartiment = this.loaded();
    return compartiment ? linesOf(compartiment) : [];
  });

  /** The allocation in force is taken as it is: its lines are locked. */
  protected readonly isApplied = linkedSignal(
    () =>
      this.allLines().length === 1 || (!!this.plan().isReparti && !this.plan().repartitionCible?.modified),
  );
  protected readonly profilDeRisque = linkedSignal(
    () =>
      this.plan().repartitionCible?.investissementAHorizon?.profilDeRisque ??
      this.pilote()?.profilDeRisque ??
      this.pilote()?.profilsDisponible?.[0],
  );
  protected readonly split = new Allocation<Line>({
    total: () => netOf(this.plan()),
    lines: () => this.allLines().map(line => ({ ...line, locked: this.isApplied() })),
    initial: () => this.recorded(),
  });
  protected readonly summary = computed(() =>
    this.split.summary('versement#placement.net', this.plan().typeDispositif),
  );

  protected appliquerRepartition(): void {
    this.isApplied.set(true);
    this.profilDeRisque.set(this.pilote()?.profilDeRisque ?? undefined);
    this.split.setUnit('pourcentage');
    void this.split.spread(({ pourcentage }) => pourcentage);
  }

  protected next(): void {
    const plan = this.plan();
    const modified = !this.isApplied();
    const shares = this.split.shares();
    const profilDeRisque = this.profilDeRisque();
    const repartitionCible = {
      ...this.panachage.buildRepartitionCibleVersement(
        {
          numContrat: plan.numeroContratPER ?? plan.codeDispositifMetier,
          codeCompartiment: this.loaded()!.codeCompartiment,
          choixPerimetre: PanachagePerimetreEnum.FLUX,
          montantVersement: netOf(plan),
          isVersementUnique: this.versement.frequenceVersement === 'unique',
          // An allocation without lines means the one in force.
          lignes: modified
            ? shares.map(({ line, percent }) => ({ key: line.key, montant: percent, profilDeRisque }))
            : [],
        },
        false,
      ),
      modified,
      montantBrutVersement: plan.montantSaisi,
      montantNetVersement: netOf(plan),
      montantFraisVersement: plan.montantFrais,
      tauxFraisVersement: plan.pourcentageFrais,
    };
    const lignesCompartiment = shares.map(({ line: { key, fond }, amount, percent }) => ({
      key,
      ...(fond ? { libelleFonds: fond.libelleFonds } : { profilDeRisque }),
      montant: amount,
      pourcentage: percent,
    }));
    this.panachage.saveReparitionCible(repartitionCible);
    this.chain.next({ ...plan, repartitionCible, lignesCompartiment, isReparti: true, isPercent: true });
  }

  private recorded(): AllocationDraft {
    const { isReparti, lignesCompartiment = [] } = this.plan();
    const shareOf = (line: Line) =>
      (isReparti && lignesCompartiment.find(({ key }) => key === line.key)?.pourcentage) || 0;
    return {
      unit: 'pourcentage',
      entries: Object.fromEntries(this.allLines().map(line => [lineKey(line), shareOf(line)])),
    };
  }
}

function linesOf(compartiment: Compartiment): Line[] {
  const pilote = partOf(compartiment, PanachageModeGestionEnum.PILOTE);
  const libre = partOf(compartiment, PanachageModeGestionEnum.LIBRE);
  const managed = (pilote ? [pilote] : []).map(({ idDispositif, pourcentage }) => ({
    idDispositif,
    pourcentage,
    key: idDispositif,
    label: 'shared#allocation.gestion_pilotee',
  }));
  const free = (libre?.fonds ?? []).map(fond => ({
    fond,
    idDispositif: libre!.idDispositif,
    pourcentage: fond.pourcentage,
    key: fond.idFonds,
    label: fond.libelleFonds,
    group: 'shared#allocation.gestion_libre',
  }));
  return [...managed, ...free];
}

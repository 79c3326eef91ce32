import { computed, linkedSignal } from '@angular/core';
import { type Compartiment, type FondsCompartiment, PanachageModeGestionEnum } from '@zuv/models';
import { type LigneSaisie, partOf } from '../../core/panachage/repartition-cible';
import { Allocation } from './allocation';
import { type AllocationLine, type AllocationOptions, lineKey } from './allocation.model';

export interface CompartmentLine extends AllocationLine {
  fond?: FondsCompartiment;
  /** The managed part's identifier, or the fund's. */
  key: string;
  /** Its share of the allocation in force. */
  pourcentage: number;
}

/** How the form opens. */
export interface CompartmentStart {
  /** In percent. */
  shareOf: (line: CompartmentLine) => number | undefined;
  profilDeRisque?: string;
  isApplied?: boolean;
}

interface Options extends Pick<AllocationOptions<CompartmentLine>, 'total' | 'unit' | 'partial'> {
  /** Absent while it loads. */
  compartiment: () => Compartiment | undefined;
  start: () => CompartmentStart;
}

/** A total spread over the managed part and the free funds of a contract's compartment. Create it in a field. */
export class CompartmentAllocation {
  readonly pilote = computed(() => {
    const compartiment = this.options.compartiment();
    return compartiment && partOf(compartiment, PanachageModeGestionEnum.PILOTE);
  });
  private readonly lines = computed(() => {
    const compartiment = this.options.compartiment();
    return compartiment ? linesOf(compartiment) : [];
  });
  /** A lone line holds everything. */
  readonly isLone = computed(() => this.lines().length === 1);

  /** The allocation in force is taken as it is: its lines are locked. */
  readonly isApplied = linkedSignal(() => !!this.options.start().isApplied);
  private readonly profilInForce = computed(() => this.pilote()?.profilDeRisque ?? undefined);
  /** The managed part's profile isn't known. */
  readonly lacksProfil = computed(() => !!this.pilote() && !this.profilInForce());
  /** The saver chooses it where the one in force isn't known: any other would invest her money anew. */
  readonly profilDeRisque = linkedSignal(() => this.options.start().profilDeRisque ?? this.profilInForce());
  /** To choose from: none where there is only the one in force. */
  readonly profils = computed(() => {
    const offered = this.pilote()?.profilsDisponible ?? [];
    return offered.some(profil => profil !== this.profilInForce()) ? offered : [];
  });
  readonly hasNewProfil = computed(() => this.profilDeRisque() !== this.profilInForce());

  readonly split: Allocation<CompartmentLine>;

  /** What was entered, in the unit of the entries. */
  readonly lignes = computed<LigneSaisie[]>(() =>
    this.lines().map(line => ({
      key: line.key,
      montant: this.split.entries()[lineKey(line)] ?? null,
      profilDeRisque: this.profilDeRisque(),
    })),
  );

  constructor(private readonly options: Options) {
    this.split = new Allocation<CompartmentLine>({
      ...options,
      check: ({ line }) => {
        if (line.fond || this.isApplied() || this.profilDeRisque()) return null;
        return this.profils().length
          ? 'shared#allocation.profil_manquant'
          : 'shared#allocation.profil_inconnu';
      },
      lines: () => this.lines().map(line => ({ ...line, locked: this.isApplied() || this.isLone() })),
      initial: () => ({
        unit: 'pourcentage',
        entries: Object.fromEntries(
          this.lines().map(line => [lineKey(line), options.start().shareOf(line) ?? 0]),
        ),
      }),
    });
  }

  appliquerRepartition(): void {
    this.isApplied.set(true);
    this.profilDeRisque.set(this.profilInForce());
    this.split.setUnit('pourcentage');
    void this.split.spread(({ pourcentage }) => pourcentage);
  }
}

/** The managed part first, then the free funds. */
export function linesOf(compartiment: Compartiment): CompartmentLine[] {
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

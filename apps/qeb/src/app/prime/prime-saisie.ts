import { computed, inject } from '@angular/core';
import { Store } from '@ngxs/store';
import { sumAmounts } from '@zuv/utils';
import { DispositifsState } from '../core/dispositifs/dispositifs.state';
import { IndividuState } from '../core/individu/individu.state';
import { ActiveDisposState } from '../core/operation/bo/active-dispos.state';
import {
  AddActiveDispo,
  AddInstruction,
  BoClearState,
  BoSuccess,
  ClearInstructions,
  ClearInstructionsById,
  RemoveActiveDispo,
} from '../core/operation/bo/bo.action';
import type { ActiveDispo, Instruction } from '../core/operation/bo/bo.model';
import { BoState } from '../core/operation/bo/bo.state';
import type { SwitchValue } from '../core/constants/montant-pourcent';
import type { TwoUses } from '../shared/forms/two-uses/two-uses';
import { type DispositifBO, dispositifsBO } from './dispositifs-bo';
import {
  BulletinOptionClearState,
  PrimeFormClearState,
  SetPrimeForm,
  SetSwitchMontantPourcent,
} from './state/bulletin-option.action';
import { BulletinOptionState } from './state/bulletin-option.state';

export interface DispositifSaisi extends DispositifBO {
  montantSaisi: number;
  /** Of the invested part. */
  montantSaisiPercent: number;
  /** Empty until its funds are chosen. */
  instructions: Instruction[];
}

/** A managed part names no fund. */
const isOffered = ({ listDispos }: DispositifBO, { idDispositif, idFonds }: Instruction) =>
  listDispos.some(
    part =>
      part.idDispositif === idDispositif &&
      (!idFonds || part.positionsSalarieFondsDto.some(fond => fond.idFonds === idFonds)),
  );

/** The half of the facade that holds what the saver has entered. A changed answer drops what was built on it. */
export abstract class PrimeSaisie {
  protected readonly store = inject(Store);

  private readonly dispos = this.store.selectSignal(DispositifsState.allDispositifs);
  private readonly switchByCode = this.store.selectSignal(BulletinOptionState.switchByCode);
  private readonly activeDispos = this.store.selectSignal(ActiveDisposState.getactiveDispos);
  private readonly allInstructions = this.store.selectSignal(BulletinOptionState.instructions);

  readonly individu = this.store.selectSignal(IndividuState.individu);
  readonly bulletin = this.store.selectSignal(BulletinOptionState.bulletin);
  readonly primeForm = this.store.selectSignal(BulletinOptionState.primeForm);
  readonly bo = this.store.selectSignal(BoState.bo);
  readonly savedAmount = this.store.selectSignal(BoState.savedAmount);
  readonly switchMontantPourcentForm = this.store.selectSignal(BulletinOptionState.switchMontantPourcentForm);

  /** They follow the saver's plans, so a profile that he saves shows at once. */
  private readonly offered = computed(() => {
    const operation = this.bulletin()?.operation;
    return operation ? dispositifsBO(this.dispos() ?? [], operation, this.individu()?.idTc) : [];
  });

  /** In the order of their funds' steps. */
  readonly dispositifsChoisis = computed(() =>
    this.activeDispos().flatMap(({ codeDispositifMetier, values }): DispositifSaisi[] => {
      const plan = this.getDispositifById(codeDispositifMetier);
      if (!plan) return [];
      const instructions = this.allInstructions().filter(one => isOffered(plan, one));
      return [
        { ...plan, montantSaisi: values.montant, montantSaisiPercent: values.pourcentage ?? 0, instructions },
      ];
    }),
  );
  readonly instructions = computed(() => this.dispositifsChoisis().flatMap(plan => plan.instructions));
  /** The first chosen plan whose amount is not in funds yet. */
  readonly dispositifASaisir = computed(() =>
    this.dispositifsChoisis().find(
      plan => sumAmounts(plan.instructions.map(one => one.valeur)) !== plan.montantSaisi,
    ),
  );

  /** The plans on offer, the chosen ones last. */
  getDispositifsBO(): DispositifBO[] {
    const chosen = this.dispositifsChoisis();
    const isChosen = (code: string) => chosen.some(plan => plan.codeDispositifMetier === code);
    return [...this.offered().filter(plan => !isChosen(plan.codeDispositifMetier)), ...chosen];
  }

  getDispositifById(code: string): DispositifBO | undefined {
    return this.offered().find(plan => plan.codeDispositifMetier === code);
  }

  getDispositifsChoisis(code: string): DispositifSaisi | undefined {
    return this.dispositifsChoisis().find(plan => plan.codeDispositifMetier === code);
  }

  switchMontantPourcentFormByCode(code: string): SwitchValue {
    return this.switchByCode()[code] ?? 'euros';
  }

  boSuccess(primeForm: TwoUses, maxAdb: number, montantMax: number): void {
    const { current: savedAmount, collected } = primeForm;
    if (savedAmount !== this.savedAmount())
      this.store.dispatch([new RemoveActiveDispo(), new ClearInstructions()]);
    this.store.dispatch([
      new SetPrimeForm(primeForm),
      new BoSuccess({ bo: { savedAmount, collected, maxAdb, montantMax } }),
    ]);
  }

  /** A plan keeps its funds only while its amount stays the same. */
  addListDipositifsActifs(actifs: ActiveDispo[], unit: SwitchValue): void {
    for (const plan of this.dispositifsChoisis()) {
      const active = actifs.find(one => one.codeDispositifMetier === plan.codeDispositifMetier);
      if (active?.values.montant !== plan.montantSaisi) this.deleteSupportsChoice(plan);
    }
    this.store.dispatch([new AddActiveDispo(actifs), new SetSwitchMontantPourcent(unit)]);
  }

  addSupportsChoice(plan: DispositifBO, instructions: readonly Instruction[], unit: SwitchValue): void {
    this.deleteSupportsChoice(plan);
    this.store.dispatch([
      ...instructions.map(instruction => new AddInstruction(instruction)),
      new SetSwitchMontantPourcent(unit, plan.codeDispositifMetier),
    ]);
  }

  deleteSupportsChoice({ listDispos }: DispositifBO): void {
    this.store.dispatch(listDispos.map(({ idDispositif }) => new ClearInstructionsById(idDispositif)));
  }

  clear(): void {
    this.store.dispatch([
      new ClearInstructions(),
      new RemoveActiveDispo(),
      new PrimeFormClearState(),
      new BoClearState(),
      new BulletinOptionClearState(),
    ]);
  }
}

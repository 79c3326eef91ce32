/*
 * Keeps the bonus answer in the store while the saver goes through the steps: the form, the split,
 * the units of entry and the instructions. The handlers replace objects and arrays and do not
 * change them in place, so the selectors notice. There is at most one instruction for a given plan
 * and fund, a rule that `addInstruction` keeps by way of `without`.
 */
import { Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';
import { GlobalReinit } from '../../core/app/app.action';
import {
  AddInstruction,
  ClearInstructions,
  ClearInstructionsById,
  RemoveInstruction,
} from '../../core/operation/bo/bo.action';
import type { Instruction } from '../../core/operation/bo/bo.model';
import {
  BulletinOptionClearState,
  PrimeFormClearState,
  SetBulletin,
  SetPrimeForm,
  SetSwitchMontantPourcent,
} from './bulletin-option.action';
import { BULLETIN_OPTION_INITIAL_STATE, type BulletinOptionModel } from './bulletin-option.model';

type Context = StateContext<BulletinOptionModel>;

/** The bonus that the saver answers for, and what he puts into which fund. */
@State<BulletinOptionModel>({ name: 'BulletinOptionState', defaults: BULLETIN_OPTION_INITIAL_STATE })
@Injectable()
export class BulletinOptionState {
  @Selector()
  static bulletin({ bulletin }: BulletinOptionModel) {
    return bulletin;
  }

  @Selector()
  static primeForm({ primeForm }: BulletinOptionModel) {
    return primeForm;
  }

  @Selector()
  static switchMontantPourcentForm({ switchMontantPourcentForm }: BulletinOptionModel) {
    return switchMontantPourcentForm;
  }

  @Selector()
  static switchByCode({ switchByCode }: BulletinOptionModel) {
    return switchByCode;
  }

  @Selector()
  static instructions({ instructions }: BulletinOptionModel) {
    return instructions;
  }

  @Action(SetBulletin)
  setBulletin(ctx: Context, { payload }: SetBulletin): void {
    // A patch leaves the split and the instructions as they were; dropping those takes
    // `BulletinOptionClearState`.
    ctx.patchState({ bulletin: payload });
  }

  @Action(SetPrimeForm)
  setPrimeForm(ctx: Context, { payload }: SetPrimeForm): void {
    ctx.patchState({ primeForm: payload });
  }

  @Action(PrimeFormClearState)
  primeFormClearState(ctx: Context): void {
    ctx.patchState({ primeForm: undefined });
  }

  @Action(SetSwitchMontantPourcent)
  setSwitch(ctx: Context, { value, codeDispositifMetier: code }: SetSwitchMontantPourcent): void {
    const { switchByCode } = ctx.getState();
    // The units of the other plans are copied along: with A in euros, setting B leaves A in euros.
    // A code that is absent or empty sets the unit of the plans' step.
    ctx.patchState(
      code ? { switchByCode: { ...switchByCode, [code]: value } } : { switchMontantPourcentForm: value },
    );
  }

  /** It replaces the one of the same fund. */
  @Action(AddInstruction)
  addInstruction(ctx: Context, { payload }: AddInstruction): void {
    // The new one goes to the end: with funds 1 and 2 of a plan held, adding 1 again gives the
    // order 2, 1.
    ctx.patchState({ instructions: [...without(ctx, payload), payload] });
  }

  @Action(RemoveInstruction)
  removeInstruction(ctx: Context, { payload }: RemoveInstruction): void {
    ctx.patchState({ instructions: without(ctx, payload) });
  }

  @Action(ClearInstructionsById)
  clearInstructionsById(ctx: Context, { payload }: ClearInstructionsById): void {
    // The payload is the plan's id alone, so its instructions go whatever their fund.
    ctx.patchState({ instructions: ctx.getState().instructions.filter(one => one.idDispositif !== payload) });
  }

  @Action(ClearInstructions)
  clearInstructions(ctx: Context): void {
    ctx.patchState({ instructions: [] });
  }

  @Action([BulletinOptionClearState, GlobalReinit])
  globalReinit(ctx: Context): void {
    // `setState` and not `patchState`: the defaults have no `bulletin` or `primeForm`, and a patch
    // would leave the old ones in place.
    ctx.setState(BULLETIN_OPTION_INITIAL_STATE);
  }
}

/**
 * An entry stays if either id differs, so another fund of the same plan survives. Two entries of
 * one plan whose `idFonds` is undefined count as the same. The result is a new array, and the
 * state itself is left to the caller.
 */
function without(ctx: Context, { idDispositif, idFonds }: Instruction): Instruction[] {
  return ctx
    .getState()
    .instructions.filter(one => one.idDispositif !== idDispositif || one.idFonds !== idFonds);
}

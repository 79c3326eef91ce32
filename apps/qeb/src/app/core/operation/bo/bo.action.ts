import type { ActiveDispo, BoModel, Instruction } from './bo.model';

export enum BoType {
  Bo_REQUEST_SUCCESS = '[Bo] Bo Success',
  Bo_CLEAR_STATE = '[Bo] Bo clear state',
}

/** What changes of the form in hand: other fields keep their values. */
export class BoSuccess {
  static readonly type = BoType.Bo_REQUEST_SUCCESS;
  constructor(readonly payload: Partial<BoModel>) {}
}

export class BoClearState {
  static readonly type = BoType.Bo_CLEAR_STATE;
}

/** All the plans that the saver invests in. */
export class AddActiveDispo {
  static readonly type = '[ActiveDispo] Add';
  constructor(readonly payload: ActiveDispo[]) {}
}

export class RemoveActiveDispo {
  static readonly type = '[ActiveDispo] Remove';
}

// What goes into which fund: kept by the slice of the journey that asks for it

export class AddInstruction {
  static readonly type = '[Instruction] Add';
  constructor(readonly payload: Instruction) {}
}

export class ClearInstructions {
  static readonly type = '[Instruction] Clear';
}

/** Those of one plan. */
export class ClearInstructionsById {
  static readonly type = '[Instruction] Clear instruction By ID';
  constructor(readonly payload: string) {}
}

export class RemoveInstruction {
  static readonly type = '[Instruction] Remove';
  constructor(readonly payload: Instruction) {}
}

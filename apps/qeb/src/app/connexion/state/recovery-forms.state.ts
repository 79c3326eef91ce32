import { Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';
import { GlobalReinit } from '../../core/app/app.action';
import type { RecoveryCode, RecoveryIdentity } from '../two-step-recovery/recovery.model';

/** What the form plugin keeps of a form; `model` is there once the form has been drawn. */
interface FormRecord<T> {
  model?: T;
}

/**
 * The two forms of a recovery. They name a person: they are emptied with the page.
 * Their pages provide the slices with the plugin, `provideStates([…], withNgxsFormPlugin())`: at the start of the
 * application it would bring all of Angular's forms along.
 */
export interface RecoveryFormsModel {
  validationForm: FormRecord<RecoveryIdentity>;
  confirmationForm: FormRecord<RecoveryCode>;
}

const EMPTY: RecoveryFormsModel = { validationForm: {}, confirmationForm: {} };

@State<RecoveryFormsModel>({ name: 'MultifactorRecoveryForms', defaults: EMPTY })
@Injectable()
export class MultifactorRecoveryForms {
  @Selector()
  static forms(forms: RecoveryFormsModel): RecoveryFormsModel {
    return forms;
  }

  @Action(GlobalReinit)
  reinit(ctx: StateContext<RecoveryFormsModel>): void {
    ctx.setState(EMPTY);
  }
}

@State<RecoveryFormsModel>({ name: 'MobileRecoveryForms', defaults: EMPTY })
@Injectable()
export class MobileRecoveryForms {
  @Selector()
  static forms(forms: RecoveryFormsModel): RecoveryFormsModel {
    return forms;
  }

  @Action(GlobalReinit)
  reinit(ctx: StateContext<RecoveryFormsModel>): void {
    ctx.setState(EMPTY);
  }
}

import { createEnvironmentInjector, type EnvironmentInjector } from '@angular/core';
import { provideStates } from '@ngxs/store';
import { IndividuState } from './individu/individu.state';
import { IndividuWesaveState } from './individu/individu-wesave.state';

/** What most areas ask of the saver. A slice that a single area needs comes with that area. */
const SAVER_STATES = [IndividuState, IndividuWesaveState];

export function addSaverStates(parent: EnvironmentInjector): void {
  createEnvironmentInjector([provideStates(SAVER_STATES)], parent);
}

import { createEnvironmentInjector, type EnvironmentInjector } from '@angular/core';
import { provideStates } from '@ngxs/store';
import { AbondementState } from './abondement/abondement.state';
import { DispositifsState } from './dispositifs/dispositifs.state';
import { EntrepriseState } from './entreprise/entreprise.state';
import { FondState } from './fond/fond.state';
import { GraphePiloteState } from './graphe-pilote/graphe-pilote.state';
import { IndividuState } from './individu/individu.state';
import { IndividuWesaveState } from './individu/individu-wesave.state';
import { OptionsPaiementState } from './options-paiement/options-paiement.state';
import { OrganisationState } from './organisation/organisation.state';

/** What most areas ask of the saver. A slice that a single area needs comes with that area. */
const SAVER_STATES = [
  AbondementState,
  DispositifsState,
  EntrepriseState,
  FondState,
  GraphePiloteState,
  IndividuState,
  IndividuWesaveState,
  OptionsPaiementState,
  OrganisationState,
];

export function addSaverStates(parent: EnvironmentInjector): void {
  createEnvironmentInjector([provideStates(SAVER_STATES)], parent);
}

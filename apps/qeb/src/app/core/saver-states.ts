import { AbondementState } from './entreprise/abondement/abondement.state';
import { AlerteState } from './alerte/alerte.state';
import { DispositifsState } from './dispositifs/dispositifs.state';
import { DocumentsState } from './documents/documents.state';
import { EntrepriseState } from './entreprise/entreprise.state';
import { FondState } from './dispositifs/fond/fond.state';
import { GraphePiloteState } from './dispositifs/graphe-pilote/graphe-pilote.state';
import { IndividuDevicesState } from './individu/individu-devices.state';
import { IndividuState } from './individu/individu.state';
import { IndividuWesaveState } from './individu/individu-wesave.state';
import { OperationState } from './operation/operation.state';
import { OptionsPaiementState } from './operation/options-paiement/options-paiement.state';
import { OrganisationState } from './organisation/organisation.state';
import { PopinState } from './alerte/popin.state';

/** The slices that the home page needs; most areas need them too. */
export const STATES = [
  AbondementState,
  AlerteState,
  DispositifsState,
  DocumentsState,
  EntrepriseState,
  FondState,
  GraphePiloteState,
  IndividuDevicesState,
  IndividuState,
  IndividuWesaveState,
  OperationState,
  OptionsPaiementState,
  OrganisationState,
  PopinState,
];

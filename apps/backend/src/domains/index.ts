import type { Routes } from '../http/routes';
import { alerts } from './alerts';
import { appointments } from './appointments';
import { attestations } from './attestations';
import { backOffice } from './back-office';
import { bankAccounts } from './bank-accounts';
import { companies } from './companies';
import { consentRoutes } from './consents';
import { contacts } from './contacts';
import { contracts } from './contracts/routes';
import { devices } from './devices';
import { documents } from './documents';
import { events } from './events';
import { exportOperations } from './export';
import { funds } from './funds';
import { help } from './help';
import { identity } from './identity';
import { incomingTransfers } from './incoming-transfers/routes';
import { investorProfile } from './investor-profile/routes';
import { linkedAccounts } from './linked-accounts';
import { lists } from './lists';
import { mailbox } from './mailbox';
import { managedAllocation } from './managed-allocation/routes';
import { managedParts } from './managed-parts';
import { operations } from './operations';
import { optionForms } from './option-forms/routes';
import { parameters } from './parameters';
import { payments } from './payments/routes';
import { plans } from './plans';
import { push } from './push';
import { recovery } from './recovery';
import { resources } from './resources';
import { retirement } from './retirement/routes';
import { saver } from './saver';
import { serviceRequests } from './service-requests';
import { session } from './session';
import { signInRoutes } from './sign-in';
import { startUp } from './start-up';
import { fundSwitch } from './switch/routes';
import { taxAmounts } from './tax-amounts';
import { testHandles } from './test-handles';
import { uploads } from './uploads';
import { withdrawal } from './withdrawal/routes';

/** Every domain of the back end; each registers its own routes. */
export const DOMAINS: readonly ((routes: Routes) => void)[] = [
  alerts,
  appointments,
  attestations,
  backOffice,
  bankAccounts,
  companies,
  consentRoutes,
  contacts,
  contracts,
  devices,
  documents,
  events,
  exportOperations,
  funds,
  fundSwitch,
  help,
  identity,
  incomingTransfers,
  investorProfile,
  linkedAccounts,
  lists,
  mailbox,
  managedAllocation,
  managedParts,
  operations,
  optionForms,
  parameters,
  payments,
  plans,
  push,
  recovery,
  resources,
  retirement,
  saver,
  serviceRequests,
  session,
  signInRoutes,
  startUp,
  taxAmounts,
  testHandles,
  uploads,
  withdrawal,
];

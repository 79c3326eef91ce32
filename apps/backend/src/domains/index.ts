import type { Routes } from '../routes';
import { alerts } from './alerts';
import { companies } from './companies';
import { plans } from './plans';
import { session } from './session';
import { testHandles } from './test-handles';

/** One file a domain; each registers the routes of its table. */
export const DOMAINS: readonly ((routes: Routes) => void)[] = [
  session,
  plans,
  companies,
  alerts,
  testHandles,
];

import { base } from './environment.base';
import type { Environment } from './environment.model';

/** What belongs to one deployment: the build reads it from the file that SETTINGS names. */
declare const DEPLOYMENT: Partial<Environment>;

/** The shipped record; a development build takes environment.dev.ts in its place. */
export const environment: Environment = { ...base, ...DEPLOYMENT };

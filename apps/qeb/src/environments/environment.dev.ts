import type { Environment } from './environment.model';
import { base } from './environment.base';

export const environment: Environment = { ...base, name: 'dev', production: false };

import type { Environment } from './environment.model';
import { environment as shipped } from './environment';

export const environment: Environment = { ...shipped, name: 'dev', production: false };

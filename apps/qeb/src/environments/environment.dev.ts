import local from '../../../../tools/local-settings.json';
import type { Environment } from './environment.model';
import { base } from './environment.base';

export const environment: Environment = { ...base, ...local, name: 'dev', production: false };

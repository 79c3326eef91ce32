import { build, tag, version } from '../../../../package.json';
import type { Environment } from './environment.model';

/** What all builds have in common: what belongs to one deployment is set when it is built, see docs/deployment.md. */
export const base: Environment = {
  name: 'prd',
  production: true,
  basicAuth: null,
  backEndApiURI: '.',
  path: { icon: 'assets/icons/', image: 'assets/images/' },
  tag,
  appVersion: `${version}.${build}`,
  firebase: null,
  productionSites: [],
  linkDomains: [],
  tagManager: null,
  abTesting: false,
  video: null,
  appStores: {},
  wuzFaq: null,
  wuzDeblocage: null,
  outsideLinks: { beginWith: [], contain: [] },
};

/** Build-time settings of one deployment. Addresses and keys of a deployment never stand in a committed file. */
export interface Environment {
  name: string;
  production: boolean;
  /** "user:password" where the site itself is behind a basic authentication. */
  basicAuth: string | null;
  /** Back-end address without a trailing slash; "." is the site that served the page. */
  backEndApiURI: string;
  path: { icon: string; image: string };
  tag: string;
  appVersion: string;
  /** Push messages in browsers; null switches them off. */
  firebase: FirebaseSettings | null;
  /** Host names of the editions' production sites. */
  productionSites: readonly string[];
  /** Domains, subdomains included, whose links open in the phone application. */
  linkDomains: readonly string[];
  /** Addresses of the tag manager's containers; null switches analytics off. */
  tagManager: { production: string; acceptance: string } | null;
  /** The A/B-testing loaders lie in the folder "kameleoon" of the site. */
  abTesting: boolean;
  /** Video service: host of its player, or a path of this site, and which player to take; null switches videos off. */
  video: { host: string; account: string; player: string } | null;
  /** Each edition's phone application. */
  appStores: Readonly<Record<string, AppStores | undefined>>;
  /** Address of the questions and answers that the edition "wuz" keeps on its own site; null offers ours. */
  wuzFaq: string | null;
  /** Address of that edition's page on early releases; null offers our dialog. */
  wuzDeblocage: string | null;
  /** Links of messages that open apart, besides "https://www.": how they begin, or what they hold anywhere. */
  outsideLinks: { beginWith: readonly string[]; contain: readonly string[] };
}

export interface FirebaseSettings {
  apiKey: string;
  authDomain: string;
  databaseURL: string;
  projectId: string;
  storageBucket: string;
  messagingSenderId: string;
  appId: string;
  /** Public key of the web-push application server. */
  vapidKey: string;
}

export interface AppStores {
  /** Tells the edition's site in a host name. Pages that run without the back end have no other sign of the edition. */
  host?: string;
  /** The application's pages in the two stores. */
  ios?: string;
  android?: string;
}

import { InjectionToken } from '@angular/core';
import type { Params } from '@angular/router';
import type { ActivatedRoute } from '@angular/router';
import type { Article, Device, EnteteMessage, Entreprise, Individu, Page } from '@zuv/models';
import type { Observable } from 'rxjs';
import type { SnackBar } from './app.action';

/** Page view sent to the tag manager. */
export interface TagPage {
  name: string;
  chapter1: string;
  chapter2?: string;
  level2: string | number;
  customVars?: { site: Record<number, string> };
}

export interface TagClick {
  elem: unknown;
  name: string;
  chapter1: string;
  chapter2?: string;
  level2: string | number;
  /** "exit" leaves the application. */
  type: 'action' | 'exit';
}

/** What a route says about the frame around it. */
export interface NavigationData {
  /** Translation key of the page title. */
  title?: string;
  /** False hides the header; a missing value shows it. */
  displayNavbar?: boolean;
  displayAct?: boolean;
  [key: string]: unknown;
}

export interface NavigationExtra {
  relativeTo?: ActivatedRoute;
  state?: Record<string, unknown>;
  replaceUrl?: boolean;
}

/** The members that depend on push messages, the identity vault and the hand-offs to other sites. */
export interface SignInProvider {
  /** The saver has just proved the mobile number: the first-login wizard need not ask again. */
  byPassSms(): void;
  /** Of a click in HTML from outside: a link to the web portal opens it signed in. */
  doSso(event: Event): void;
  /** This device can be reached by push messages. */
  registerPush(): void;
  /** Answers a sign-in somewhere else. Fails when the answer didn't arrive. */
  complete2FALogin(jti: string, valid: boolean, token?: string): Observable<unknown>;
  clearNotification(): void;
  /** Only once this device signs the saver in by face or fingerprint. */
  getActivationTouchId(): Observable<true>;
}

/**
 * The application-wide facade: navigation, loading, session, saver and feature switches.
 * Members that dispatch act when they are called, not when somebody listens.
 */
export interface AppProvider extends SignInProvider {
  // Navigation and history
  navigate(commands: unknown[], queryParams?: Params | null, extras?: NavigationExtra): void;
  /** Opens an outside page: http, https, mailto and tel only. */
  navigateExternal(address: string): void;
  back(): void;
  readonly currentUrl: string;
  readonly previousUrl: string | undefined;
  readonly history: readonly string[];
  pushState(path: string): void;
  popState(): void;
  clearHistory(): void;
  readonly redirectUrl: string | null;
  setRedirectUrl(path: string | null): void;
  readonly navigationData$: Observable<NavigationData>;
  setNavigationData(data: NavigationData): void;

  // Loading and feedback
  setLoading(loading: boolean): Observable<void>;
  isLoading(): Observable<boolean>;
  readonly loading: boolean;
  showSnackBar(bar: SnackBar): void;

  // Session, sign-in and device
  readonly isAuthenticated: boolean;
  getAuthToken(): Observable<string | null>;
  isAuthenticatedAndAuthorized(): Observable<boolean>;
  setAuthTokenForSsoAccess(sso: { authToken: string; loginClone?: string }): Observable<boolean>;
  readonly isSso: boolean;
  readonly isSsoZere: boolean;
  readonly isSsoTirvane: boolean;
  /** An adviser acts in the saver's name. */
  readonly agentCloneur: boolean;
  setTagCloneurInfo(agentCloneur: boolean): void;
  getReinitPwdToken(token: string): Observable<string>;
  readonly currentDevice: Device | undefined;
  getCurrentDevice(): Observable<Device | undefined>;
  getHasFcmToken(): Observable<boolean>;
  readonly pushRegistered: boolean;
  setBiometricsAvailable(available: boolean, kind: string | null, hasStoredSession: boolean): void;
  readonly isBiometricsAvailable: boolean;
  readonly hasStoredSession: boolean;
  readonly isTouchIdEnabled: boolean;
  readonly isTouchIdBypassed: boolean;
  skipTouchId(): Observable<void>;
  getAppObsolete(): Observable<boolean>;
  readonly hasInstalledApp: boolean;
  readonly doneWithCgu: boolean;
  readonly platform: string;
  isPlatformSmartphone(): Observable<boolean>;
  /** Name of the running environment. */
  readonly environment: string;

  // Saver
  /** Undefined until his record is loaded. */
  readonly individu: Individu | undefined;
  /** Asks for the record when somebody listens, at each sign-in. */
  getIndividu(): Observable<Individu>;
  /** He holds a retirement plan. */
  estIndividuPer(): Observable<boolean>;
  /** He receives an annuity. */
  readonly estIndividuSalarieRentier: boolean;

  // What he owns, where he works, and what is open to him. Nothing comes before all that decides is loaded.
  getEntreprise(idEntreprise: string): Observable<Entreprise>;
  /** He has a single contract and no other plan, and it is one of article 83. */
  isMono83(): Observable<boolean>;
  /** False too until the switch is loaded. */
  readonly isReconnaissanceTerminauxActivated: boolean;
  /** He may ask for his annuity. */
  getActivationRentePer(): Observable<boolean>;
  /** He may bring savings in from elsewhere. */
  getActivationDemandeTransfertPer(): Observable<boolean>;
  /** His company offers the retirement simulator. */
  getActivationSimulator(): Observable<boolean>;
  /** His company lets him withdraw online. */
  getActivationRachatMelvor(): Observable<boolean>;
  /** Secure messages wait for him, as far as the alerts of the page in use tell. */
  getAlerteSmbUnread(): Observable<boolean>;
  /** While somebody listens, stores how his plans split for the retirement assessment. */
  disptachUpdateAvoirs(): Observable<unknown>;

  // Contents and resources
  /** As a data URL. An address that doesn't begin with "http" is one of the back end. */
  getBlobResource(address: string): Observable<string>;
  loadExternalContent(name: string): Observable<string>;
  /** There are news that the saver has not read. */
  getHeadersnews(): Observable<boolean>;
  /** One page of the secure mailbox, received or sent; pages count from 1. */
  getHeaderssmb(page: number): Observable<Page<EnteteMessage>>;
  getSentsmb(page: number): Observable<Page<EnteteMessage>>;
  getArticle(article: { articleId: string | number; portalId: string }): Observable<Article>;
  /** The knowledge base answers, and in the saver's language. */
  canAccessKb(): Observable<boolean>;
  getInfoTrafic(clearCache?: boolean): Observable<{ title: string; body: string }>;
  getAppToUpdateInfo(): Observable<{ title: string; body: string; key: true }>;

  // Language, analytics and back end
  readonly activeLng: string;
  initGlossim(): Promise<true>;
  setTc_vars(page: TagPage): void;
  readonly tag: { click(click: TagClick): void };
  /** Back-end address in use, without a trailing slash. */
  readonly url: string;
  setBaseUrl(domain: string): Observable<void>;
  cancelPendingRequests(): void;
}

export const APP_PROVIDER = new InjectionToken<AppProvider>('APP_PROVIDER');

import { InjectionToken } from '@angular/core';
import type { Alerte, Contributions, Entreprise, Individu } from '@zuv/models';
import type { Observable } from 'rxjs';
import type { AlerteRendue, Categorie } from '../core/alerte/alerte.model';
import type { CarteDispositif } from '../core/dispositifs/cartes';
import type { Consentement, DroitsRente } from '../core/individu/individu.model';

/** A plan as the home page shows it: with its amount, or else with an invitation to fill it. */
export interface CarteDashboard extends CarteDispositif {
  displayMontant: boolean;
  displayCallToAction: boolean;
}

/** What came in since January. */
export interface ContributionsAnnee extends Contributions {
  /** Employer matching; absent when it can't be told. */
  abdPercu?: number;
  /** The company works the matching out itself, and has yet to tell it. */
  isModeAbondementEntCalc: boolean;
  /** Where the rest of the matching can be had, and the key of what the link says; absent when nothing is left. */
  abdLink?: string;
  texte?: string;
}

/**
 * Everything that the home page shows. A request leaves when the member is called.
 * A stream fails when what it should give can't be loaded.
 */
export interface DashboardProvider {
  // Saver and company
  getIndividu(reload?: boolean): Observable<Individu>;
  getIndividuDroitsRente(): Observable<DroitsRente>;
  /** As a data address; nothing comes where the company has no logo. */
  getLogoEntreprise(): Observable<string>;
  /** Once. */
  getEntreprise(): Observable<Entreprise>;

  // Plans and what came in
  getCartesDispositifs(): Observable<CarteDashboard[]>;
  /** Employer matching received this year. */
  getAbondement(): Observable<number>;
  getContributions(): Observable<ContributionsAnnee>;

  // Alerts: load them first, the other members then give what has come. An empty list gives nothing.
  loadAlertes(categories: readonly Categorie[], codes: readonly string[]): Observable<true>;
  getAlerteDashboard(): Observable<Alerte[]>;
  getAlertePrime(): Observable<AlerteRendue[]>;
  getCommunications(categorie: Categorie): Observable<AlerteRendue[]>;
  /** The first one, until the saver has closed it. */
  getAlertePopin(): Observable<AlerteRendue>;
  acqAlertePopin(): void;

  // An account elsewhere, linked to this one
  getLinkedAccountAmount(): Observable<number | null>;
  /** Ends with the attempt, however it went: a failure is recorded before, as "LinkAccVisAgregError". */
  linkAccountVisAgreg(identifiant: string, password: string): Observable<void>;
  /** The saver's record learns which account is linked, and is loaded anew. */
  reloadUser(loginVisionAgregee: string): void;
  /** Opens the site of the linked account. */
  ssoLinkedAccount(): void;

  // The savings-aggregation partner
  readonly wesaveConsent: Consentement | undefined;
  getWesaveConsent(): Observable<Consentement>;
  /** Ends without a value when it couldn't be recorded. */
  valideWesaveConsent(): Observable<unknown>;
  getWesaveTotalAmount(): Observable<number>;
  getWesaveUrl(): Observable<{ url: string; token: string }>;
  /** Opens the partner's service. */
  gotoWesave(): Observable<true>;
}

export const DASHBOARD_PROVIDER = new InjectionToken<DashboardProvider>('DASHBOARD_PROVIDER');

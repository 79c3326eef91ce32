import { InjectionToken } from '@angular/core';
import type { Observable } from 'rxjs';
import type { CarteDispositif } from '../core/dispositifs/cartes';

export interface TextesOffres {
  canAccessVrel: boolean;
  /** The credit offer in short, as HTML; empty where it isn't offered. */
  cmsVrel: string;
}

/** Streams fail with their request. */
export interface MesOutilsProvider {
  getListeDispositifs(): Observable<CarteDispositif[]>;
  /** The saver's company offers the partner's loan. */
  canAccessVrel(): Observable<boolean>;
  getTextesOffres(): Observable<TextesOffres>;
  /** The address of a picture; null when it can't be had. */
  getBanniereVrel(): Observable<string | null>;
  /** The whole offer, as HTML. */
  getOffreVrel(): Observable<string>;
}

export const MES_OUTILS_PROVIDER = new InjectionToken<MesOutilsProvider>('MES_OUTILS_PROVIDER');

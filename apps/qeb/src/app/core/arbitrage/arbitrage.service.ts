import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  ARBITRAGE_PATHS,
  type ArbitragePerPost,
  type ArbitragePost,
  type AvoirsEligibles,
  type CompartimentPer,
  type DispositifEligible,
  type GestionFinanciere,
  type MajProfilPlacement,
  type ModeleCotisations,
  PATHS,
  type SupportsPer,
  type SyntheseArbitrage,
  type SyntheseArbitragePer,
} from '@zuv/models';
import { backEndUrl, expecting } from '@zuv/services';
import { getHttpParamsFromObject } from '@zuv/utils';
import type { Observable } from 'rxjs';
import type { CompartimentParams } from './arbitrage.model';

@Injectable({ providedIn: 'root' })
export class ArbitrageService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  getDispositifsEligibles() {
    return this.http.get<{ dispositifs: DispositifEligible[] }>(
      this.url(ARBITRAGE_PATHS.dispositifsEligibles),
      {
        context: expecting({ dispositifs: [{ fonds: [{}] }] }),
      },
    );
  }

  getAvoirsEligibles(idDispositif: string): Observable<AvoirsEligibles> {
    return this.http.get<AvoirsEligibles>(this.url(ARBITRAGE_PATHS.avoirsEligibles, { idDispositif }), {
      context: expecting({ fonds: [{ echeances: [{}] }] }),
    });
  }

  postArbitragesEtendus(body: ArbitragePost): Observable<SyntheseArbitrage> {
    return this.http.post<SyntheseArbitrage>(this.url(ARBITRAGE_PATHS.arbitrages), body, {
      context: expecting({ idOpeInd: 'string' }),
    });
  }

  getPerCompartiments(idContrat: string, numAffilie: string, lang: string) {
    return this.http.get<{ compartiments: CompartimentPer[] }>(
      this.url(PATHS.perCompartiments, { idContrat, numAffilie }),
      { params: { codeLangueIso2: lang }, context: expecting({ compartiments: [{}] }) },
    );
  }

  getPerGestionsFinancieres(compartiment: CompartimentParams, lang: string) {
    return this.http.get<{ gestionsFinancieres: GestionFinanciere[] }>(
      this.url(ARBITRAGE_PATHS.gestionsFinancieres, compartiment),
      { params: { codeLangueIso2: lang }, context: expecting({ gestionsFinancieres: [{}] }) },
    );
  }

  getPerGrillePilotee(compartiment: CompartimentParams, lang: string): Observable<CompartimentPer> {
    return this.http.get<CompartimentPer>(this.url(ARBITRAGE_PATHS.grillePilotee, compartiment), {
      params: { codeLangueIso2: lang },
      context: expecting({ arbitrageHorizon: { series: [{}], dates: [{}] } }),
    });
  }

  /** What the compartment holds; or what it may buy, once `supports` are sold. */
  getPerStockSupElig(
    compartiment: CompartimentParams,
    resource: 'stocks' | 'supportsEligibles',
    lang: string,
    supports: readonly string[] = [],
  ): Observable<SupportsPer> {
    return this.http.get<SupportsPer>(this.url(ARBITRAGE_PATHS[resource], compartiment), {
      params: getHttpParamsFromObject({ codeLangueIso2: lang, supports: supports.length ? supports : null }),
      context: expecting({ arbitrageLibre: { supports: [{}] } }),
    });
  }

  postPerArbitrage(idContrat: string, numAffilie: string, body: ArbitragePerPost) {
    return this.http.post<SyntheseArbitragePer>(
      this.url(ARBITRAGE_PATHS.arbitragesPer, { idContrat, numAffilie }),
      body,
      { context: expecting({ idOpeInd: 'string' }) },
    );
  }

  getCotisationObligatoiresModele() {
    return this.http.get<{ opesIndsModeles: ModeleCotisations[] }>(
      this.url(ARBITRAGE_PATHS.modelesCotisations),
      {
        context: expecting({ opesIndsModeles: [{}] }),
      },
    );
  }

  saveMajProfilPlacement(idContrat: string, body: MajProfilPlacement): Observable<unknown> {
    return this.http.put(this.url(ARBITRAGE_PATHS.modeleCotisations, { idContrat }), body);
  }
}

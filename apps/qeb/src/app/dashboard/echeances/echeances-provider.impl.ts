import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import type { PositionFonds } from '@zuv/models';
import { catchError, EMPTY, filter, map, mergeMap, type Observable, switchMap } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { FILES } from '../../core/device';
import type { CarteDispositif } from '../../core/dispositifs/cartes';
import { NewDispositifRequest } from '../../core/dispositifs/dispositifs.action';
import { DispositifsState } from '../../core/dispositifs/dispositifs.state';
import { DocumentsService } from '../../core/documents/documents.service';
import { ErrorDocumentEnum } from '../../core/error-handler/error-codes';
import { ERROR_PROVIDER } from '../../core/error-handler/error.provider';
import { toZuvError } from '../../core/error-handler/zuv-error';

/** When the saver's money becomes available, and the proof of what he holds. */
@Injectable()
export class EcheancesProviderService {
  private readonly app = inject(APP_PROVIDER);
  private readonly documents = inject(DocumentsService);
  private readonly errors = inject(ERROR_PROVIDER);
  private readonly files = inject(FILES);
  private readonly store = inject(Store);

  /** The funds of one plan with their maturities. */
  getPositionsSalarieFondsDto(codeDispositifMetier: string): Observable<PositionFonds[]> {
    return this.funds(carte => carte.codeDispositifMetier === codeDispositifMetier);
  }

  /** Those of all plans. */
  getDispositifsPositions(): Observable<PositionFonds[]> {
    return this.funds(() => true);
  }

  /** Hands the saver his position certificate. Ends without a value when that fails: the saver is told. */
  getAttestationPositionDoc(): Observable<void> {
    return this.documents.getAttestationPosition().pipe(
      mergeMap(file => this.files.appSaveAs('attestation-de-position', file)),
      catchError((failure: unknown) => {
        this.errors.addError(toZuvError(ErrorDocumentEnum.DOWNLOAD_ATTESTATION_POSITION_ERROR, failure));
        this.app.showSnackBar({ message: 'ui.page.error.generic_error', opts: { duration: 5000 } });
        return EMPTY;
      }),
    );
  }

  /** Of the plans that the saver sees; the page may be the first that he opens. */
  private funds(isWanted: (carte: CarteDispositif) => boolean): Observable<PositionFonds[]> {
    return this.store.dispatch(new NewDispositifRequest()).pipe(
      switchMap(() => this.store.select(DispositifsState.getCartes)),
      filter(cartes => !!cartes),
      map(cartes =>
        cartes
          .filter(carte => isWanted(carte) && carte.typeDispositif !== 'ART39')
          .flatMap(({ listeDispositifsDto }) => listeDispositifsDto)
          .flatMap(({ positionsSalarieFondsDto }) => positionsSalarieFondsDto),
      ),
    );
  }
}

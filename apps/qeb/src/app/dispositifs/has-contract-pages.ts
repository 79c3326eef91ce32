import { inject, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { OrganisationEnum } from '@zuv/models';
import { catchError, of, switchMap, take } from 'rxjs';
import { DISPOSITIFS_PROVIDER } from '../core/dispositifs/dispositifs.provider';
import { PanachageActivation } from '../core/panachage/panachage-activation';

/**
 * Whether a plan is a retirement contract that the account keeper shows on pages of its own; undefined until that is
 * known. False when the switch can't be read: the plans' pages show a contract too. Call it in a field.
 */
export function hasContractPages(codeDispositifMetier: string): Signal<boolean | undefined> {
  const activation = inject(PanachageActivation);
  return toSignal(
    inject(DISPOSITIFS_PROVIDER)
      .getCarteDispositif(codeDispositifMetier)
      .pipe(
        take(1),
        switchMap(({ listeDispositifsDto }) =>
          listeDispositifsDto.some(({ idContratPER }) => idContratPER)
            ? activation.isOn(OrganisationEnum.ACTIVATION_PANACHAGE_CONSULTATION)
            : of(false),
        ),
        catchError(() => of(false)),
      ),
  );
}

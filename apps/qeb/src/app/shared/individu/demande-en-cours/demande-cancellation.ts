import { inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { DemandeService } from '@zuv/models';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { demandesByKind, isOver } from '../../../core/demandes-service/demandes-service.model';
import { DEMANDES_PROVIDER } from '../../../core/demandes-service/demandes-service.provider';
import { dialogOpener } from '../../dialog/dialog-opener';
import { submission } from '../../forms/submission';

/** A request for several changes is cancelled whole. */
function whatElseEnds(demande: DemandeService): string | undefined {
  const { ibanVirement, ibanPrelevement } = demandesByKind([demande]);
  const { length } = demande.activites;
  if (ibanVirement && ibanPrelevement && length <= 2) return 'profil#demande.deux_comptes';
  return length > 1 ? 'profil#demande.ensemble' : undefined;
}

/** Cancels a pending request after a question, and tells how that ended. Call it in a field. */
export function demandeCancellation(): (idDemande: string) => void {
  const app = inject(APP_PROVIDER);
  const provider = inject(DEMANDES_PROVIDER);
  const demandes = toSignal(provider.getDemandes());
  const dialog = dialogOpener();
  const sending = submission();

  const cancel = (id: string) =>
    sending.send(
      () => provider.cancelDS(id),
      () => app.showSnackBar({ message: 'profil#demande.annulee', opts: { duration: 5000 } }),
      failure =>
        app.showSnackBar({
          message: isOver(failure) ? 'profil#demande.plus_en_cours' : 'profil#demande.non_annulee',
          action: 'OK',
          opts: { duration: 10_000 },
        }),
    );

  return idDemande => {
    const demande = demandes()?.find(({ id }) => id === idDemande);
    dialog.modal({
      title: 'ui.component.annulation_operation.titre',
      msg: demande && whatElseEnds(demande),
      primaryBtn: { label: 'ui.component.annulation_operation.confirm', do: () => cancel(idDemande) },
      tertiaryBtn: { label: 'ui.component.annulation_operation.keep' },
    });
  };
}

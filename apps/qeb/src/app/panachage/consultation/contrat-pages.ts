import { inject } from '@angular/core';
import type { PositionDispositif } from '@zuv/models';
import { map } from 'rxjs';
import { faqType, hidesContractGains } from '../../core/dispositifs/consultation';
import { toGrapheCompartiment } from '../../core/dispositifs/graphe-pilote/graphe-pilote';
import { DISPOSITIFS_PROVIDER } from '../../core/dispositifs/dispositifs.provider';
import { PANACHAGE_PROVIDER } from '../../core/panachage/panachage.provider';
import { ExtendedDialogModalConfig } from '../../shared/dialog/dialog-modal.config';
import type { PlanPages } from '../../shared/dispositifs/plan-pages/plan-pages';
import { knownText } from '../../shared/glossim/known-text';
import { TranslatePipe } from '../../shared/glossim/translate.pipe';
import { grapheParams } from '../grille-pilote/graphe-params';

/** The links and rules of a contract's pages. */
export function contratPages(): PlanPages {
  const panachage = inject(PANACHAGE_PROVIDER);
  const dispositifs = inject(DISPOSITIFS_PROVIDER);
  const translate = inject(TranslatePipe);
  const ifKnown = knownText();

  /** A type of contract without a title of its own takes the general one. */
  const titleKey = ({ typeDispositif, modeGestionDispositif }: PositionDispositif) => {
    const part = `part_${modeGestionDispositif.toLowerCase()}`;
    if (modeGestionDispositif === 'PILOTE') return 'ui.component.nav_header.part_pilotee';
    return (
      ifKnown(`ui.component.nav_header.${typeDispositif.toLowerCase()}.${part}`) ?? `panachage#titre.${part}`
    );
  };

  return {
    root: '/panachage',
    linkTo: ({ idDispositif, modeGestionDispositif }) => ({
      path: ['origine', idDispositif, modeGestionDispositif === 'PILOTE' ? 'pilote' : 'libre'],
    }),
    labelsParts: true,
    headOf: part => ({
      title: translate.transform(titleKey(part), { typeDispositif: part.typeDispositif }),
      faqType: faqType(part),
    }),
    hidesGains: hidesContractGains,

    graphePilote: (params, part) =>
      params.profilDeRisque
        ? panachage
            .loadGraphePilote(grapheParams(part, params.profilDeRisque))
            .pipe(map(toGrapheCompartiment))
        : dispositifs.getGraphePilote({ ...params, isPER: true }, part),
    canChangeProfil: ({ grillesPilotageDto }) => !!grillesPilotageDto?.length,
    profilDialog: (dispProfil, _part$, saved) => [
      () => import('../grille-pilote/profil-dialog.component').then(m => m.ProfilDialogComponent),
      new ExtendedDialogModalConfig({
        dialog: dispProfil.sousTypeLegal === 'PERU' ? 'grille-pilote-peru' : 'grille-pilote',
        title: 'versement#ui.page.versement.supports.dispos.risk_profil_update',
        payload: { dispProfil },
        events: { updateProfil: saved },
      }),
    ],
  };
}

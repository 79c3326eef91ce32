import { inject } from '@angular/core';
import { DISPOSITIFS_PROVIDER } from '../core/dispositifs/dispositifs.provider';
import { ExtendedDialogModalConfig } from '../shared/dialog/dialog-modal.config';
import type { ProfilPiloteChange } from '../shared/dispositifs/grille-pilote/grille-pilote.component';
import type { PlanPages } from '../shared/dispositifs/plan-pages/plan-pages';
import { CodeTextPipe } from '../shared/glossim/code-text.pipe';
import { nomReference } from './nom-reference';

/** The links and rules of a plan's pages. */
export function dispositifPages(): PlanPages {
  const dispositifs = inject(DISPOSITIFS_PROVIDER);
  const codeText = inject(CodeTextPipe);
  return {
    root: '/dispositif',
    linkTo({ idDispositif, modeGestionDispositif: mode }, isOneOfSeveral) {
      if (mode === 'PILOTE') return { path: ['pilotee', idDispositif] };
      // Without its name, the page shows all free parts together.
      const isNamed = mode === 'INTEGRAL' || isOneOfSeveral;
      return { path: ['nonPilotee'], queryParams: isNamed ? { type: idDispositif } : undefined };
    },
    labelsParts: false,
    headOf: part => ({ title: nomReference(part, codeText) }),
    hidesGains: ({ dispositifArt83 }) => dispositifArt83,

    graphePilote: (params, part) => dispositifs.getGraphePilote(params, part),
    canChangeProfil: part => !part.dispositifArt83 && !!part.grillesPilotageDto?.length,
    profilDialog: (_part, dispositifs$, saved) => [
      () =>
        import('../shared/dispositifs/dispositifs-dialog/dispositifs-dialog.component').then(
          m => m.DispositifsDialogComponent,
        ),
      new ExtendedDialogModalConfig({
        dialog: 'grille-pilote',
        title: 'versement#ui.page.versement.supports.dispos.risk_profil_update',
        payload: { dispositifs$ },
        events: {
          updateProfil: ({ profil, horizon }: ProfilPiloteChange) =>
            saved({ profilDeRisque: profil, dateHorizon: horizon }),
        },
      }),
    ],
  };
}

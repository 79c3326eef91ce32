import type { PositionDispositif } from '@zuv/models';
import type { GraphePilotePanachageParams } from '../../core/dispositifs/graphe-pilote/graphe-pilote.service';

/** Asks for the glide path of a managed part under a profile; without one, under the first that the part offers. */
export function grapheParams(part: PositionDispositif, profil: string | null): GraphePilotePanachageParams {
  return {
    numContrat: part.idContratPER ?? '',
    numAffilie: part.numeroAffilieRetraite ?? '',
    codeCompartiment: part.codePocheEpargneRetraite ?? '',
    profilDeRisque: profil ?? part.grillesPilotageDto?.[0]?.profilDeRisque ?? '',
  };
}

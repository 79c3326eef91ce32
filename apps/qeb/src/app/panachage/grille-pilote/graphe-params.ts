import type { PositionDispositif } from '@zuv/models';
import type { GraphePilotePanachageParams } from '../../core/dispositifs/graphe-pilote/graphe-pilote.service';

/** Asks for the glide path of a managed part under a profile. */
export function grapheParams(part: PositionDispositif, profilDeRisque: string): GraphePilotePanachageParams {
  return {
    numContrat: part.idContratPER ?? '',
    numAffilie: part.numeroAffilieRetraite ?? '',
    codeCompartiment: part.codePocheEpargneRetraite ?? '',
    profilDeRisque,
  };
}

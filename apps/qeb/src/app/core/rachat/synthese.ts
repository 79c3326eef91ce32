import type { Operation, OrdreRachat, RachatProgramme, SimulationRachat } from '@zuv/models';
import { sumAmounts } from '@zuv/utils';
import type { NetParAvoirs, RachatSynthese } from './rachat.model';

export function netParAvoirsOf(operations: readonly Operation[]): NetParAvoirs {
  const netOf = (avoirs: string) =>
    sumAmounts(operations.filter(({ typeAvoirs }) => typeAvoirs === avoirs).map(one => one.montantNet));
  return { mtDispo: netOf('DISPO'), mtIndispo: netOf('INDISPO') };
}

/** None where some of the money goes elsewhere, to a notary or through the company, or nobody knows yet where to. */
function comptesOf(operations: readonly Operation[]): string[] {
  const comptes = operations.flatMap(({ reglements }) =>
    reglements?.length
      ? reglements.map(({ type, iso, bban }) => (type === 'VIROUT' && iso && bban ? iso + bban : null))
      : null,
  );
  return comptes.every(compte => compte !== null) ? comptes : [];
}

export function syntheseOfRachat(
  { idLotUpload }: OrdreRachat,
  { operationsIndividuellesDto: operations, montantNet }: SimulationRachat,
  nomMotifTag: string,
): RachatSynthese {
  return {
    statut: operations.map(({ statut }) => statut),
    references: operations.map(({ idOpeInd }) => idOpeInd),
    typesAvoirs: operations.map(({ typeAvoirs }) => typeAvoirs),
    idEntreprises: operations.flatMap(({ idEnt }) => idEnt ?? []),
    referencesDS: operations.flatMap(
      ({ typeAvoirs, referenceDS }) => (typeAvoirs !== 'INDISPO' && referenceDS) || [],
    ),
    typeRetrait: 'ponctuel',
    idDemandesSansPieces: operations.flatMap(
      ({ typeAvoirs, idDS }) => (!idLotUpload && typeAvoirs === 'INDISPO' && idDS) || [],
    ),
    montantNet,
    netParAvoirs: netParAvoirsOf(operations),
    comptes: comptesOf(operations),
    nomMotifTag,
  };
}

export function syntheseOfProgramme(programme: RachatProgramme): RachatSynthese {
  return {
    statut: [programme.statut],
    references: [programme.id],
    idEntreprises: [programme.idEnt],
    typeRetrait: 'programme',
    frequence: programme.frequence,
    dateProchEx: programme.dateProchaineExecution,
    nomMotifTag: 'disponible',
  };
}

/** A contract's withdrawal is a service request: its operations come later. */
export function syntheseOfDemande(referenceDS: string, nomMotifTag: string): RachatSynthese {
  return {
    statut: [],
    references: [referenceDS],
    idEntreprises: [],
    typeRetrait: 'ponctuel',
    nomMotifTag,
  };
}

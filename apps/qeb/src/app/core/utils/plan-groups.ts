import type { PositionDispositif } from '@zuv/models';
import { frenchTime, groupBy } from '@zuv/utils';
import { faqType } from '../dispositifs/consultation';
import { isRetraiteCollective } from './plan-family';
import { familyRank } from './plan-order';

/** A sub-plan whose saver may still have to give a risk profile. */
export type DispositifPilote = PositionDispositif & { profilARenseigner?: boolean };

/** The sub-plans of one business plan, as the payment and bonus journeys offer them. */
export interface GroupeDispositifs extends Pick<
  PositionDispositif,
  | 'typeDispositif'
  | 'codeDispositifMetier'
  | 'libelleDispositifMetier'
  | 'dispositifArt83'
  | 'nomEntreprise'
  | 'idEntreprise'
  | 'dureeBlocage'
  | 'codeRegroupement'
  | 'idContratPER'
  | 'numeroAffilieRetraite'
  | 'numeroContratPER'
  | 'sousTypeLegal'
> {
  listDispos: DispositifPilote[];
  /** Texts of equal length, since `ordreDispositifs` compares texts. */
  ordreAffichageDispositif: string;
  ordreAffichageCodeDisp: string;
  /** Voluntary payments go to a tax-deductible or to a non-deductible pocket. */
  flagDeployePacte: boolean;
  /** Risk profile of the managed part. */
  profilDeRisque: string | null;
  /** There is a tax-deductible pocket. */
  natureVVDF: boolean;
  /** The saver wants the tax-deductible pocket. */
  switchPacte: boolean;
  dtAccessEntVV: string;
  /** Topic of the plan's help button. */
  faqEgain: string;
  /** A smaller amount is refused; 0 when the plan has no minimum. */
  seuilSouscriptionParFonds: number;
  isAssurantiel: boolean;
}

/** Marks the managed sub-plans whose risk profile is missing or was only assumed by the company. */
export function getDisposPilotes(dispositifs: readonly PositionDispositif[]): DispositifPilote[] {
  return dispositifs.map(dispositif =>
    dispositif.modeGestionDispositif === 'PILOTE'
      ? { ...dispositif, profilARenseigner: isProfilARenseigner(dispositif.profilePilotageDto) }
      : dispositif,
  );
}

function isProfilARenseigner(profil: PositionDispositif['profilePilotageDto']): boolean {
  if (!profil) return true;
  const complete = ['codeProfilDeRisque', 'dateHorizonPlacement', 'sourceDonneesPilotage'].every(
    field => field in profil,
  );
  const { sourceDonneesPilotage, dateHorizonPlacement: horizon } = profil;
  const expired = !!horizon && frenchTime(horizon) < frenchTime(Date.now());
  return !complete || (sourceDonneesPilotage === 'Entreprise' && expired);
}

export function getNewArrayDispos(dispositifs: readonly PositionDispositif[]): GroupeDispositifs[] {
  return Object.values(groupBy(getDisposPilotes(dispositifs), 'codeDispositifMetier')).map(toGroupe);
}

function toGroupe(listDispos: DispositifPilote[]): GroupeDispositifs {
  const first = listDispos[0]!;
  const pockets = listDispos
    .filter(({ flagDeployePacte }) => flagDeployePacte)
    .map(({ naturePoche }) => naturePoche);
  const flagDeployePacte = pockets.includes('VVDF') || pockets.includes('VVNDF');
  return {
    typeDispositif: first.typeDispositif,
    codeDispositifMetier: first.codeDispositifMetier,
    libelleDispositifMetier: first.libelleDispositifMetier || first.libelleDispositif,
    listDispos,
    dispositifArt83: first.dispositifArt83,
    nomEntreprise: first.nomEntreprise,
    idEntreprise: first.idEntreprise,
    dureeBlocage: first.dureeBlocage,
    codeRegroupement: first.codeRegroupement,
    ordreAffichageDispositif: sortKey(Math.max(...listDispos.map(d => d.ordreAffichageDispositif))),
    ordreAffichageCodeDisp: sortKey(familyRank(first.codeRegroupement) + 1),
    flagDeployePacte,
    profilDeRisque: listDispos.find(d => d.profilePilotageDto)?.profilePilotageDto?.profilDeRisque ?? null,
    natureVVDF: listDispos.some(({ naturePoche }) => naturePoche === 'VVDF'),
    switchPacte: true,
    dtAccessEntVV: first.dtAccessEntVV ?? '',
    faqEgain: faqType({ flagDeployePacte, codeRegroupement: first.codeRegroupement }),
    seuilSouscriptionParFonds: Math.max(...listDispos.map(d => d.seuilSouscriptionParFonds ?? 0)),
    isAssurantiel: first.typeGestionnaire === 'ASSURANCE' && isRetraiteCollective(first.typeDispositif),
    idContratPER: first.idContratPER,
    numeroAffilieRetraite: first.numeroAffilieRetraite,
    numeroContratPER: first.numeroContratPER,
    sousTypeLegal: first.sousTypeLegal,
  };
}

function sortKey(rank: number): string {
  return String(rank).padStart(4, '0');
}

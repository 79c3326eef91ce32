import { type AbonnementWexil, type ContratPer, ID_TC_JYX, type PositionDispositif } from '@zuv/models';
import { getArrondis } from '@zuv/utils';
import { isRetraiteCollective } from '../utils/plan-family';
import { WEXIL_ELIGIBLE } from '../wexil/wexil.model';

/** One plan as the saver knows it, made of its sub-plans. */
export interface CarteDispositif {
  codeDispositifMetier: string;
  codeRegroupement: string;
  typeDispositif: string;
  typeGestionnaire: string;
  nomEntreprise: string;
  libelleCarte: string;
  ordreAffichage: number;
  mtBrut: number;
  mtBrutDispo: number;
  /** What the managed allocation can take care of, also before a subscription. */
  mtBrutWexil: number;
  /** A collective retirement plan that an insurer keeps. */
  isAssurantiel: boolean;
  /** A retirement plan that the account keeper's own insurer keeps … */
  flagPercolaZUV: boolean;
  /** … or another one. */
  flagPercolaAssu: boolean;
  /** Only on a card of several sub-plans. */
  sousTypeLegal?: string | null;
  /** Its money is told apart by origin. */
  flagDeployePacte: boolean;
  /** Absent where the managed allocation is not offered. */
  statutWexil: string | null;
  /** Only with a subscription. */
  statutProjet: string | null;
  /** In the order of their arrival. */
  listeDispositifsDto: PositionDispositif[];
}

/** Adds a sub-plan to the card of its plan, or begins one. */
export function transformDispositifsToCartes(
  cartes: CarteDispositif[],
  dispositif: PositionDispositif,
): CarteDispositif[] {
  const carte = cartes.find(card => card.codeDispositifMetier === dispositif.codeDispositifMetier);
  return carte
    ? cartes.map(card => (card === carte ? addToCarte(card, dispositif) : card))
    : [...cartes, newCarte(dispositif)];
}

function newCarte(dispositif: PositionDispositif): CarteDispositif {
  const { codeRegroupement, typeDispositif, typeGestionnaire, nomEntreprise } = dispositif;
  return {
    codeDispositifMetier: dispositif.codeDispositifMetier || dispositif.codeDispositif,
    codeRegroupement,
    typeDispositif,
    typeGestionnaire,
    nomEntreprise,
    libelleCarte: dispositif.libelleDispositifMetier || dispositif.libelleDispositif,
    ordreAffichage: dispositif.ordreAffichageDispositif,
    mtBrut: dispositif.mtBrut ?? 0,
    mtBrutDispo: dispositif.mtBrutDispo ?? 0,
    mtBrutWexil: dispositif.mtBrutWexIl ?? 0,
    isAssurantiel: isCollectiveInsured(dispositif) && dispositif.typeContrat !== 'PERCOLA',
    ...percolaFlags(dispositif),
    flagDeployePacte: false,
    statutWexil: null,
    statutProjet: null,
    listeDispositifsDto: [dispositif],
  };
}

function addToCarte(carte: CarteDispositif, dispositif: PositionDispositif): CarteDispositif {
  return {
    ...carte,
    ordreAffichage: Math.max(carte.ordreAffichage, dispositif.ordreAffichageDispositif),
    mtBrut: sum(carte.mtBrut, dispositif.mtBrut),
    mtBrutDispo: sum(carte.mtBrutDispo, dispositif.mtBrutDispo),
    mtBrutWexil: sum(carte.mtBrutWexil, dispositif.mtBrutWexIl),
    // the following fields are those of the last sub-plan
    isAssurantiel: isCollectiveInsured(dispositif) && !!dispositif.dispositifAssurance,
    ...percolaFlags(dispositif),
    sousTypeLegal: dispositif.sousTypeLegal,
    listeDispositifsDto: [...carte.listeDispositifsDto, dispositif],
  };
}

const sum = (total: number, amount: number | null | undefined) => getArrondis(total + (amount ?? 0), 2);

const isInsured = ({ typeGestionnaire }: PositionDispositif) => typeGestionnaire === 'ASSURANCE';

const isCollectiveInsured = (dispositif: PositionDispositif) =>
  isInsured(dispositif) && isRetraiteCollective(dispositif.typeDispositif);

const PERCOLA = ['PERU', 'PERCOLA', 'PERCO'];

/** One flag follows the plan's type, the other the type of its contract. */
function percolaFlags(dispositif: PositionDispositif) {
  const { typeDispositif, typeContrat, idTccpDispositif } = dispositif;
  const insured = isInsured(dispositif);
  const own = idTccpDispositif === ID_TC_JYX;
  return {
    flagPercolaZUV: insured && own && PERCOLA.includes(typeDispositif),
    flagPercolaAssu: insured && !own && PERCOLA.includes(typeContrat ?? ''),
  };
}

/** Who receives an annuity sees the contracts that pay it, and no other plan. */
export function filterDispositifsRentier(
  dispositifs: readonly PositionDispositif[],
  contrats: readonly ContratPer[],
): PositionDispositif[] {
  return dispositifs.filter(({ idContratPER }) =>
    contrats.some(({ idContrat }) => idContrat === idContratPER),
  );
}

export function setPacteInfo(carte: CarteDispositif): CarteDispositif {
  return { ...carte, flagDeployePacte: carte.listeDispositifsDto.some(part => part.flagDeployePacte) };
}

/** Where the card stands with the managed allocation: nowhere until it is known who has subscribed to it already. */
export function setWexilInfo(
  carte: CarteDispositif,
  abonnements: readonly AbonnementWexil[] | undefined,
): CarteDispositif {
  if (!abonnements) return carte;
  const parts = carte.listeDispositifsDto;
  const abonnement = abonnements.find(({ idDispositif }) =>
    parts.some(part => part.idDispositif === idDispositif),
  );
  if (abonnement) {
    return { ...carte, statutWexil: abonnement.statutWexIL, statutProjet: abonnement.statutProjet };
  }
  const offered = parts.some(({ mtBrutWexIl }) => typeof mtBrutWexIl === 'number');
  return offered ? { ...carte, statutWexil: WEXIL_ELIGIBLE } : carte;
}

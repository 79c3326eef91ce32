import type {
  FondsEligible,
  InstructionRachat,
  OrdreRachat,
  PositionEligible,
  RachatParams,
  SeuilFonds,
  TypeAvoirs,
} from '@zuv/models';
import { getArrondis, getArrondisInf, getNumberPrecision, splitAmount, sumAmounts } from '@zuv/utils';
import { fondsCcb } from '../../core/operation/operation-facts';
import type { ChoixRemboursement, DataParcours, DispositifForm } from '../../core/rachat/rachat.model';
import { type Ligne, maxOf, sectionsOf } from './plans';

/** All that the lines of a withdrawal are made of. */
export interface Saisie {
  /** Those that the kind of withdrawal draws on. */
  positions: readonly PositionEligible[];
  choix?: ChoixRemboursement;
  seuils?: readonly SeuilFonds[];
  formByDispositif: Readonly<Record<string, DispositifForm>>;
  switchDispositif: Readonly<Record<string, boolean>>;
}

export function instructionsRachat(saisie: Saisie): InstructionRachat[] {
  const { positions, choix, seuils = [] } = saisie;
  if (!choix) return [];
  const lines =
    choix === 'PARTIEL'
      ? partialLines(saisie)
      : totalLines(positions, choix === 'TOTAL-VVDF' || seuils.length > 0);
  return lines.map(line => ({ ...line, ...getSeuilForFond(seuils, line) }));
}

function totalLines(positions: readonly PositionEligible[], apart: boolean): InstructionRachat[] {
  return positions.flatMap(position =>
    position.fonds.flatMap((fond): InstructionRachat[] => {
      const montant = maxOf(fond, false);
      if (apart) return linesOfFond(position, fond, montant, false);
      const nbParts = getArrondis(fond.nbPartsDispo + fond.nbPartsIndispo, precisionOf(fond));
      return [
        {
          ...namesOf(position, fond),
          montant,
          nbParts,
          avoirs: 'TOTAL',
          mtDispo: 0,
          isDispo: fond.nbPartsDispo !== 0,
        },
      ];
    }),
  );
}

function partialLines({ positions, formByDispositif, switchDispositif }: Saisie): InstructionRachat[] {
  return sectionsOf(positions).flatMap(({ position: { codeDispositifMetier: code, idDispositif }, lignes }) =>
    lignes.flatMap(ligne => {
      const { checked, montant } = formByDispositif[code]?.[idDispositif]?.[ligne.key] ?? {};
      const excludeDispo = !!switchDispositif[code];
      return sharesOf(ligne, (checked && montant) || 0, excludeDispo).flatMap(share =>
        linesOfFond(ligne.position, share.fond, share.montant, excludeDispo),
      );
    }),
  );
}

/** What each fund gives for the amount of a line: a managed sub-plan's funds give in proportion, to the cent. */
export function sharesOf({ fond, position }: Ligne, montant: number, excludeDispo: boolean) {
  const fonds = fond ? [fond] : position.fonds;
  const held = fonds.map(one => maxOf(one, excludeDispo));
  const amounts = splitAmount(montant, held, { ceilings: held });
  return fonds
    .map((one, index) => ({ fond: one, montant: amounts[index]! }))
    .filter(share => share.montant > 0);
}

/** Available savings go first. */
function linesOfFond(
  position: PositionEligible,
  fond: FondsEligible,
  montant: number,
  excludeDispo: boolean,
) {
  const line = (avoirs: TypeAvoirs, taken: number, held: number, units: number): InstructionRachat => ({
    ...namesOf(position, fond),
    montant: taken,
    nbParts: taken === held ? units : getArrondisInf((taken * units) / held, 4),
    avoirs,
    mtDispo: avoirs === 'DISPO' ? taken : 0,
    isDispo: avoirs === 'DISPO',
  });
  const dispo = excludeDispo ? 0 : Math.min(montant, fond.mtBrutDispo);
  const indispo = sumAmounts([montant, -dispo]);
  return [
    ...(dispo ? [line('DISPO', dispo, fond.mtBrutDispo, fond.nbPartsDispo)] : []),
    ...(indispo ? [line('INDISPO', indispo, fond.mtBrutIndispo, fond.nbPartsIndispo)] : []),
  ];
}

function namesOf({ idDispositif, idEnt }: PositionEligible, { idFonds, libelleFonds }: FondsEligible) {
  return { idDispositif, idFonds, libelleFonds, idEnt };
}

type FondOfPlan = Pick<SeuilFonds, 'idDispositif' | 'idFonds'>;

export const isSameFond = (a: FondOfPlan, b: FondOfPlan): boolean =>
  a.idDispositif === b.idDispositif && a.idFonds === b.idFonds;

function getSeuilForFond(seuils: readonly SeuilFonds[], line: FondOfPlan): Partial<InstructionRachat> {
  const found = seuils.find(seuil => isSameFond(seuil, line));
  if (!found) return {};
  const { sensPlancher, id, type } = found.instrument;
  return { seuil: found.seuil, sensPlancher, idInstrumentDeclenchement: id, type };
}

/** Decimals of a fund's units. */
function precisionOf({ nbPartsDispo, nbPartsIndispo }: FondsEligible): number {
  return Math.max(getNumberPrecision(nbPartsDispo), getNumberPrecision(nbPartsIndispo)) || 4;
}

function unitsOf(montant: number, fond: FondsEligible, excludeDispo: boolean): number {
  return (
    (montant * ((excludeDispo ? 0 : fond.nbPartsDispo) + fond.nbPartsIndispo)) / maxOf(fond, excludeDispo)
  );
}

/** The units that an amount stands for, rounded down. */
export function calculPartFond(montant: number, fond: FondsEligible, excludeDispo: boolean): number {
  return getArrondisInf(unitsOf(montant, fond, excludeDispo), precisionOf(fond));
}

/** Why an amount that was entered sells nothing. */
export function controlMinValueFond(
  montant: number,
  fond?: FondsEligible,
): 'noValue' | 'montantFaible' | null {
  if (!montant) return 'noValue';
  return fond && !getArrondis(unitsOf(montant, fond, false), 4) ? 'montantFaible' : null;
}

/** Whether the company may pay all of it, which only a simulation can tell. */
export function getPresenceCCBInCurrentRachat(
  instructions: readonly InstructionRachat[],
  choix?: ChoixRemboursement,
): boolean {
  const lignes = instructions.map(({ idFonds, libelleFonds: nomFonds }) => ({ idFonds, nomFonds }));
  const { isCCB, isPartielCCB } = fondsCcb(lignes);
  return isCCB || (choix === 'PARTIEL' && isPartielCCB);
}

/** The simulated request, with its proofs where it releases anything early, and its destination. */
export function ordreOf(
  params: RachatParams,
  data: DataParcours | undefined,
  toNotaire: boolean,
): OrdreRachat {
  const needsProofs = params.type === 'TOTAL' || params.instructions.some(({ avoirs }) => avoirs !== 'DISPO');
  const proofs = needsProofs &&
    data?.lotUpload && {
      idLotUpload: data.lotUpload,
      flagAttestationSimplifiee: data.flagAttestationSimplifiee ?? undefined,
    };
  return {
    ...params,
    ...proofs,
    ...(toNotaire && { flagBlocageDispo: true }),
    flagReglementTiers: toNotaire,
  };
}

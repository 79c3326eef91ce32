/*
 * Works out what a saver can do with an operation and in which order the pages follow, in
 * functions that keep no state. The target instructions are first grouped into cards; regleAmed
 * reads these to tell which options are open, and stepChain combines them with the amounts chosen
 * to give the ordered steps. Cards must therefore be built before either is called. The remaining
 * functions choose a unit, a label key or a help topic.
 */
import type { DispositifEntreprise, InstructionOperation, Operation, PositionDispositif } from '@zuv/models';
import { removeDuplicates } from '@zuv/utils';
import {
  type AmedModel,
  type CarteDispositifInstructions,
  type CartesAmed,
  type OperationAmed,
  type RepartitionDispositif,
  type StepAmed,
  stepKey,
} from '../core/amed/amed.model';
import { isEpargneRetraite } from '../core/utils/plan-family';
import { familyRank, sortByCodeRegroupement } from '../core/utils/plan-order';

/**
 * The cards are filled in even when isPossible is false, so test isPossible before using them.
 */
interface OptionAmed {
  isPossible: boolean;
  carteDispositifInstructions: CarteDispositifInstructions[];
}

/** What the saver is offered. */
export interface RegleAmed extends Record<OperationAmed, OptionAmed> {
  rachat: boolean;
  maintien: boolean;
  /** Something can stay in the plans, one way or another. */
  epargne: boolean;
}

/** An option is offered only with the lines that its share would be sent on. */
export function regleAmed(operation: Operation, cartes: CartesAmed): RegleAmed {
  // Without specifiqueEcheanceLegale the three flags are undefined: switch and re-lock are closed,
  // but collection can still be open through a default of REMB.
  const { asArbitrage, asReblocage, asRachat } = operation.specifiqueEcheanceLegale ?? {};
  const byDefault = operation.operationCollective?.optionDefautEcheanceLegale;
  const option = (isOffered: boolean | undefined, cards: CarteDispositifInstructions[]) => ({
    isPossible: !!isOffered && cards.length > 0,
    carteDispositifInstructions: cards,
  });
  const arbitrage = option(asArbitrage, cartes.arbitrage);
  const reblocage = option(asReblocage, cartes.reblocage);
  // No flag opens this one: it depends on the default alone, and a missing collective operation
  // closes it.
  const maintien = byDefault === 'MAINT_DISPO';
  return {
    arbitrage,
    reblocage,
    rachat: (!!asRachat || byDefault === 'REMB') && !!instructionRachat(operation),
    maintien,
    epargne: maintien || arbitrage.isPossible || reblocage.isPossible,
  };
}

export const instructionRachat = ({ instructions }: Operation) =>
  instructions.find(({ type }) => type === 'RACH_TIT');

/** The target lines of one type, plan by plan. A plan that the saver doesn't hold is named as his company names it. */
export function getCarteDispositifInstructions(
  instructions: readonly InstructionOperation[],
  type: 'ARB' | 'REINV',
  offered: readonly DispositifEntreprise[],
  held: readonly PositionDispositif[],
): CarteDispositifInstructions[] {
  const targets = instructions.filter(one => one.indicateurArbitrage === 'Cible' && one.type === type);
  // Each plan id is taken once, and its lines are gathered below. A plan that is neither held nor
  // offered returns an empty list, which flatMap drops.
  const groups = removeDuplicates(targets, 'idDispositif').flatMap(({ idDispositif: id }) => {
    const own = held.find(({ idDispositif }) => idDispositif === id);
    const ofCompany = offered.find(({ idDispositif }) => idDispositif === id);
    const plan = own ?? ofCompany;
    if (!plan) return [];
    // The company's entry decides when there is one. The saver's position is asked only for a plan
    // not offered, and there the mode has another field and another spelling.
    const gestionPilote = ofCompany
      ? ofCompany.modeDeGestion === 'Piloté'
      : plan.modeGestionDispositif === 'PILOTE';
    const lines = targets
      .filter(({ idDispositif }) => idDispositif === id)
      .map(one => ({
        ...one,
        fondOrigine: own?.positionsSalarieFondsDto.find(f => f.idFonds === one.idFonds),
      }));
    // The two halves prefer opposite sources: plan, which names the card, is the saver's position
    // first, while dispositif is the company's entry first.
    return { plan, info: { dispositif: { ...(ofCompany ?? plan), gestionPilote }, instructions: lines } };
  });
  // This has to come before the cards are filled, since they take their parts in this order. The
  // sort is stable, so parts of the same mode keep the order of the instructions.
  groups.sort((a, b) => Number(b.info.dispositif.gestionPilote) - Number(a.info.dispositif.gestionPilote));

  const cartes = new Map<string, CarteDispositifInstructions>();
  for (const { plan, info } of groups) {
    const { codeDispositifMetier, typeDispositif, codeRegroupement } = plan;
    // The first group with a code creates the card and gives it its name and family; later ones
    // only add their part.
    const carte = cartes.get(codeDispositifMetier) ?? {
      codeDispositifMetier,
      typeDispositif,
      codeRegroupement,
      libelleCarte: plan.libelleDispositifMetier,
      ordreAffichage: plan.ordreAffichageDispositif,
      infoDispositifInstructions: [],
    };
    carte.infoDispositifInstructions.push(info);
    cartes.set(codeDispositifMetier, carte);
  }
  return [...cartes.values()].sort((a, b) => familyRank(a.codeRegroupement) - familyRank(b.codeRegroupement));
}

/** One step for each option that has an amount: the re-lock, then the switches in the order of their plans. */
export function stepChain({ reblocage, arbitrage }: RepartitionDispositif, cartes: CartesAmed): StepAmed[] {
  const steps = (operation: OperationAmed, cards: CarteDispositifInstructions[]) =>
    cards.map(({ codeDispositifMetier: code }) => ({ operation, code }));
  // An amount of 0 and a missing code both drop the card. filter returns a new array, so the sort
  // below leaves cartes.arbitrage in its own order.
  const switched = cartes.arbitrage.filter(carte => arbitrage[carte.codeDispositifMetier]);
  // The re-lock is one amount without a plan code, so it goes to the first card only and gives at
  // most one step.
  return [
    ...steps('reblocage', reblocage ? cartes.reblocage.slice(0, 1) : []),
    ...steps('arbitrage', switched.sort(sortByCodeRegroupement())),
  ];
}

/** The recap speaks the unit of the last step. */
export function isRecapInEuro(steps: readonly StepAmed[] = [], switchForm: AmedModel['switchForm']): boolean {
  // An empty chain and a step without a stored unit both count as euros; only 'pourcentage' gives
  // false.
  const last = steps.at(-1);
  return !last || switchForm?.[stepKey(last)]?.switchValue !== 'pourcentage';
}

/** When the money of an option can be had; the end of a key. */
export function dispoLabel(type: string, typeDispositif: string, flagRetraiteJustifiee: boolean): string {
  const isRetraite = isEpargneRetraite(typeDispositif);
  // The flag counts for a switch alone: into a PERCO it gives 'disp' when set and 'disp_retraite'
  // when not.
  if (type === 'arbitrage') return isRetraite && !flagRetraiteJustifiee ? 'disp_retraite' : 'disp';
  if (type === 'reblocage') return isRetraite ? 'disp_retraite' : 'disp_cinq_ans';
  return 'maintien';
}

/**
 * ope matters only outside retirement savings, where 'ARB' gives K9RW_AMED_PEE_ARB. For a
 * retirement plan the label must be exactly 'PER COL', space included, to get the first key.
 */
export function getFaqType(typeDispositif: string, libelle: string, ope: string): string {
  if (!isEpargneRetraite(typeDispositif)) return `K9RW_AMED_PEE_${ope}`;
  return libelle === 'PER COL' ? 'K9RW_AMED_PERCOL' : 'K9RW_AMED_PERCO';
}

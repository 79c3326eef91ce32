import type { PositionsEligibles, SeuilFonds } from '@zuv/models';
import { withAnswer } from '../store/answers';
import { withoutIndispo } from './positions-eligibles';
import {
  type ChoixRachat,
  type DataParcours,
  type FormsProgramme,
  FrequenceRachat,
  parcoursKey,
  type RachatModel,
  TypeParcoursRachat,
} from './rachat.model';

// What each entry of the saver does to those that he made before.

export function withDataParcours(state: RachatModel, data: DataParcours): RachatModel {
  const key = parcoursKey(state);
  return {
    ...state,
    parcoursMotif: { ...state.parcoursMotif, [key]: { ...state.parcoursMotif[key], ...data } },
  };
}

/** What the current case can draw on, read anew. */
export function withPositions(state: RachatModel, positions: PositionsEligibles): RachatModel {
  const isDispo = state.typeParcours === TypeParcoursRachat.DISPO;
  return withDataParcours(
    { ...state, positionsEligiblesDispo: isDispo ? positions : undefined },
    { positionsEligibles: isDispo ? withoutIndispo(positions) : positions },
  );
}

/** The request that is sent is the one that was simulated: it must not outlive the entries that it was made of. */
export function withoutSimulation(state: RachatModel): RachatModel {
  return { ...state, rachatParams: undefined, rachatSimulationResponse: undefined };
}

/** Other amounts may be paid in another way. */
export function withNewAmounts(state: RachatModel): RachatModel {
  return { ...withoutSimulation(state), isFullEntPay: undefined, isReglementValidated: undefined };
}

export function resetAllDispositifForm(state: RachatModel): RachatModel {
  return {
    ...withNewAmounts(withDataParcours(state, { seuils: undefined })),
    formByDispositif: {},
    switchDispositif: {},
  };
}

/** Replaces the threshold of a fund, or removes it when there is no new one. */
export function withSeuil(
  state: RachatModel,
  { idDispositif, idFonds }: Pick<SeuilFonds, 'idDispositif' | 'idFonds'>,
  seuil?: SeuilFonds,
): RachatModel {
  const seuils = [...(state.parcoursMotif[parcoursKey(state)]?.seuils ?? [])];
  const place = seuils.findIndex(held => held.idDispositif === idDispositif && held.idFonds === idFonds);
  seuils.splice(place < 0 ? seuils.length : place, 1, ...(seuil ? [seuil] : []));
  return withoutSimulation(withDataParcours(state, { seuils }));
}

/** Another journey type, company or case starts without the kind, the amounts and the destination of the last. */
function withParcours(state: RachatModel, typeParcours: TypeParcoursRachat, form?: ChoixRachat): RachatModel {
  const caseOf = (one?: ChoixRachat) => JSON.stringify({ ...one, dateMotif: undefined });
  const isSame = typeParcours === state.typeParcours && caseOf(form) === caseOf(state.choixRachatForm);
  const kept = isSame
    ? withoutSimulation(state)
    : {
        ...resetAllDispositifForm(state),
        choixRemboursement: undefined,
        modeReglement: undefined,
        isUploadIbanNotaireValidated: undefined,
      };

  // A case's positions depend on its company and its date: its first step loads them.
  const dispo = typeParcours === TypeParcoursRachat.DISPO ? state.positionsEligiblesDispo : undefined;
  return withDataParcours(
    { ...kept, typeParcours, choixRachatForm: form },
    { positionsEligibles: dispo && withoutIndispo(dispo) },
  );
}

const FORMS_PROGRAMME = [
  'frequenceForm',
  'souhaitEpargneForm',
  'montantPeriodeForm',
  'montantPercuForm',
] as const;

export function started(
  state: RachatModel,
  typeParcours: TypeParcoursRachat,
  form?: ChoixRachat,
): RachatModel {
  const fresh = withAnswer(state, FORMS_PROGRAMME, { frequenceForm: undefined });
  return withParcours(fresh, typeParcours, form);
}

export function withFormProgramme(state: RachatModel, answer: FormsProgramme): RachatModel {
  const answered = withAnswer<RachatModel>(state, FORMS_PROGRAMME, answer);
  if (!answer.frequenceForm) return answered;
  const isProgramme = answer.frequenceForm.frequence === FrequenceRachat.PROGRAMME;
  return withParcours(answered, isProgramme ? TypeParcoursRachat.DISPO_PROG : TypeParcoursRachat.DISPO);
}

/*
 * Takes the request to have a retirement contract paid out as an annuity. Both routes first find
 * the plan from the contract and affiliate number in the path. The posting route compares the
 * answers with an earlier request for the same contract, checks that the contract allows them,
 * then opens a request and sets its state by the documents already uploaded. An alert and an entry
 * in the journal follow.
 */
import { isDeepStrictEqual } from 'node:util';
import { type DemandeService, MotifRente, PATHS } from '@zuv/models';
import { z } from 'zod';
import { found, Refusal } from '../../http/refusal';
import type { Routes, SaverCall } from '../../http/routes';
import { alertsFor } from '../../records/alerts';
import { addEvent } from '../../records/journal';
import { openRequest, piecesOfRequest, requests } from '../../records/requests';
import { batchOf } from '../../records/uploads';
import { proofsMissing } from '../../savers/alerts';
import { ANNUITY_ASKED } from '../../savers/events';
import { contractParts } from '../../savers/portfolio';
import { ANNUITY_PERIODS } from '../lists';

/**
 * The answers are stored in the request and compared with it when it comes again, so a field added
 * here also decides what counts as a repetition.
 */
const ANSWERS = z.object({
  flagResFisc: z.boolean(),
  flagAdherentCfe: z.boolean(),
  flagReversion: z.boolean(),
  canal: z.string(),
  periodicite: z.string(),
  commentaire: z.string(),
});

const subTypeOf = (flagReversion: boolean) => (flagReversion ? MotifRente.REVERSION : MotifRente.SIMPLE);

/**
 * The first part found is enough, as only its plan is used.
 */
const planOf = (call: SaverCall<typeof PATHS.rente | typeof PATHS.sousTypeRente>) =>
  found(contractParts(call, call.params.idContrat, call.params.numAffilie)[0]).part.plan;

/** The request to have a retirement contract paid out as an annuity. */
export function annuity(routes: Routes): void {
  routes.get(PATHS.sousTypeRente, call => {
    // Called only to refuse a contract that isn't found among the saver's.
    planOf(call);
    return { sousType: subTypeOf(call.query.flag('flagReversion')) };
  });

  routes.post(PATHS.rente, call => {
    call.needs('individuOperation.valider');
    const { type, contract, annuityForm = 'STANDARD' } = planOf(call);
    const idContrat = found(contract).id;
    const answers = call.body.read(ANSWERS);
    const batch = call.body.optional('idLotUpload');
    // The batch of documents is part of the comparison below: the same answers with another batch
    // are no repetition and end in 409.
    const rente = { idContrat, ...answers, idLotUpload: batch };
    const earlier = requestOf(call, idContrat);
    // A telephone may send it twice.
    if (isDeepStrictEqual(earlier?.activites[0]?.rente, rente)) return { referenceOp: earlier?.referenceDS };
    // Reached only when the answers differ, since an identical request has already been given its
    // old reference.
    if (earlier) throw new Refusal(409, 'Une demande de rente est déjà en cours.');
    if (type === 'ART82') throw new Refusal(422, 'La rente de ce contrat ne se demande pas en ligne.');
    // Only a plan of the STANDARD form, which is also assumed when none is given, has its rhythm
    // checked against the list.
    if (annuityForm === 'STANDARD' && !ANNUITY_PERIODS.some(([nom]) => nom === answers.periodicite)) {
      throw new Refusal(422, 'Choisissez le rythme de votre rente.');
    }
    const sent = batch ? batchOf(call, batch).map(({ packId }) => packId) : [];
    const request = openRequest(call, { rente }, null, subTypeOf(answers.flagReversion));
    // The documents are optional: the request waits for those that didn't come with it.
    const pieces = piecesOfRequest(request);
    for (const piece of pieces.filter(({ packId }) => sent.includes(packId))) piece.statut = 'Recu';
    // With three pieces of which two were sent, this is false and the request waits as ATT_PJ.
    // With no pieces at all, every gives true and it counts as complete.
    request.flagUpload = pieces.every(({ statut }) => statut === 'Recu');
    if (!request.flagUpload) request.statut = 'ATT_PJ';
    alertsFor(call).shown.push(proofsMissing(request.id));
    addEvent(call, ANNUITY_ASKED);
    return { referenceOp: request.referenceDS };
  });
}

function requestOf(call: SaverCall, idContrat: string): DemandeService | undefined {
  // Activities of other kinds have no rente, hence the optional access: they simply don't match.
  return requests(call).find(({ activites }) =>
    activites.some(({ rente }) => (rente as { idContrat?: string } | undefined)?.idContrat === idContrat),
  );
}

import {
  type BaseJuridique,
  type DemandeService,
  type Operation,
  type PositionsEligibles,
  RACHAT_PATHS,
  RIB_NOTAIRE,
  type SimulationRachat,
} from '@zuv/models';
import { Refusal } from '../../http/refusal';
import type { Routes, SaverCall } from '../../http/routes';
import { alertsFor } from '../../records/alerts';
import { addEvent } from '../../records/journal';
import { contractReleases } from '../../records/legal-bases';
import { authorised, recordOperation, simulateOperation } from '../../records/operations';
import { parameterOf } from '../../records/parameters';
import { closeRequest, openRequest, piecesOf, requests } from '../../records/requests';
import { hasProofs } from '../../records/uploads';
import { proofsMissing } from '../../savers/alerts';
import { RELEASE_ASKED } from '../../savers/events';
import { total } from '../../savers/money';
import { type Order, sumOf } from '../../savers/orders';
import { personOf } from '../../savers/people';
import { contractParts } from '../../savers/portfolio';
import { caseOf, eligiblePositions, isExceptional } from './eligible';
import { CASE, readWithdrawal } from './orders';
import { mayWithdraw } from './rights';
import { scheduleRoutes } from './schedules';

/** Taking savings out: at once, early, or in instalments. */
export function withdrawal(routes: Routes): void {
  routes.get(RACHAT_PATHS.positionsEligibles, (call): PositionsEligibles => {
    const asked = call.query.read(CASE);
    const dispositifs = eligiblePositions(call, caseOf(call.today, asked), asked.idEnt);
    return {
      dispositifs,
      mtBrutIndispoTot: total(dispositifs.map(({ mtBrutIndispoTot }) => mtBrutIndispoTot)),
    };
  });

  routes.get(RACHAT_PATHS.dettes, ({ saver, today, query }) =>
    query.text('statut') === 'EN_COURS' ? (personOf(saver.individu.login)?.debts?.(today) ?? []) : [],
  );

  routes.post(RACHAT_PATHS.simulation, call =>
    answerOf(
      readWithdrawal(call).orders.map((order, index) =>
        simulateOperation(call, order, `SIMULATION-${index + 1}`),
      ),
    ),
  );

  routes.post(RACHAT_PATHS.rachats, call => {
    const { orders, basis, withProofs } = authorised(call, 'REMBOURSEMENT', () => {
      mayWithdraw(call);
      return { ...readWithdrawal(call), withProofs: hasProofs(call, call.body.optional('idLotUpload')) };
    });
    return answerOf(
      orders.map(order =>
        order.type === 'RACH_HE' && basis
          ? recordRelease(call, order, basis, withProofs)
          : recordAvailable(call, order),
      ),
    );
  });

  routes.post(RACHAT_PATHS.rachatContrat, call => {
    mayWithdraw(call);
    const { idContrat, numAffilie } = call.params;
    contractParts(call, idContrat, numAffilie);
    const basis = caseOf(call.today, call.body.read(CASE), contractReleases(call.today));
    if (!basis) throw new Refusal(422, 'Ce cas de déblocage n’est pas proposé.');
    if (!hasProofs(call, call.body.optional('idLotUpload')))
      throw new Refusal(422, 'Aucun fichier n’a été reçu.');
    // Each request has a batch of its own.
    call.onlyOnce();
    addEvent(call, RELEASE_ASKED);
    return { referenceDS: openRelease(call, basis, { idContrat }, true).referenceDS };
  });

  scheduleRoutes(routes);
}

function answerOf(operations: Operation[]): SimulationRachat {
  return {
    montantNet: total(operations.map(({ montantNetEstime }) => montantNetEstime)),
    datePrevReglementFCP: operations.find(one => one.datePrevReglementFCP)?.datePrevReglementFCP ?? null,
    operationsIndividuellesDto: operations.map(one => ({ ...one, montantNet: one.montantNetEstime ?? null })),
  };
}

/** A large one is held until the back office has checked who asks. */
function recordAvailable(call: SaverCall, order: Order): Operation {
  const threshold = Number(parameterOf(call.run, 'SEUIL_RETENTION_RACHAT_COMMUNICATION'));
  if (!threshold || sumOf(order.sells) < threshold) return recordOperation(call, order);
  const retentionDispo = {};
  const request = Object.assign(openRequest(call, { retentionDispo }), { type: 'RETENTION_DISPO' });
  return recordWith(call, order, request, retentionDispo);
}

/** It waits for its proofs in a request. Those of the exceptional release stay with the saver. */
function recordRelease(call: SaverCall, order: Order, basis: BaseJuridique, withProofs: boolean): Operation {
  if (isExceptional(basis.codeSousMotif)) return recordOperation(call, order);
  const rachat = {};
  const request = openRelease(call, basis, rachat, withProofs);
  const more = { ...order.more, dateNumerisation: withProofs ? call.today : null };
  return recordWith(call, { ...order, more }, request, rachat);
}

/** The operation and its request name each other, and are cancelled together. */
function recordWith(
  call: SaverCall,
  order: Order,
  request: DemandeService,
  activity: { idOi?: string },
): Operation {
  const onCancel = () => {
    if (requests(call).includes(request)) closeRequest(call, request);
  };
  const operation = recordOperation(call, { ...order, request: request.id, onCancel });
  activity.idOi = operation.idOpeInd;
  alertsFor(call).shown.push(proofsMissing(request.id));
  return operation;
}

function openRelease(
  call: SaverCall,
  basis: BaseJuridique,
  rachat: object,
  withProofs: boolean,
): DemandeService {
  const flagAttestationSimplifiee = call.body.flag('flagAttestationSimplifiee', false);
  const toNotary = call.body.flag('flagReglementTiers', false);
  const packs = basis.listePacks.filter(pack => pack.flagAttestationSimplifiee === flagAttestationSimplifiee);
  const piecesJustif = piecesOf(packs, withProofs).filter(({ code }) => toNotary || code !== RIB_NOTAIRE);
  const { idSousMotif, codeSousMotif } = basis;
  Object.assign(rachat, { idSousMotif, codeSousMotif, flagAttestationSimplifiee });
  return Object.assign(openRequest(call, { rachat }), {
    statut: withProofs ? 'A_TRAITER' : 'ATT_PJ',
    flagUpload: withProofs,
    codeProduit: 'DSI-RACHAT',
    activites: [{ rachat, piecesJustif }],
  });
}

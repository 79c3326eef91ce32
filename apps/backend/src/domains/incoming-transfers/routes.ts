/*
 * Lists a saver's incoming transfers and opens new ones, either into the company's plans or into a
 * retirement contract. Both POST routes check the right, find the legal basis by the sub-motive in
 * the body, compare the uploaded files with the packs it lists, and end in `open`. Missing proofs
 * stop a savings request but only lower the status of a contract request. The list that `open`
 * extends is the one that the GET route returns.
 */
import {
  type BaseJuridique,
  CODE_MOTIF_DEMANDE_TRANSFERT_ENTRANT_ART83,
  type DemandeTransfertEntrant,
  TRANSFERT_ENTRANT_PATHS,
} from '@zuv/models';
import { Refusal } from '../../http/refusal';
import type { Routes, SaverCall } from '../../http/routes';
import { addEvent } from '../../records/journal';
import { REFERENTIAL } from '../../records/legal-bases';
import { nextReference } from '../../records/requests';
import { batchOf } from '../../records/uploads';
import { ofSaver } from '../../run/memory';
import { TRANSFER_ASKED } from '../../savers/events';
import { personOf } from '../../savers/people';
import { contractParts } from '../../savers/portfolio';

/**
 * Starts from the transfers of the person behind the login, dated from the run's day, or from an
 * empty list. `open` adds to the array this returns, so later calls for the same saver must give
 * that same array.
 */
const transfers = ofSaver(({ saver, run }) => personOf(saver.individu.login)?.transfers?.(run.today) ?? []);

/** Requests to bring savings in from elsewhere: into the company's plans, or into a retirement contract. */
export function incomingTransfers(routes: Routes): void {
  routes.get(TRANSFERT_ENTRANT_PATHS.demandes, transfers);

  routes.post(TRANSFERT_ENTRANT_PATHS.demandes, call => {
    call.needs('individuOperation.valider');
    const basis = basisAsked(call, 'GED_TRSF_ZUV_');
    if (!isProved(call, basis)) throw new Refusal(422, 'Un justificatif manque à votre demande.');
    return open(call, basis, 'A_TRAITER');
  });

  routes.post(TRANSFERT_ENTRANT_PATHS.demandeContrat, call => {
    call.needs('individuOperation.valider');
    const { idInd, idContrat, numAffilie } = call.params;
    // An address that names another saver is refused before the contract is looked up.
    if (idInd !== call.saver.individu.id) throw new Refusal(404);
    // One ART82 part is enough to refuse the whole contract.
    if (contractParts(call, idContrat, numAffilie).some(({ part }) => part.plan.type === 'ART82')) {
      throw new Refusal(422, 'Ce contrat ne reçoit pas de transfert.');
    }
    const basis = basisAsked(call, CODE_MOTIF_DEMANDE_TRANSFERT_ENTRANT_ART83);
    // The insurer gets what is missing from the other one.
    return open(call, basis, isProved(call, basis) ? 'A_TRAITER' : 'INIT');
  });
}

/** Each address takes the sub-motives whose code begins so. */
function basisAsked({ body }: SaverCall, family: string): BaseJuridique {
  // No match leaves `basis` undefined, and the negated test below catches that together with a
  // code of the wrong family: both give the same 422.
  const basis = REFERENTIAL.find(({ idSousMotif }) => idSousMotif === body.optional('idCasDeblocage'));
  if (!basis?.codeSousMotif.startsWith(family)) throw new Refusal(422, 'Ce transfert n’est pas proposé.');
  return basis;
}

function isProved(call: SaverCall, { listePacks }: BaseJuridique): boolean {
  const batch = call.body.optional('idLotUpload');
  const files = batch ? batchOf(call, batch) : [];
  // Each pack needs at least one file that carries its id, and extra files do no harm. Without a
  // batch the file list is empty, so only a basis that lists no packs counts as proved.
  return listePacks.every(({ id }) => files.some(({ packId }) => packId === id));
}

function open(
  call: SaverCall,
  { codeSousMotif: type }: BaseJuridique,
  statut: string,
): DemandeTransfertEntrant {
  // Each request has a batch of its own. Two without proofs may well be for two contracts.
  if (call.body.optional('idLotUpload')) call.onlyOnce();
  const transfer = { referenceDS: nextReference(call), type, dateUpload: call.today, statut };
  // The newest goes first, and the object placed in the list is the same one that is returned to
  // the client.
  transfers(call).unshift(transfer);
  addEvent(call, TRANSFER_ASKED);
  return transfer;
}

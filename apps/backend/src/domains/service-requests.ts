/*
 * Registers the routes through which a saver lists and withdraws requests, sends or takes back
 * their proofs, and looks up legal bases. The changing routes first ask for the right to validate
 * operations, then find one request with requestOf and alter that object in place, so later reads
 * depend on requests(call) handing out the same live list. Uploading can move a request on to
 * A_TRAITER, and taking a proof back returns it to ATT_PJ; flagUpload changes together with the
 * status.
 */
import { type ActiviteDemande, type BaseJuridique, type DemandeService, PATHS, TypeMotif } from '@zuv/models';
import { cancelContact } from '../records/contacts';
import type { Fields } from '../http/fields';
import { basisOf, contractReleases, earlyReleases, REFERENTIAL } from '../records/legal-bases';
import { found, Refusal } from '../http/refusal';
import { operationOf } from '../records/operations';
import { acceptedRequests, confirmationOf, piecesOf, piecesOfRequest, requests } from '../records/requests';
import type { Routes, SaverCall } from '../http/routes';
import { batchOf, type ProofFile } from '../records/uploads';

/** What the saver asked for and the back office has yet to treat, and what has to be proved for it. */
export function serviceRequests(routes: Routes): void {
  routes.get(PATHS.demandes, requests);
  routes.delete(PATHS.demande, call => {
    call.needs('individuOperation.valider');
    // Checked before the lookup, so an accepted id gets 409 rather than whatever found answers for
    // an unknown one.
    if (acceptedRequests(call).includes(call.params.id!)) {
      throw new Refusal(409, 'Votre demande a déjà été acceptée.');
    }
    const request = requestOf(call, ({ id }) => id === call.params.id);
    const idPco = confirmationOf(request);
    // The contact goes first: if cancelling it throws, the request is still in the list.
    if (idPco) cancelContact(call, idPco);
    requests(call).splice(requests(call).indexOf(request), 1);
  });

  routes.put(PATHS.attacherLotUpload, call => {
    call.needs('individuOperation.valider');
    const request = requestOf(call, ({ id }) => id === call.params.idDs);
    attach(request, batchOf(call, call.query.text('idLotUpload')));
    // Only a request whose upload is complete dates its operation, and only the first activity is
    // looked at. After a partial batch flagUpload is still false and no date is set.
    const idOi = request.flagUpload && request.activites[0]?.rachat?.idOi;
    if (idOi) operationOf(call, idOi).dateNumerisation = call.today;
  });
  routes.delete(PATHS.deletePj, call => {
    call.needs('individuOperation.valider');
    // Here the path names an operation, not a request, so the search goes through the activities.
    const request = requestOf(call, ({ activites }) =>
      activites.some(({ rachat }) => rachat?.idOi === call.params.idOp),
    );
    takeBack(request, call.query.flag('flagAttestationSimplifiee'));
  });

  // For a contract motive the other query fields are ignored; otherwise the whole referential is
  // filtered by them.
  routes.get(PATHS.juridiqueReferentiels, ({ query, today }) => ({
    listBaseJuridique:
      query.optional('typeMotif') === TypeMotif.CONTRAT
        ? contractReleases(today)
        : matching(REFERENTIAL, query),
  }));
  routes.get(PATHS.juridiqueDeblocages, ({ query, today }) => ({
    listBaseJuridique: matching(earlyReleases(today), query),
  }));
}

function requestOf(call: SaverCall, is: (request: DemandeService) => boolean): DemandeService {
  return found(requests(call).find(is));
}

/**
 * The activity's own code wins over the one of its rachat; with no known basis the list is empty.
 */
const packsOf = ({ codeSousMotif, rachat }: ActiviteDemande) =>
  basisOf(codeSousMotif ?? rachat?.codeSousMotif)?.listePacks ?? [];

/** The packs that came are received; the back office takes over once none is missing. */
function attach(request: DemandeService, files: readonly ProofFile[]): void {
  const sent = files.map(({ packId }) => packId);
  const own = request.activites.flatMap(packsOf);
  if (!sent.length) throw new Refusal(422, 'Aucun fichier n’a été reçu.');
  // One unexpected pack refuses the whole batch, before a single piece is changed.
  if (!sent.every(packId => own.some(({ id }) => id === packId))) {
    throw new Refusal(422, 'Ce document n’est pas attendu pour cette demande.');
  }
  const pieces = piecesOfRequest(request);
  for (const piece of pieces.filter(({ packId }) => sent.includes(packId))) {
    Object.assign(piece, { statut: 'Recu', motifRejet: null, commentaireRejet: null });
  }
  // With two pieces awaited and files for one, the status stays as it is; the batch with the
  // second completes it.
  if (pieces.every(({ statut }) => statut === 'Recu'))
    Object.assign(request, { statut: 'A_TRAITER', flagUpload: true });
}

/** A withdrawal is proved by its attestation or by its list: taking back the one, it wants the other. */
function takeBack(request: DemandeService, attestation: boolean): void {
  for (const activity of request.activites) {
    // Taking back the attestation (true) keeps the packs not flagged as attestation, and the
    // rachat flag below becomes false.
    const wanted = packsOf(activity).filter(pack => pack.flagAttestationSimplifiee !== attestation);
    const isSoAlready = activity.piecesJustif.some(({ packId }) => wanted.some(({ id }) => id === packId));
    // Makes a repeated call harmless: once the wanted packs are there, pieces already received are
    // not reset.
    if (!activity.rachat || !wanted.length || isSoAlready) continue;
    activity.rachat.flagAttestationSimplifiee = !attestation;
    activity.piecesJustif = piecesOf(wanted, false);
    Object.assign(request, { statut: 'ATT_PJ', flagUpload: false });
  }
}

/** Keeps the bases whose fields have the values asked for; a filter that isn't a field of theirs says nothing. */
function matching(bases: readonly BaseJuridique[], query: Fields): BaseJuridique[] {
  // Runs over the fields of the basis, not of the query, and compares as text: a field holding
  // true is kept by "true". Without filters every basis stays.
  return bases.filter(basis =>
    Object.entries(basis).every(
      ([field, value]) => !query.has(field) || query.optional(field) === String(value),
    ),
  );
}

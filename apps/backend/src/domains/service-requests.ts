import { type BaseJuridique, type DemandeService, PATHS } from '@zuv/models';
import { cancelContact } from '../records/contacts';
import type { Fields } from '../http/fields';
import { CONTRACT_MOTIVE, contractReleases, earlyReleases, REFERENTIAL } from '../records/legal-bases';
import { found, Refusal } from '../http/refusal';
import { confirmationOf, openRequest, requests } from '../records/requests';
import type { Routes, SaverCall } from '../http/routes';
import { contractParts } from '../savers/portfolio';
import { hasProofs } from '../records/uploads';

/** What the saver asked for and the back office has yet to treat, and what has to be proved for it. */
export function serviceRequests(routes: Routes): void {
  routes.get(PATHS.demandes, requests);
  routes.delete(PATHS.demande, call => {
    call.needs('individuOperation.valider');
    const request = requestOf(call, ({ id }) => id === call.params.id);
    const idPco = confirmationOf(request);
    if (idPco) cancelContact(call, idPco);
    requests(call).splice(requests(call).indexOf(request), 1);
  });

  routes.put(PATHS.attacherLotUpload, call => {
    const request = requestOf(call, ({ id }) => id === call.params.idDs);
    if (!hasProofs(call, call.query.text('idLotUpload')))
      throw new Refusal(422, 'Aucun fichier n’a été reçu.');
    request.flagUpload = true;
    if (request.statut === 'ATT_PJ') request.statut = 'A_TRAITER';
    setProofs(request, 'Recu');
  });
  routes.delete(PATHS.deletePj, call => {
    const request = requestOf(call, ({ activites }) =>
      activites.some(({ rachat }) => (rachat as { idOi?: string } | undefined)?.idOi === call.params.idOp),
    );
    request.flagUpload = false;
    setProofs(request, 'Attendu');
  });

  routes.post(PATHS.rente, call => {
    call.needs('individuOperation.valider');
    contractParts(call, call.params.idContrat, call.params.numAffilie);
    const rente = { idContrat: call.params.idContrat, flagReversion: call.body.flag('flagReversion') };
    return { referenceOp: openRequest(call, { rente }, call.body.optional('idLotUpload')).referenceDS };
  });
  routes.get(PATHS.sousTypeRente, call => {
    contractParts(call, call.params.idContrat, call.params.numAffilie);
    return { sousType: call.query.flag('flagReversion') ? 'REVERSION' : 'SIMPLE' };
  });

  routes.get(PATHS.juridiqueReferentiels, ({ query, today }) => ({
    listBaseJuridique:
      query.optional('typeMotif') === CONTRACT_MOTIVE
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

function setProofs({ activites }: DemandeService, statut: string): void {
  for (const proof of activites.flatMap(({ piecesJustif }) => piecesJustif)) proof.statut = statut;
}

/** Keeps the bases whose fields have the values asked for; a filter that isn't a field of theirs says nothing. */
function matching(bases: readonly BaseJuridique[], query: Fields): BaseJuridique[] {
  return bases.filter(basis =>
    Object.entries(basis).every(
      ([field, value]) => !query.has(field) || query.optional(field) === String(value),
    ),
  );
}

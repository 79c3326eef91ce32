import { randomUUID } from 'node:crypto';
import { PATHS } from '@zuv/models';
import { found, Refusal } from '../http/refusal';
import { confirmationOf, openRequest, type RequestKind, requests } from '../records/requests';
import type { Routes, SaverCall } from '../http/routes';
import { confirmed } from '../access/second-factor';

/** What each change may say; its code and password stay out of what is kept. */
const FIELDS = {
  etatCivil: ['civilite', 'nom', 'prenom'],
  adresseIndividu: [
    'complementDestinataire',
    'complementGeographique',
    'voie',
    'lieuDit',
    'codePostal',
    'ville',
    'pays',
  ],
  fiscalIndividu: ['dateNaissance', 'villeNaissance', 'codePaysNaissance', 'nationalite', 'residenceFiscale'],
} satisfies Partial<Record<RequestKind, string[]>>;

/** Changes that the back office checks: each becomes a pending request. */
export function identity(routes: Routes): void {
  routes.put(PATHS.etatCivil, call => change(call, 'etatCivil'));
  routes.put(PATHS.adresse, call => change(call, 'adresseIndividu'));
  routes.put(PATHS.donneesFiscales, call => change(call, 'fiscalIndividu', { idPco: `PCO-${randomUUID()}` }));

  routes.put(PATHS.donneesFiscalesValidation, call => {
    const { body } = call;
    const request = found(requests(call).find(({ id }) => id === body.text('idDs')));
    if (confirmationOf(request) !== body.text('idPco')) throw new Refusal(404);
    request.statut = 'A_TRAITER';
    call.saver.individu.flagOfacValide = true;
  });

  routes.put(PATHS.desactiveNPAI, ({ saver }) => void (saver.individu.estNPAIIndividu = 'N'));
}

function change(call: SaverCall, kind: keyof typeof FIELDS, more = {}): void {
  const { body } = call;
  confirmed(call);
  const value = Object.fromEntries(FIELDS[kind].map(field => [field, body.optional(field)]));
  openRequest(call, { [kind]: { ...value, ...more } }, body.optional('idLotUpload'));
}

/*
 * Registers the routes through which a saver changes civil status, address, tax data or retirement
 * date, and turns each accepted change into a request. A body is read by its zod schema, `checked`
 * files the result under its kind, and `open` hands it to `replaceRequest`. The three changes
 * listed in OPERATIONS pass through `secured`, which puts a code confirmation between those two
 * steps. Tax data has a follow-up route that adds a validity date to the request and then releases
 * it for treatment.
 */
import { randomUUID } from 'node:crypto';
import { FRENCH_POSTCODES, PATHS } from '@zuv/models';
import { z } from 'zod';
import { confirmed } from '../access/second-factor';
import { found, Refusal } from '../http/refusal';
import type { Routes, SaverCall } from '../http/routes';
import { COUNTRIES } from '../records/countries';
import { parameterOf } from '../records/parameters';
import {
  confirmationOf,
  refuseWhileTreated,
  replaceRequest,
  type RequestKind,
  requests,
} from '../records/requests';
import { batchOf } from '../records/uploads';

const filled = z.string().trim().min(1);
/**
 * A line that is left out becomes null, so leaving it out and sending null end up the same; text
 * may have 38 characters at most.
 */
const addressLine = z.string().max(38).nullable().default(null);
const country = z.enum(COUNTRIES.map(({ codeIso3 }) => codeIso3));

// What each change may say; its code and password stay out of what is kept.
const CIVIL_STATUS = z.object({ civilite: z.enum(['M', 'MME']), nom: filled, prenom: filled });
const ADDRESS = z.object({
  complementDestinataire: addressLine,
  complementGeographique: addressLine,
  voie: addressLine,
  lieuDit: addressLine,
  codePostal: addressLine,
  ville: filled.max(38),
  pays: z.enum(COUNTRIES.map(({ country }) => country)),
});
const BIRTH = z.object({ villeNaissance: filled, codePaysNaissance: country, nationalite: country });
const VALIDITY = z.object({ dateValidite: z.iso.date() });
const RESIDENCE = z.object({ residenceFiscale: filled });

/** What the code of each change is asked for. */
const OPERATIONS = {
  etatCivil: 'MAJ_ETAT_CIVIL',
  adresseIndividu: 'MAJ_COORD_POSTALE',
  fiscalIndividu: 'MAJ_OFAC',
} as const;

/** Changes that the back office checks: each becomes a pending request. */
export function identity(routes: Routes): void {
  routes.put(PATHS.etatCivil, call => secured(call, 'etatCivil', () => civilStatus(call)));
  routes.put(PATHS.adresse, call => secured(call, 'adresseIndividu', () => address(call)));
  // The presence of `residenceFiscale` picks the schema: with it only the tax residence is read,
  // without it the birth data and a birth date that isn't in the future. The new `idPco` travels
  // with the request, and the validation route below compares the one it receives with
  // `confirmationOf(request)`.
  routes.put(PATHS.donneesFiscales, call =>
    secured(call, 'fiscalIndividu', () => ({
      ...(call.body.has('residenceFiscale')
        ? call.body.read(RESIDENCE)
        : { ...call.body.read(BIRTH), ...pastDay(call, 'dateNaissance') }),
      idPco: `PCO-${randomUUID()}`,
    })),
  );
  // OPERATIONS has no entry for this kind, so `secured` can't take it: `checked` feeds `open`
  // directly and no code is asked.
  routes.post(PATHS.dateRetraite, call =>
    open(
      call,
      checked(call, 'dateRetraite', () => pastDay(call, 'dateRetraite')),
    ),
  );

  // Meant to be called twice. With `idLotUpload` at '0' it stores the date and leaves the status
  // alone; with another value, or none, it stores the date and also sets the request to A_TRAITER
  // and the saver's flag.
  routes.put(PATHS.donneesFiscalesValidation, call => {
    call.needs('individuOperation.valider');
    const { body } = call;
    const request = found(requests(call).find(({ id }) => id === body.text('idDs')));
    if (confirmationOf(request) !== body.text('idPco')) throw new Refusal(404);
    const { dateValidite } = body.read(VALIDITY);
    // An activity without `fiscalIndividu` has the date written to a throwaway object, so it is
    // passed over without an error.
    for (const { fiscalIndividu } of request.activites) Object.assign(fiscalIndividu ?? {}, { dateValidite });
    // The date goes ahead of the files that prove it.
    if (body.optional('idLotUpload') === '0') return;
    request.statut = 'A_TRAITER';
    call.saver.individu.flagOfacValide = true;
  });

  routes.put(PATHS.desactiveNPAI, ({ saver, needs }) => {
    needs('individuOperation.valider');
    saver.individu.estNPAIIndividu = 'N';
  });
}

function address({ body }: SaverCall): object {
  const change = body.read(ADDRESS);
  // Only countries in FRENCH_POSTCODES need five digits. A null code is tested as an empty string
  // and refused there, while elsewhere it goes through.
  if (FRENCH_POSTCODES.includes(change.pays) && !/^\d{5}$/.test(change.codePostal ?? '')) {
    throw new Refusal(400, 'Un code postal a cinq chiffres.');
  }
  return change;
}

/**
 * The field name is also the schema key, so one reader serves both dates. ISO dates sort as text
 * in calendar order: with today at 2026-03-14, 2026-03-15 is refused and today itself passes.
 */
function pastDay({ body, today }: SaverCall, name: string): object {
  const field = body.read(z.object({ [name]: z.iso.date() }));
  if (body.text(name) > today) throw new Refusal(400, 'Cette date est à venir.');
  return field;
}

/** Under the rule of the two proofs, the company speaks for those who still work there. */
function civilStatus(call: SaverCall): object {
  const change = call.body.read(CIVIL_STATUS);
  // The checks below apply only when this parameter is 'Y'; otherwise valid fields are enough.
  if (parameterOf(call.run, 'ACTIVATION_MAJ_NOM_PRENOM_2_PIECES_JUSTIF') !== 'Y') return change;
  if (call.saver.employers[0]?.status === 'PRESENT') {
    throw new Refusal(422, 'Ce changement se demande auprès de votre entreprise.');
  }
  // A missing batch and a batch of one file get the same refusal; two files pass.
  const batch = call.body.optional('idLotUpload');
  if (!batch || batchOf(call, batch).length < 2) throw new Refusal(422, 'Deux justificatifs sont demandés.');
  return change;
}

/**
 * `read` is a callback so that the right is checked before the body is parsed. The result is keyed
 * by kind, for example `{ dateRetraite: { dateRetraite: '2026-01-31' } }`, which is the shape
 * passed to `replaceRequest`.
 */
function checked(call: SaverCall, kind: RequestKind, read: () => object) {
  call.needs('individuOperation.valider');
  const change = read();
  refuseWhileTreated(call, [kind]);
  return { [kind]: change };
}

/** The code comes last: a change that is refused doesn't spend it. */
function secured(call: SaverCall, kind: keyof typeof OPERATIONS, read: () => object): void {
  const changes = checked(call, kind, read);
  confirmed(call, OPERATIONS[kind]);
  open(call, changes);
}

function open(call: SaverCall, changes: object): void {
  replaceRequest(call, changes, call.body.optional('idLotUpload'));
}

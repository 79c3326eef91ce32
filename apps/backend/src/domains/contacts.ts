/*
 * Lets a saver change an e-mail address or a mobile number, confirm or cancel that change, and
 * list the operations on the account. The two change routes clean and check the value, then hand
 * it to `changeContact`; confirming and cancelling find it again by its `idPco`.
 */
import { PATHS, PCO_MANDAT } from '@zuv/models';
import { activeMandates } from '../records/bank-accounts';
import { cancelContact, changeContact, confirmContact, contactChanges } from '../records/contacts';
import { callingCode, phoneNumber } from '../access/coordinates';
import { found, Refusal } from '../http/refusal';
import { questionnairesOf } from '../records/questionnaires';
import { confirmationOf, requests } from '../records/requests';
import type { Routes } from '../http/routes';

/** The saver's address and number, each in force once the code sent to it has come back. */
export function contacts(routes: Routes): void {
  routes.put(PATHS.majEmail, call => {
    call.needs('individuEmail.modifier');
    const email = call.query.text('email').trim().toLowerCase();
    if (!/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email)) {
      throw new Refusal(406, 'Cette adresse électronique n’est pas valide.');
    }
    changeContact(call, 'email', email, call.query.optional('idPco'), { email, origineEmail: 'SALARIE' });
  });

  routes.put(PATHS.majTelPortable, call => {
    call.needs('individuEmail.modifier');
    const telPortable = phoneNumber(call.query.text('telPortable'));
    const indicatifTelPortable = callingCode(telPortable);
    // A French number must be a mobile: +33612345678 passes and +33123456789 does not. Without the
    // `(?!33)`, the second would pass as a foreign number of 8 to 15 digits.
    if (!indicatifTelPortable || !/^\+(33[67]\d{8}|(?!33)\d{8,15})$/.test(telPortable)) {
      throw new Refusal(406, 'Ce numéro ne peut pas recevoir de SMS.');
    }
    changeContact(call, 'mobile', telPortable, call.query.optional('idPco'), {
      telPortable,
      indicatifTelPortable,
    });
    return { telPortable };
  });

  routes.put(PATHS.validateOperation, call =>
    confirmContact(call, call.query.text('idPco'), call.query.optional('code') ?? ''),
  );

  routes.delete(PATHS.pcoCancel, call => {
    const { idPco } = call.params;
    if (cancelContact(call, idPco)) return;
    // The confirmation of a request takes the request with it.
    call.needs('individuOperation.valider');
    const all = requests(call);
    // `found` has to refuse an unknown id before `indexOf` is used: an index of -1 would make
    // `splice` remove the last request.
    all.splice(all.indexOf(found(all.find(request => confirmationOf(request) === idPco))), 1);
  });

  routes.get(PATHS.pco, call => {
    const all = [
      ...activeMandates(call.saver).map(({ idPco }) => ({
        id: idPco,
        statut: 'INTEG',
        typeActivite: PCO_MANDAT,
      })),
      ...contactChanges(call).map(({ idPco }) => ({
        id: idPco,
        statut: 'A_INTEG',
        typeActivite: 'COORDONNEES',
      })),
      ...questionnairesOf(call),
    ];
    const asked = call.query.optional('typeActivite');
    return { listeIndividuPcoDto: all.filter(({ typeActivite }) => !asked || typeActivite === asked) };
  });
}

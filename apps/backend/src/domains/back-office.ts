/*
 * Decides a saver's pending request through a local route, as accepted or refused. A refusal
 * leaves the request in place, asks for proofs again and puts a notice on the saver's screens. An
 * acceptance runs the change for each kind in the request, then closes it and keeps its id among
 * the accepted ones.
 */
import type { AdressePostale, Iban, Individu } from '@zuv/models';
import { found } from '../http/refusal';
import type { Routes } from '../http/routes';
import { alertsFor } from '../records/alerts';
import { setAccount } from '../records/bank-accounts';
import { COUNTRIES } from '../records/countries';
import { acceptedRequests, closeRequest, refuseProofs, requests } from '../records/requests';
import type { OfSaver } from '../run/memory';
import { proofsMissing } from '../savers/alerts';
import { afterRetirement } from '../savers/holdings';
import { portfolioOf, replacePositions } from '../savers/portfolio';
import type { Saver } from '../savers/saver';

type Account = Pick<Iban, 'iban' | 'codeBic'>;
/**
 * The request says `dateNaissance` where the record says `dtNaissance`, so this field is typed
 * apart and renamed when it is applied.
 */
type Birth = Pick<Individu, 'villeNaissance' | 'codePaysNaissance' | 'nationalite'> & {
  dateNaissance: string;
};

/** What an accepted change does to the saver's record, by its kind. Other kinds just end. */
const ACCEPTED: Record<string, (of: OfSaver, change: never) => unknown> = {
  ibanVirement: (of, { iban, codeBic }: Account) => setAccount(of, 'VIR', { iban, codeBic }),
  ibanPrelevement: (of, { iban, codeBic }: Account) => setAccount(of, 'PREL', { iban, codeBic }),
  // Keeps the identifier of an existing main address, and gives `A-1` to a saver who had none. A
  // country that is not in the list leaves `paysIso3` null.
  adresseIndividu: ({ saver }, address: AdressePostale) =>
    Object.assign(saver.individu, {
      idAdressePrincipale: saver.individu.idAdressePrincipale ?? 'A-1',
      adressePrincipaleDto: {
        ...address,
        paysIso3: COUNTRIES.find(({ country }) => country === address.pays)?.codeIso3 ?? null,
      },
      estNPAIIndividu: 'N',
    }),
  etatCivil: ({ saver }, { civilite, nom, prenom }: Individu) =>
    Object.assign(saver.individu, { civilite, nom, prenom }),
  fiscalIndividu: ({ saver }, { dateNaissance, villeNaissance, codePaysNaissance, nationalite }: Birth) =>
    Object.assign(saver.individu, {
      dtNaissance: dateNaissance,
      villeNaissance,
      codePaysNaissance,
      nationalite,
      flagOfacValide: true,
    }),
  // Ignores the content of the change: the flag is set and each position is recomputed as after
  // retirement.
  dateRetraite: of => {
    of.saver.individu.flagRetraiteJustifiee = true;
    replacePositions(of, portfolioOf(of).positions.map(afterRetirement));
  },
};

/** Stands in for the people who treat a saver's requests: tests and developers decide in their place. */
export function backOffice(routes: Routes): void {
  routes.post('/local/demandes/:id', ({ run, params, body }) => {
    // The address names a request but no saver, so everybody's requests are searched for its
    // owner.
    const requestOf = (saver: Saver) => requests({ run, saver }).find(({ id }) => id === params.id);
    const saver = found(run.everybody().find(requestOf));
    const request = found(requestOf(saver));
    if (!body.flag('accepte')) {
      refuseProofs(request);
      const mine = alertsFor({ run, saver });
      const notice = proofsMissing(request.id);
      // Drops an earlier notice for the same request before adding the new one, so refusing twice
      // still shows one.
      mine.shown = [...mine.shown.filter(({ actionUrl }) => actionUrl !== notice.actionUrl), notice];
      return;
    }
    for (const [kind, change] of request.activites.flatMap(activity => Object.entries(activity))) {
      // Each kind takes its own shape of change, which the table cannot express in one type;
      // `never` lets any of them through. The key must therefore match the shape stored under it.
      ACCEPTED[kind]?.({ run, saver }, change as never);
    }
    closeRequest({ run, saver }, request);
    acceptedRequests({ run, saver }).push(request.id);
  });
}

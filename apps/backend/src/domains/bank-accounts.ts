/*
 * Reads and changes the saver's bank accounts and the mandates on them. A new account is not
 * written to the record here: it becomes a request, which takes effect once it is accepted.
 * Mandates change at once, and can be ended by either of two identifiers.
 */
import { type Iban, PATHS } from '@zuv/models';
import { activeMandates, isBankAccount, signMandate } from '../records/bank-accounts';
import type { Fields } from '../http/fields';
import { found, Refusal } from '../http/refusal';
import { refuseWhileTreated, replaceRequest, type RequestKind } from '../records/requests';
import { schedules } from '../records/schedules';
import type { Routes, SaverCall } from '../http/routes';
import { confirmed } from '../access/second-factor';

/**
 * The kinds of request that each `type` opens. `TOUS` opens both, so one account is stored twice:
 * `{ ibanVirement: account, ibanPrelevement: account }`.
 */
const KINDS: Record<string, RequestKind[]> = {
  VIR: ['ibanVirement'],
  PREL: ['ibanPrelevement'],
  TOUS: ['ibanVirement', 'ibanPrelevement'],
};

export function bankAccounts(routes: Routes): void {
  routes.get(PATHS.iban, ({ saver }) => ({ ibanDto: saver.individu.ibanDto }));
  // Answers nothing for a valid account; an invalid one is refused inside `accountIn`.
  routes.post(PATHS.ibanVerification, ({ body }) => void accountIn(body));

  routes.put(PATHS.individuIban, call => {
    call.needs('individuOperation.valider');
    const account = accountIn(call.body);
    const kinds = KINDS[call.body.optional('type') ?? 'VIR'];
    if (!kinds) throw new Refusal(400);
    refuseWhileTreated(call, kinds);
    // The second factor comes after the other checks, so an invalid account, an unknown type or a
    // request under treatment is refused before it.
    confirmed(call, 'MAJ_COORD_BANCAIRE');
    replaceRequest(
      call,
      Object.fromEntries(kinds.map(kind => [kind, account])),
      call.body.optional('idLotUpload'),
    );
  });

  routes.post(PATHS.mandat, call => {
    call.needs('individuOperation.valider');
    // Mandates are signed on a `PREL` account alone; the id of another kind of account counts as
    // not found.
    const account = found(
      call.saver.individu.ibanDto.find(({ id, flux }) => id === call.params.idIban && flux === 'PREL'),
    );
    signMandate(call, account);
  });
  routes.delete(PATHS.mandatAnnulation, call => {
    call.needs('mandat.annuler');
    end(
      call,
      activeMandates(call.saver).find(({ account }) => account.mandatDto?.id === call.params.idMandat),
    );
  });
  routes.put(PATHS.mandatRevocation, call => {
    call.needs('mandat.annuler');
    const idPco = call.body.text('idPco');
    end(
      call,
      activeMandates(call.saver).find(mandate => mandate.idPco === idPco),
    );
  });
}

function end(call: SaverCall, mandate: { account: Iban } | undefined): void {
  const { account } = found(mandate);
  // Any schedule of the saver keeps the mandate alive, whichever mandate was named.
  if (schedules(call).length) throw new Refusal(409, 'Un versement programmé utilise ce mandat.');
  account.mandatDto = null;
}

/**
 * Spaces go and letters become capitals before the check, so `fr76 1234` is compared, and later
 * stored, as `FR761234`.
 */
function accountIn(body: Fields): { iban: string; codeBic: string } {
  const [iban, codeBic] = [body.text('iban'), body.text('bic')].map(text =>
    text.replace(/\s/g, '').toUpperCase(),
  );
  if (!iban || !codeBic || !isBankAccount(iban, codeBic)) {
    throw new Refusal(406, 'Cet IBAN ou ce BIC n’est pas valide.');
  }
  return { iban, codeBic };
}

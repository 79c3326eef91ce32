import type { Iban } from '@zuv/models';
import { type OfSaver, ofRun } from '../run/memory';
import { mandate } from '../savers/iban';
import type { Saver } from '../savers/saver';

const count = ofRun(() => ({ last: 1000 }));

export function signMandate(of: OfSaver, account: Iban): void {
  account.mandatDto ??= mandate(++count(of).last, of.saver.individu.id, of.run.today);
}

/** Puts an account in place of the one of its use. A debit account comes with the mandate that was signed for it. */
export function setAccount(of: OfSaver, flux: Iban['flux'], details: Pick<Iban, 'iban' | 'codeBic'>): void {
  const { individu } = of.saver;
  const id = `B-${++count(of).last}`;
  const account: Iban = { id, flux, ...details, statut: 'Actif', metier: 'ZUV', created: of.run.today };
  if (flux === 'PREL') signMandate(of, account);
  individu.ibanDto = [...individu.ibanDto.filter(other => other.flux !== flux), account];
}

/** The mandates in force, each with the confirmation that revokes it. */
export function activeMandates({ individu }: Saver): { account: Iban; idPco: string }[] {
  return individu.ibanDto.flatMap(account =>
    account.mandatDto ? [{ account, idPco: `PCO-${account.mandatDto.id}` }] : [],
  );
}

/** Check digits of ISO 13616, and eight or eleven characters for the bank. */
export function isBankAccount(iban: string, bic: string): boolean {
  if (!/^[A-Z]{2}\d{2}[A-Z\d]{11,30}$/.test(iban) || !/^[A-Z]{6}[A-Z\d]{2}([A-Z\d]{3})?$/.test(bic))
    return false;
  const figures = (iban.slice(4) + iban.slice(0, 4)).replace(/[A-Z]/g, letter =>
    String(parseInt(letter, 36)),
  );
  return BigInt(figures) % 97n === 1n;
}

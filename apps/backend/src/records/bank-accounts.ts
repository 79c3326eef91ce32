import type { Iban } from '@zuv/models';
import type { Saver } from '../savers/saver';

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

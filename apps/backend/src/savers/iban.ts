import type { MandatDto } from '@zuv/models';

const BANK = '99999';
const BRANCH = '00044';

/** A French account of the invented bank, with its right check digits. */
export function iban(account: number): string {
  const number = String(account).padStart(11, '0');
  const key = 97n - (BigInt(BANK + BRANCH + number + '00') % 97n);
  const national = BANK + BRANCH + number + String(key).padStart(2, '0');
  // "FR00" in figures, moved to the end.
  const check = 98n - (BigInt(`${national}152700`) % 97n);
  return `FR${String(check).padStart(2, '0')}${national}`;
}

/** The account keeper's identifier as a creditor. */
export const ICS = 'FR00ZZZ999999';

export const mandateReference = (idIndividu: string) => `ZUV-${idIndividu}`;

export function mandate(number: number, idIndividu: string, dtSignature: string): MandatDto {
  return {
    id: `M-${number}`,
    codeStatutMandat: 'ACT',
    rum: mandateReference(idIndividu),
    ics: ICS,
    dtSignature,
  };
}

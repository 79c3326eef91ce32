import { parsePhoneNumberFromString } from 'libphonenumber-js';

/** Mobiles of the overseas departments look French and have a calling code of their own. */
const OVERSEAS: Readonly<Record<string, string>> = {
  639: '262',
  690: '590',
  691: '590',
  692: '262',
  693: '262',
  694: '594',
  696: '596',
  697: '596',
};

/**
 * One spelling for each number: "+33 (0)6 12…", "0612…" and "+330612…" are all "+33612…", "+320470…" is "+32470…".
 * Empty for what is no number.
 */
export function phoneNumber(text: string): string {
  const number = parsePhoneNumberFromString(text, 'FR')?.number ?? '';
  const code = number.startsWith('+33') && OVERSEAS[number.slice(3, 6)];
  return code ? `+${code}${number.slice(3)}` : number;
}

/** "352" */
export const callingCode = (number: string): string | undefined =>
  parsePhoneNumberFromString(number)?.countryCallingCode;

/** "06••••••78": enough to know one's own telephone by. */
export function maskedPhone(number: string): string {
  return `${number.replace(/^\+33/, '0').slice(0, 2)}••••••${number.slice(-2)}`;
}

/** "c•••@exemple.fr" */
export function maskedMail(address: string): string {
  return address.replace(/(?<=^.).*(?=@)/, '•••');
}

/** A name without accents, capitals, blanks and hyphens, to compare what people type. */
export function plainName(name: string): string {
  return name
    .normalize('NFD')
    .replace(/[^a-z]/gi, '')
    .toLowerCase();
}

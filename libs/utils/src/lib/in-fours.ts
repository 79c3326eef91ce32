/** An IBAN as it is printed: "FR76 9999 9000 …". */
export function inFours(iban: string): string {
  return iban.replace(/\s/g, '').replace(/.{4}(?=.)/g, '$& ');
}

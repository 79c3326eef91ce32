/** One spelling for each number: "+33 (0)6 12…", "0612…" and "+330612…" are all "+33612…". */
export function phoneNumber(text: string): string {
  const digits = text.replace(/\D/g, '').replace(/^00/, '');
  if (digits.startsWith('330')) return `+33${digits.slice(3)}`;
  return digits.startsWith('0') ? `+33${digits.slice(1)}` : `+${digits}`;
}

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

/** "06 12 34 56 78" or "+33 6 12 34 56 78". Numbers outside France and its overseas group otherwise: they stay as they are. */
export function formatPhone(phone: string): string {
  const compact = phone.replace(/[\s.]/g, '');
  if (!compact.startsWith('+')) return inPairs(compact);
  return /^\+(33|262|59\d).{9}$/.test(compact) ? groupInternational(compact) : phone;
}

/** The French way to write a calling code and the nine digits that follow it. */
export function groupInternational(phone: string): string {
  return `${phone.slice(0, -9)} ${phone.slice(-9, -8)} ${inPairs(phone.slice(-8))}`;
}

const inPairs = (digits: string) => digits.replace(/..(?=.)/g, '$& ');

import { frenchTime } from '@zuv/utils';

const FORMS: Record<string, string> = {
  shortDate: 'dd/MM/yyyy',
  fullDate: 'EEEE d MMMM yyyy',
  shortTime: 'HH:mm',
};

/**
 * `form` is one of the names above or a pattern such as "dd/MM/yyyy à HH:mm"; null if the value is no date. Outside
 * French, where nobody could tell the month of "02/04/2026" from its day, it is written "2 Apr 2026".
 */
export function formatDate(value: unknown, form: string, locale: string): string | null {
  const clock = readClock(value);
  if (!clock) return null;

  const [year = '', month = '', day = '', hour = '', minute = '', second = ''] = clock
    .toISOString()
    .split(/[-T:.]/);
  const name = (options: Intl.DateTimeFormatOptions) =>
    new Intl.DateTimeFormat(locale, { ...options, timeZone: 'UTC' }).format(clock);

  const wanted = FORMS[form] ?? form;
  const pattern = locale.startsWith('fr') ? wanted : wanted.replace('dd/MM/yyyy', 'd MMM yyyy');
  const fields: Record<string, () => string> = {
    y: () => year,
    M: () => month,
    MMM: () => name({ month: 'short' }),
    MMMM: () => name({ month: 'long' }),
    // in French the first day of a month is told by its rank
    d: () => (day === '01' && locale.startsWith('fr') && pattern.includes('d MMM') ? '1er' : day),
    EEE: () => name({ weekday: 'short' }),
    EEEE: () => name({ weekday: 'long' }),
    H: () => hour,
    h: () => String(Number(hour) % 12 || 12).padStart(2, '0'),
    m: () => minute,
    s: () => second,
    a: () => (Number(hour) < 12 ? 'AM' : 'PM'),
  };
  return pattern.replace(/'([^']*)'|([yMdEHhmsa])\2*/g, (field, literal?: string, letter = '') => {
    if (literal !== undefined) return literal;
    const text = (fields[field] ?? fields[letter])?.() ?? field;
    return field.length === 1 ? text.replace(/^0(?=\d)/, '') : text;
  });
}

/** A date whose UTC fields are what a clock shows: in France for texts of the back end, here for a picked date. */
function readClock(value: unknown): Date | null {
  if (typeof value !== 'string') {
    const date = new Date(Number(value));
    return valid(new Date(date.getTime() - date.getTimezoneOffset() * 60_000));
  }
  return (
    valid(new Date(value)) && new Date(`${frenchTime(value).padEnd(19, ' 00:00:00').replace(' ', 'T')}Z`)
  );
}

function valid(date: Date): Date | null {
  return Number.isNaN(date.getTime()) ? null : date;
}

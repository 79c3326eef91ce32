import { DateTime } from 'luxon';

const FORMS: Record<string, string> = {
  shortDate: 'dd/MM/yyyy',
  fullDate: 'EEEE d MMMM yyyy',
  shortTime: 'HH:mm',
};

/** `form` is one of the names above or a pattern such as "dd/MM/yyyy à HH:mm". */
export function formatDate(value: unknown, form: string, locale: string): string | null {
  const date = readDate(value);
  return date?.isValid ? date.toFormat(quoteLiterals(FORMS[form] ?? form), { locale }) : null;
}

/** Texts of the back end are French days and moments; what a picker gives keeps its own zone. */
function readDate(value: unknown): DateTime | null {
  if (DateTime.isDateTime(value)) return value;
  if (value instanceof Date) return DateTime.fromJSDate(value);
  if (typeof value === 'string') return DateTime.fromISO(value, { zone: 'Europe/Paris' });
  return null;
}

/** Luxon reads the "T" and the "Z" of a pattern as fields, which they aren't here. */
function quoteLiterals(pattern: string): string {
  return pattern.replace(/'[^']*'|([yMdEHhmsa])\1*|[A-Za-z]/g, (text, field?: string) =>
    field || text.length > 1 ? text : `'${text}'`,
  );
}

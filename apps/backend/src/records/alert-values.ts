import type { Alerte } from '@zuv/models';
import { DateTime } from 'luxon';

/** The application's templates take an alert's values as they come: days and amounts must be in its language. */
export function inLanguage(lang: string | null): (alerte: Alerte) => Alerte {
  return alerte => {
    if (!alerte.data || !/^en/i.test(lang ?? '')) return alerte;
    const values: unknown = JSON.parse(alerte.data, (_name, value: unknown) =>
      typeof value === 'string' ? inEnglish(value) : value,
    );
    return { ...alerte, data: JSON.stringify(values) };
  };
}

/** Reads back what `inEuros` and `inWords` have written; any other value stays. */
function inEnglish(value: string): string {
  if (/^[\d\s]+,\d\d\s€$/.test(value)) return value.replace(',', '.').replace(/\s(?=\d)/g, ',');
  const format = /\d{4}$/.test(value) ? 'd MMMM yyyy' : 'd MMMM';
  const day = DateTime.fromFormat(value.replace(/^1er/, '1'), format, { locale: 'fr' });
  return day.isValid ? day.setLocale('en-GB').toFormat(format) : value;
}

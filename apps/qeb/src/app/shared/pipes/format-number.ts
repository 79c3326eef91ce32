/** Figures as the font can show them: it has no narrow no-break space, and a real minus sign. */
export function formatNumber(value: number, locale: string, min: number, max = min): string {
  return numberParts(value, locale, min, max)
    .map(part => part.value)
    .join('');
}

export function numberParts(value: number, locale: string, min: number, max = min): Intl.NumberFormatPart[] {
  return numberFormat(locale, min, max)
    .formatToParts(value)
    .map(({ type, value }) => ({
      type,
      value: type === 'minusSign' ? '\u2212' : value.replace(/\u202f/g, '\u00a0'),
    }));
}

/** Cached formatters: creating one costs more than formatting a hundred numbers. */
const formats = new Map<string, Intl.NumberFormat>();

function numberFormat(locale: string, min: number, max: number): Intl.NumberFormat {
  const key = `${locale} ${min} ${max}`;
  let format = formats.get(key);
  if (!format) {
    format = new Intl.NumberFormat(locale, {
      minimumFractionDigits: min,
      maximumFractionDigits: max,
      signDisplay: 'negative',
    });
    formats.set(key, format);
  }
  return format;
}

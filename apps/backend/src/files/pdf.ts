/*
 * Writes a PDF by hand as one string, from numbered objects to the table of their offsets. Objects
 * 1 to 4 are the catalogue, the page list and two fonts; every page then adds itself and its
 * content. Offsets and lengths are counted in characters, which equal bytes because `shown` leaves
 * one-byte characters and the file is encoded as latin1.
 */
import { Content } from '../http/routes';

export const LINES_A_PAGE = 42;

/** A plain document: its title, then lines of text, as many pages as they need. */
export function pdf(title: string, lines: readonly string[]): Content {
  // 43 lines make two pages; no lines give 0, which `|| 1` turns into one page with just the
  // title.
  const pages = Array.from({ length: Math.ceil(lines.length / LINES_A_PAGE) || 1 }, (_, page) =>
    lines.slice(page * LINES_A_PAGE, (page + 1) * LINES_A_PAGE),
  );
  // Page 0 is object 5 with its content in 6, page 1 is 7 with 8. Another object before the pages
  // would shift these numbers.
  const pageAt = (index: number) => 5 + 2 * index;
  const fonts = '/Resources << /Font << /F1 3 0 R /F2 4 0 R >> >>';
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R /Lang (fr) >>',
    `<< /Type /Pages /Count ${pages.length} /Kids [${pages.map((_, index) => `${pageAt(index)} 0 R`).join(' ')}] /MediaBox [0 0 595 842] ${fonts} >>`,
    font('Helvetica'),
    font('Helvetica-Bold'),
    ...pages.flatMap((page, index) => {
      const heading = index ? '' : `/F2 16 Tf 56 780 Td ${shown(title)} Tj 0 -32 Td `;
      const start = index ? '56 780 Td ' : '';
      const text = `BT 16 TL ${heading}/F1 11 Tf ${start}${page.map(line => `${shown(line)} Tj T*`).join('\n')} ET`;
      return [
        `<< /Type /Page /Parent 2 0 R /Contents ${pageAt(index) + 1} 0 R >>`,
        `<< /Length ${text.length} >>\nstream\n${text}\nendstream`,
      ];
    }),
  ];

  let file = '%PDF-1.4\n';
  const places = objects.map((object, index) => {
    const place = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    // Entries of the offset table have a fixed width, hence the ten digits and the space before
    // the line break.
    return `${String(place).padStart(10, '0')} 00000 n \n`;
  });
  const size = objects.length + 1;
  file += `xref\n0 ${size}\n0000000000 65535 f \n${places.join('')}trailer\n<< /Size ${size} /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF\n`;
  return new Content('application/pdf', Buffer.from(file, 'latin1'));
}

function font(name: string): string {
  return `<< /Type /Font /Subtype /Type1 /BaseFont /${name} /Encoding /WinAnsiEncoding >>`;
}

/** Characters of French texts that the font's encoding keeps outside Latin-1. */
const WIN_ANSI: Record<string, string> = {
  '€': '\x80',
  '…': '\x85',
  Œ: '\x8c',
  '’': '\x92',
  '•': '\x95',
  '–': '\x96',
  '−': '\x96',
  '—': '\x97',
  œ: '\x9c',
  '\u202f': '\xa0',
};

function shown(text: string): string {
  const encoded = text.replace(/[^\x20-\x7e\xa0-\xff]/g, character => WIN_ANSI[character] ?? '?');
  return `(${encoded.replace(/[\\()]/g, '\\$&')})`;
}

/*
 * Writes rows as a one-sheet XML workbook that spreadsheet programs read, with the type of each
 * value deciding the type of its cell.
 */
import { Content } from '../http/routes';

/** A table that spreadsheet programs open; numbers stay numbers. */
export function spreadsheet(rows: readonly (readonly (string | number)[])[]): Content {
  const cell = (value: string | number) => {
    const type = typeof value === 'number' ? 'Number' : 'String';
    return `<Cell><Data ss:Type="${type}">${escaped(String(value))}</Data></Cell>`;
  };
  const table = rows.map(row => `<Row>${row.map(cell).join('')}</Row>`).join('');
  const namespace = 'urn:schemas-microsoft-com:office:spreadsheet';
  return new Content(
    'application/vnd.ms-excel',
    `<?xml version="1.0" encoding="UTF-8"?><Workbook xmlns="${namespace}" xmlns:ss="${namespace}"><Worksheet ss:Name="Feuille 1"><Table>${table}</Table></Worksheet></Workbook>`,
  );
}

function escaped(text: string): string {
  // Replaces in a single pass, so the "&" of a new reference isn't escaped again: "a<b" becomes
  // "a&#60;b".
  return text.replace(/[&<>"]/g, character => `&#${character.charCodeAt(0)};`);
}

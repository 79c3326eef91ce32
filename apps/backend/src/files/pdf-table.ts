import PDFDocument from 'pdfkit';
import { Content } from '../http/routes';

export interface Column {
  title: string;
  /** In points; without it the column takes what is left. */
  width?: number;
  isFigure?: boolean;
}

/** A title over a table, on as many pages as it needs. */
export function pdfTable(
  title: string,
  columns: readonly Column[],
  rows: readonly (readonly string[])[],
): Content {
  const document = new PDFDocument({ size: 'A4', margin: 48, lang: 'fr', info: { Title: title } });
  document.font('Helvetica-Bold').fontSize(16).text(title).moveDown().font('Helvetica').fontSize(9);
  document.table({
    columnStyles: columns.map(({ width = '*', isFigure }) => ({
      width,
      align: { x: isFigure ? 'right' : 'left' },
    })),
    rowStyles: row => ({ border: [0, 0, row ? 0.25 : 1, 0], padding: 4 }),
    data: [columns.map(column => column.title), ...rows.map(row => [...row])],
  });
  document.end();
  return new Content('application/pdf', document.read() as Buffer);
}

/*
 * Turns the operations of a period into a spreadsheet or a PDF and registers it as a document of
 * the saver. The route answers with a list holding what addDocument returns, not with the file;
 * both formats share the rows built by rowsOf.
 */
import { readFileSync } from 'node:fs';
import { type Operation, PATHS } from '@zuv/models';
import { pdfTable } from '../files/pdf-table';
import { spreadsheet } from '../files/spreadsheet';
import { Refusal } from '../http/refusal';
import type { Content, Routes } from '../http/routes';
import { addDocument } from '../records/documents';
import { operationsFor } from '../records/operations';
import { inEuros, total } from '../savers/money';

/** An export names operations as the application does. */
const NAMES = new URL('../../../qeb/texts/fr-FR/vuxo-core/operations.json', import.meta.url);

const COLUMNS = [
  { title: 'Date', width: 58 },
  { title: 'Référence', width: 58 },
  { title: 'Opération' },
  { title: 'État', width: 62 },
  { title: 'Montant brut', width: 70, isFigure: true },
  { title: 'Montant net, avec abondement', width: 80, isFigure: true },
];

/** The operations of a period, as a table or as a document. Nothing to export is an empty list, not an error. */
export function exportOperations(routes: Routes): void {
  routes.get(PATHS.exportOperations, (call): string[] => {
    const { query, saver } = call;
    // idInd may be left out, but an id other than the saver's own is refused.
    if (query.optional('idInd') && query.text('idInd') !== saver.individu.id) throw new Refusal(404);
    // An operation without a date counts as empty text, so it passes only while dtDebut is
    // missing.
    const from = query.day('dtDebut') ?? '';
    const to = query.day('dtFin') ?? '9999';
    const operations = operationsFor(call).filter(
      ({ dateOperation }) => (dateOperation ?? '') >= from && (dateOperation ?? '') <= to,
    );
    if (!operations.length) return [];
    const write = query.text('typeDoc') === 'XLS' ? asTable : asPages;
    // The operations are chosen now, but rows and file are made inside the function, when it is
    // run.
    return [addDocument(call, () => write(rowsOf(operations)))];
  });
}

type Row = (string | number)[];

function rowsOf(operations: Operation[]): Row[] {
  // Labels missing from this file fall back to the raw type or status.
  const names = JSON.parse(readFileSync(NAMES, 'utf8')) as Record<string, string>;
  // Cells follow the order of COLUMNS. 2024-03-05 becomes 05/03/2024; a null net amount stays
  // blank, while 100 net with 20 of abondement gives 120.
  return operations.map(one => [
    (one.dateOperation ?? '').split('-').reverse().join('/'),
    one.idOpeInd,
    names[`operation.codeLibelleComm.${one.codeLibelleComm}`] ?? one.type,
    names[`operation.statut.${one.statut}`] ?? one.statut,
    one.montantBrut ?? '',
    one.montantNet === null ? '' : total([one.montantNet, one.montantNetAbondement ?? 0]),
  ]);
}

function asTable(rows: Row[]): Content {
  return spreadsheet([COLUMNS.map(({ title, isFigure }) => (isFigure ? `${title} (€)` : title)), ...rows]);
}

function asPages(rows: Row[]): Content {
  // Numbers become text in euros here; the spreadsheet keeps them as numbers and puts the unit in
  // the heading.
  const written = rows.map(row => row.map(cell => (typeof cell === 'number' ? inEuros(cell) : cell)));
  return pdfTable('Vos opérations', COLUMNS, written);
}

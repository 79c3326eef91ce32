/*
 * Serves the file behind an insert: a short guide in PDF when its address ends in ".pdf",
 * otherwise one poster image whatever the insert.
 */
import { readFileSync } from 'node:fs';
import type { Encart } from '@zuv/models';
import { Content } from '../http/routes';
import { LINES_A_PAGE, pdf } from './pdf';

const PAGES = [
  ['Votre entreprise partage avec vous les résultats de l’année.', 'Ce guide vous aide à faire votre choix.'],
  ['Placer', '', 'Ce que vous placez dans un plan reste indisponible quelques années.'],
  ['Percevoir', '', 'Ce que vous percevez est viré sur votre compte bancaire.'],
];

export function insertFile({ url, titre }: Encart): Content {
  if (!url.endsWith('.pdf')) {
    return new Content('image/png', readFileSync(new URL('../../inserts/poster.png', import.meta.url)));
  }
  // Pads each page with empty lines to `LINES_A_PAGE`, since `pdf` breaks by count alone: 3 × 42
  // lines give exactly three pages.
  return pdf(
    titre,
    PAGES.flatMap(lines => Array.from({ length: LINES_A_PAGE }, (_, line) => lines[line] ?? '')),
  );
}

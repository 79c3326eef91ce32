import { isEpargneRetraite, isEpargneSalariale } from '../../../core/utils/plan-family';

const isArticle83 = (type: string | null | undefined): boolean => type === 'ART 83';
const isPercol = (libelle: string | null | undefined): boolean => libelle === 'PER COL';

/** The class that marks, in the table of early-release cases, what holds for this plan. */
export function getClass(
  libelle: string | null | undefined,
  type: string | null | undefined,
): string | undefined {
  if (isArticle83(type)) return 'article83';
  if (isEpargneRetraite(type)) return isPercol(libelle) ? 'percol' : 'perco';
  return isEpargneSalariale(type) ? 'pee' : undefined;
}

/**
 * Hides the rows of the table (class "all") that lack the plan's class. The result is not cleaned: show it
 * through `sanitizeHtml`. `isEmpty` tells that no row is left.
 */
export function filterCasDeblocage(
  html: string,
  planClass: string | undefined,
  display: 'block' | 'table-row' = 'block',
): { html: string; isEmpty: boolean } {
  // Begun with a body, so that a leading style sheet stays in it.
  const { body } = new DOMParser().parseFromString(`<body>${html}`, 'text/html');
  const rows = Array.from(body.getElementsByClassName('all'));
  const kept = planClass ? Array.from(body.getElementsByClassName(planClass)) : [];
  for (const row of rows) row.setAttribute('style', 'display:none;');
  for (const row of kept) row.setAttribute('style', `display:${display};`);
  return { html: body.innerHTML, isEmpty: rows.length > 0 && !kept.length };
}

import type { TagPage } from '../core/atinternet/tag.model';

/** A page view of the payment; `kind` is its goal, or the family of a plan. */
export function pageTag(name: string, kind?: string): TagPage {
  return {
    name,
    chapter1: 'versement',
    level2: 2,
    ...(kind && { customVars: { site: { 1: `[${kind.toUpperCase()}]` } } }),
  };
}

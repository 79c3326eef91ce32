import type { Encart } from '@zuv/models';

/** A document that goes with a company's message: three pages for a name in ".pdf", else a picture. */
export function insert(id: string, titre: string, fileName: string, ordreAffichage = 1): Encart {
  return { id, titre, url: `encarts/${id}/${fileName}`, ordreAffichage };
}

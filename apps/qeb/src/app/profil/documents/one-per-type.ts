import type { DocumentContractuel } from '@zuv/models';

type Typed = Pick<DocumentContractuel, 'type' | 'niveauDoc'>;

const isOfCompany = ({ niveauDoc }: Typed) => niveauDoc === 'ENTREPRISE';

/** The first document of each type. Of the euro fund's sheets the last one, and the company's own before any other. */
export function onePerType<T extends Typed>(documents: readonly T[]): T[] {
  const slots = new Map<string, T>();
  for (const document of documents) {
    const held = slots.get(document.type);
    if (!held || (document.type === 'FICHEFONDSEURO' && (isOfCompany(document) || !isOfCompany(held)))) {
      slots.set(document.type, document);
    }
  }
  return [...slots.values()];
}

import type { Operation } from '@zuv/models';
import { frenchDay, later } from '@zuv/utils';

/** Why a form can't be answered. */
export type ClosedForm = 'unknown' | 'late' | 'answered';

export type FormKind = 'prime' | 'amed' | 'cet';

const KINDS: Readonly<Record<string, FormKind>> = { ECHLEG: 'amed', VVENT: 'cet' };

/**
 * Undefined for a form of this kind that waits for its answer. It stays open for a day after its deadline: the saver's
 * clock may be ahead, and the back end has the last word.
 */
export function closedForm(
  form: Operation | null,
  kind: FormKind,
  today = frenchDay(),
): ClosedForm | undefined {
  const deadline = form?.operationCollective?.dateLimiteRetourBO;
  if (!form || !deadline || (KINDS[form.casDeGestion ?? ''] ?? 'prime') !== kind) return 'unknown';
  if (later(frenchDay(deadline), { days: 1 }) < today) return 'late';
  return form.statut === 'EN_COURS' ? undefined : 'answered';
}

/** The company has written something, or sent a document. */
export function hasCompanyWord(form: Operation | null | undefined): boolean {
  const { motEntreprise, encarts } = form?.operationCollective ?? {};
  return !!motEntreprise || !!encarts?.length;
}

/** When the money is planned to be booked: the latest of the days that are known. */
export function datePrevCompta({ datePrevComptaFCP, datePrevComptaCCB, operationCollective }: Operation) {
  return [datePrevComptaFCP, datePrevComptaCCB, operationCollective?.dateAttente]
    .filter((day): day is string => !!day && Date.parse(day) >= 0)
    .sort((one, other) => Date.parse(one) - Date.parse(other))
    .at(-1);
}

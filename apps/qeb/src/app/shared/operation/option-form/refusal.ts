import type { ZuvError } from '../../../core/error-handler/zuv-error';

/** Why an answer can't be given any more; any other refusal is told in the back end's own words. */
export const explainOptionForm = ({ status }: Pick<ZuvError, 'status'>): string | undefined =>
  status === 409 ? 'shared#option_form.refus_clos' : undefined;

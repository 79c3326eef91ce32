import type { ZuvError } from '../../../core/error-handler/zuv-error';

const REASONS: Readonly<Record<number, string>> = {
  409: 'shared#option_form.refus_clos',
  422: 'shared#option_form.refus_choix',
};

/** Why the back end has turned an answer down: the `explain` of a secured submission. */
export const explainOptionForm = ({ status = 0 }: ZuvError): string | undefined => REASONS[status];

import type { Content } from '../http/routes';
import { pdf } from './pdf';

/** The form that a saver fills in and signs in place of a list of proofs. */
export function attestationModel(): Content {
  return pdf('Attestation sur l’honneur', [
    'Nom et prénom : ..............................................',
    'Numéro de compte : ..............................................',
    'Objet de la demande : ..............................................',
    '',
    'Je certifie que les faits déclarés dans ma demande sont exacts.',
    'Je conserve les justificatifs et les fournirai s’ils me sont demandés.',
    '',
    'Date et signature :',
  ]);
}

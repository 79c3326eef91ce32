/*
 * Tells whether a model of attestation exists and mails the saver a link to it. Both routes check
 * the name against the known models first; the mail carries an address to download from, not the
 * file.
 */
import { type AttestationSimplifiee, PATHS } from '@zuv/models';
import { apiPath } from '@zuv/utils/api-path';
import { send } from '../access/messages';
import { Refusal } from '../http/refusal';
import type { Routes } from '../http/routes';
import { isAttestationModel } from '../records/legal-bases';

/** The models of simplified attestations. Each is downloaded as an external content. */
export function attestations(routes: Routes): void {
  routes.get(PATHS.attestationSimplifiee, ({ params }): AttestationSimplifiee => {
    // The code comes without its ending and in either case: `ATTEST_MARIAGE` is looked up as
    // `attest_mariage_pdf`. The mail route below takes the full name as it is.
    if (!isAttestationModel(`${params.code.toLowerCase()}_pdf`)) throw new Refusal(404);
    return { flagPdfNas: true, flagPdfAsposeMail: true };
  });

  routes.post(PATHS.attestationParMail, ({ params, run, saver }) => {
    if (!isAttestationModel(params.name)) throw new Refusal(404);
    const to = saver.reachedAt.email;
    if (!to) throw new Refusal(412, 'Aucune adresse e-mail confirmée n’est connue.');
    send(run, saver, {
      canal: 'MAIL',
      to,
      texte: 'Voici le modèle d’attestation à remplir et à signer.',
      lien: run.settings.address + apiPath(PATHS.externalContent, params),
    });
  });
}

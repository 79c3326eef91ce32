import { inject } from '@angular/core';
import { ConfirmOperationEnum } from '@zuv/models';
import { ErrorRachatEnum } from '../../core/error-handler/error-codes';
import { Journey } from '../../shared/journey/journey';
import type { RecapLine } from '../../shared/journey/recap-lines.component';
import { securedSubmission } from '../../shared/securisation/secured-submission';
import { RACHAT_PROVIDER } from '../rachat.provider';

/** Sends the withdrawal with the saver's second factor, then shows the confirmation. Call it in a field. */
export function rachatValidation() {
  const rachat = inject(RACHAT_PROVIDER);
  const journey = inject(Journey);
  const sending = securedSubmission(ErrorRachatEnum.VALIDATION_RACHAT_ERR);
  return {
    permissions: ['individuOperation.valider'],
    pending: sending.pending,
    /** `lines` are repeated above the code. */
    validate: (lines: RecapLine[]) =>
      sending.send({
        kind: ConfirmOperationEnum.REMBOURSEMENT,
        summary: { lines },
        request: credential => rachat.executeRachat(credential),
        refused: () => rachat.readToday(),
        done: synthese => journey.finish(synthese),
      }),
  };
}

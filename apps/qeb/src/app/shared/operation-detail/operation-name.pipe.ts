import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { isFraisDeGestion } from '../../core/operation/operation-facts';
import type { OperationAffichee } from '../../core/operation/operation.model';
import { CodeTextPipe } from '../glossim/code-text.pipe';

/** What an operation is called: its label, else its type. */
@Pipe({ name: 'operationName' })
@Injectable({ providedIn: 'root' })
export class OperationNamePipe implements PipeTransform {
  private readonly codeText = inject(CodeTextPipe);

  transform(operation: OperationAffichee): string {
    const { codeEnt, codeLibelleComm: label } = operation;
    // One company has a name of its own for one kind of transfer.
    const texts = codeEnt === '521915' && label === 'TRSFGAG_TITRAUG_CAP' ? '-521915-VESKIRA' : '';
    return this.codeText.transform(
      label,
      `vuxo-core:operations${texts}#operation.codeLibelleComm.`,
      this.ofType(operation),
    );
  }

  ofType(operation: OperationAffichee): string {
    const type =
      operation.codeLibelleComm === 'SOUSCOTIS_REGUL' ? 'SOUSCOTIS_REGUL' : titreOperation(operation);
    return this.codeText.transform(type, 'journal#ui.page.journal.listOp.');
  }
}

/** An insurer's operations have names of their own. */
function titreOperation(operation: OperationAffichee): string {
  const { type = '', metier } = operation;
  if (metier !== 'ASSU') return type;
  if (type === 'RACH_HE') return isFraisDeGestion(operation) ? 'RACH_HE_FR' : 'RACHAT';
  return type === 'SOUS' ? 'VERSEMENT' : type;
}

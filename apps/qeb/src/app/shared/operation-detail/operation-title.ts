import { isFraisDeGestion } from '../../core/operation/operation-facts';
import type { OperationAffichee } from '../../core/operation/operation.model';
import type { OperationDetail } from './operation-detail.model';

/** An insurer's operations have names of their own. */
export function titreOperation(operation: OperationAffichee): string {
  const { type = '', metier } = operation;
  if (metier !== 'ASSU') return type;
  if (type === 'RACH_HE') return isFraisDeGestion(operation) ? 'RACH_HE_FR' : 'RACHAT';
  return type === 'SOUS' ? 'VERSEMENT' : type;
}

/** The dialog's title: a key, or a migrated operation's own words. */
export function titleOf({ opzuvDefined: operation, opperDefined, fromSimulation }: OperationDetail): string {
  if (!operation) {
    const { versement, arbitrage } = opperDefined ?? {};
    return versement?.libelleTypeVersement ?? arbitrage?.gestionFinanciere.libelleTypeArbitrage ?? '';
  }
  if (fromSimulation) {
    const kind = operation.isOpException
      ? 'exceptionnel'
      : operation.typeAvoirs === 'DISPO'
        ? 'dispo'
        : 'justif';
    return `ui.component.operation_timeline.remboursement_${kind}`;
  }
  const code =
    operation.codeLibelleComm === 'SOUSCOTIS_REGUL' ? 'SOUSCOTIS_REGUL' : titreOperation(operation);
  return `journal#ui.page.journal.listOp.${code}`;
}

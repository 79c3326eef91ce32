import type { OperationDetail } from './operation-detail.model';
import type { OperationNamePipe } from './operation-name.pipe';

/** The dialog's title: a key, or a finished text. */
export function titleOf(
  { opzuvDefined: operation, opperDefined, fromSimulation }: OperationDetail,
  names: OperationNamePipe,
): string {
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
  return names.ofType(operation);
}

import { OperationOpener } from './opener';

/**
 * The one way to the dialog of an operation, which loads with the first one. Call it in a field.
 *
 *     protected readonly detail = operationOpener();
 *
 *     this.detail.open(simulated, { fromSimulation: true, modeReglement });
 */
export function operationOpener(): OperationOpener {
  return new OperationOpener(() =>
    import('./modal-operation.component').then(m => m.ModalOperationComponent),
  );
}

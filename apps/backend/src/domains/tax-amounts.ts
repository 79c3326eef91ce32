import { type InstructionOperation, type Operation, PATHS } from '@zuv/models';
import { yearOf } from '@zuv/utils/days';
import type { Routes } from '../http/routes';
import { operationsFor } from '../records/operations';
import { total } from '../savers/money';

const LEAVE = ['CET', 'CONGES_PAYES', 'RTT'];

const isDeductible = ({ origineAvoirs, naturePoche }: InstructionOperation) =>
  origineAvoirs === 'VV' && naturePoche === 'VVDF';

/** Which lines count for each figure. One line may count twice. */
const TYPES: Record<string, (line: InstructionOperation, operation: Operation) => boolean> = {
  VV_DEDUCTIBLE: line => isDeductible(line) && line.typeDispositif !== 'ART 83',
  VV_DEDUCTIBLE_ART83: line => isDeductible(line) && line.typeDispositif === 'ART 83',
  COTISATION_OBLIGATOIRE: line => line.origineAvoirs === 'CO',
  CP_CET_RTT: (line, { operationCollective }) =>
    line.origineAvoirs === 'VV' && LEAVE.includes(operationCollective?.cadre ?? ''),
  ABONDEMENT: line => line.origineAvoirs === 'ABD',
};

/** What a tax declaration asks for, added up from the year's booked operations. */
export function taxAmounts(routes: Routes): void {
  routes.get(PATHS.montantsFiscalite, call => {
    const year = call.query.number('annee') ?? yearOf(call.today);
    const booked = operationsFor(call).filter(
      ({ statut, dateOperation }) => statut === 'CPTA' && yearOf(dateOperation ?? '') === year,
    );
    return Object.entries(TYPES).map(([typeOperation, counts]) => {
      const lines = booked.flatMap(operation =>
        (operation.instructions ?? []).filter(line => counts(line, operation)),
      );
      return {
        typeOperation,
        montant: total(lines.map(({ montantNet }) => montantNet)),
        dispositifs: [...new Set(lines.map(({ libelleDispositifMetier }) => libelleDispositifMetier))],
      };
    });
  });
}

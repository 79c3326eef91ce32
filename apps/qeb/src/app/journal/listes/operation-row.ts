import type { Operation } from '@zuv/models';
import { getTotalFrais } from '../../core/operation/operation-facts';
import type { OperationAffichee } from '../../core/operation/operation.model';
import type { OperationRow, PlanKind } from '../journal.model';

const ICONS: Record<string, string> = {
  SOUS: 'act_payment',
  ARB: 'act_switch',
  RACH_AE: 'act_withdrawal',
  RACH_HE: 'act_withdrawal',
  ECHLEG: 'calendar_check',
  DISTRIBUTION: 'percentage-solid',
  OST: 'split',
  TRSF: 'picto-move',
};

export function iconOf({ type, casDeGestion }: Pick<Operation, 'type' | 'casDeGestion'>): string {
  if (type === 'SOUS' && ['INT', 'RSP', 'PPV'].includes(casDeGestion ?? '')) return 'gift_grey';
  return ICONS[type] ?? 'clock';
}

export interface RowView {
  icon: string;
  /** What gives the row its name. */
  named: OperationAffichee;
  montant?: number | null;
  abondement?: number | null;
}

/** What the row of an operation says. */
export function rowOf(row: OperationRow, kind: PlanKind): RowView {
  if ('referenceOperation' in row) {
    const isSwitch = row.nature === 'ARBITRAGE';
    return {
      icon: isSwitch ? 'act_switch' : 'act_payment',
      named: { type: isSwitch ? 'ARB' : row.nature },
      montant: row.montantOperation,
    };
  }
  const { casDeGestion, montantNet, montantNetAbondement } = row;
  const view = { icon: iconOf(row), named: row };
  if (casDeGestion === 'ABD') return { ...view, montant: montantNetAbondement };
  if (kind === 'zuv' || montantNet) return { ...view, montant: montantNet, abondement: montantNetAbondement };
  return { ...view, montant: montantOperation(row) };
}

function montantOperation({ montantOperation, codeLibelleComm, frais, montantBrut }: Operation) {
  if (montantOperation) return montantOperation;
  if (codeLibelleComm === 'RACH_HEFR_ENC_EU' || codeLibelleComm === 'RACH_HEFR_ENC_UC') {
    return getTotalFrais(frais);
  }
  return codeLibelleComm === 'DISTRIBUTIONINTERETS' ? montantBrut : null;
}

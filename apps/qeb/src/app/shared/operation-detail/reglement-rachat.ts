import { frenchDay, later } from '@zuv/utils';
import type { RachatTimeline } from '../../core/operation/timelines';

/** What the timeline doesn't know of a withdrawal. */
export interface Alertes {
  isAlertOfac?: boolean;
  warningIbanInter?: boolean;
  isOpException?: boolean;
  isAssu?: boolean;
}

/** The payment step of the list of withdrawals in progress: the first thing that it waits for. */
export function libelleReglement(statut: RachatTimeline, { isAlertOfac, warningIbanInter }: Alertes): string {
  if (statut.emissionReglement) return 'label_reglement';
  if (statut.reglementEnCreance || isAlertOfac) return 'label_creance';
  if (statut.hasAlerteRetentionRachat) return 'label_retention';
  if (statut.containsEntPay) return statut.isFullEntPay ? 'label_ent_pay' : 'label_ent_pay_partiel';
  if (statut.isCCB) return 'label_ccb';
  if (statut.isPartielCCB) return 'label_ccb_partiel';
  if (statut.warningIban) return 'label_iban';
  return warningIbanInter && statut.surSonCompte ? 'label_iban_inter' : 'label_reglement';
}

const note = (name: string) => `journal#ui.page.journal.op.attente.${name}`;

/** The payment step of a withdrawal's dialog: the keys of what it explains, and whether it gives a date. */
export function detailReglement(
  statut: RachatTimeline,
  alertes: Alertes,
): { notes: string[]; dated: boolean } {
  const undated = (...notes: string[]) => ({ notes, dated: false });
  if (statut.emissionReglement) return { notes: [], dated: hasDate(statut) };
  if (alertes.isOpException) return undated();
  if (alertes.isAlertOfac) return undated(note('label_ofac'));
  if (statut.reglementEnCreance) return undated(note('label_creance'));
  if (statut.containsEntPay)
    return undated(
      `ui.component.operation_timeline.label_ent_pay${statut.isFullEntPay ? '' : '_partiel'}_detail`,
    );

  const ccb = statut.isCCB ? [note('label_ccb')] : statut.isPartielCCB ? [note('label_ccb_partiel')] : [];
  if (statut.warningIban)
    return undated(...ccb, alertes.isAssu ? note('label_iban_assu') : note('label_iban'));
  if (alertes.warningIbanInter && statut.surSonCompte) return undated(...ccb, note('label_iban_inter'));
  return {
    notes: statut.hasAlerteRetentionRachat ? [...ccb, note('label_retention')] : ccb,
    dated: hasDate(statut),
  };
}

/** Two days after the last payment; none while that has no date. A blocked account is paid out later. */
export function dateDeFin(statut: RachatTimeline, alertes: Alertes): string | null {
  const isLast = statut.emissionReglement || !statut.isPartielCCB;
  const isKnown = isLast && detailReglement(statut, alertes).dated;
  return isKnown && statut.datePrevReglement ? later(frenchDay(statut.datePrevReglement), { days: 2 }) : null;
}

function hasDate({
  datePrevReglement,
  reglementEnCreance,
  isSeuil,
  emissionReglement,
}: RachatTimeline): boolean {
  return !!datePrevReglement && !reglementEnCreance && (!isSeuil || emissionReglement);
}

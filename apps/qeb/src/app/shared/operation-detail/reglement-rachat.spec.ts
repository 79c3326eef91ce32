import { opRachatToTimeline, type RachatTimeline } from '../../core/operation/timelines';
import { type Alertes, dateDeFin, detailReglement, libelleReglement } from './reglement-rachat';

const PLANNED = opRachatToTimeline({ datePrevReglementFCP: '2026-03-30' }, undefined, false, 0);

describe('the payment step of a withdrawal', () => {
  it.each<
    [Partial<RachatTimeline>, Alertes, label: string, notes: string[], dated: boolean, end: string | null]
  >([
    [{}, {}, 'label_reglement', [], true, '2026-04-01'],
    [{ isSeuil: true }, {}, 'label_reglement', [], false, null],
    [
      { isSeuil: true, emissionReglement: true, warningIban: true },
      { isAlertOfac: true },
      'label_reglement',
      [],
      true,
      '2026-04-01',
    ],
    [
      { hasAlerteRetentionRachat: true, containsEntPay: true },
      { isAlertOfac: true },
      'label_creance',
      ['label_ofac'],
      false,
      null,
    ],
    [{ reglementEnCreance: true }, {}, 'label_creance', ['label_creance'], false, null],
    [{}, { isAlertOfac: true, isOpException: true }, 'label_creance', [], false, null],
    [{ hasAlerteRetentionRachat: true }, {}, 'label_retention', ['label_retention'], true, '2026-04-01'],
    [
      { containsEntPay: true, isCCB: true },
      {},
      'label_ent_pay_partiel',
      ['label_ent_pay_partiel_detail'],
      false,
      null,
    ],
    [
      { warningIban: true },
      { isAssu: true, warningIbanInter: true },
      'label_iban',
      ['label_iban_assu'],
      false,
      null,
    ],
    [
      { isPartielCCB: true },
      { warningIbanInter: true },
      'label_ccb_partiel',
      ['label_ccb_partiel', 'label_iban_inter'],
      false,
      null,
    ],
  ])('%j with %j', (state, alertes, label, notes, dated, end) => {
    const statut = { ...PLANNED, ...state };
    const detail = detailReglement(statut, alertes);
    expect(libelleReglement(statut, alertes)).toBe(label);
    expect([detail.notes.map(key => key.split('.').at(-1)), detail.dated]).toEqual([notes, dated]);
    expect(dateDeFin(statut, alertes)).toBe(end);
  });
});

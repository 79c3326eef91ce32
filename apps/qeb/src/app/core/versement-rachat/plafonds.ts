import { type ModeReglement, MotifJustificatif } from '@zuv/models';

/** Above a ceiling for direct debits. One that is 0, or no number, is off. */
export function isAbovePlafond(montant: number, mode: ModeReglement | undefined, plafond: number): boolean {
  return mode === 'PRELEV' && !!plafond && montant > plafond;
}

/** Which proofs of the money's origin a total needs, if any. A threshold that is 0, or no number, is off. */
export function motifOrigineFonds(
  total: number,
  [first, second]: readonly [number, number],
): MotifJustificatif | undefined {
  if (!(first && total >= first)) return undefined;
  return second && total >= second ? MotifJustificatif.ORIGINE_FONDS_2 : MotifJustificatif.ORIGINE_FONDS;
}

/** The sentence for a post that was refused with what the saver may still pay in. */
export function ceilingRefusal(failure: unknown, language: string) {
  const body = (failure as { error?: { code?: number; message?: { montant?: number } } } | undefined)?.error;
  const left = body?.code === 412 && body.message?.montant;
  if (!left) return undefined;
  const montantMax = new Intl.NumberFormat(language, { minimumFractionDigits: 2, maximumFractionDigits: 2 })
    .format(left)
    .replaceAll('\u202f', '\u00a0');
  return { key: 'versement#ui.page.versement.dispositifs.montant_vv_max', interpolation: { montantMax } };
}

import { transfertCadre } from '../constants/transfert-cadre';

const CADRES: Readonly<Record<string, transfertCadre>> = {
  CET: transfertCadre.CADRE_CET,
  'Compte Epargne Temps': transfertCadre.CADRE_CET,
  CONGES_PAYES: transfertCadre.CADRE_CP,
  RTT: transfertCadre.CADRE_RTT,
};

/** Framework of a leave-day transfer, from the way the back end names it. */
export function cadreTransfert(cadre: string): transfertCadre | undefined {
  return CADRES[cadre];
}

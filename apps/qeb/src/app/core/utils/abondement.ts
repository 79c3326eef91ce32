import type { Entreprise } from '@zuv/models';
import { frenchTime } from '@zuv/utils';

type Company = Partial<Pick<Entreprise, 'parametreAbondement' | 'habilitationEntreprise'>>;

/** The company's matching period is running. Its last day is out; without both dates there is no limit. */
export function dateIsInBetween({ parametreAbondement }: Company): boolean {
  const { dateDebutPeriodeAbd: start, dateFinPeriodeAbd: end } = parametreAbondement ?? {};
  if (!start || !end) return true;
  const now = frenchTime(Date.now());
  return frenchTime(start) < now && now < frenchTime(end);
}

/** Employer matching as the analytics name it. */
export function getTypeAbondement({ parametreAbondement, habilitationEntreprise }: Company): string {
  const mode = parametreAbondement?.modeAbondement;
  if (mode === 'SANS_ABD') return 'Non_disponible';
  return habilitationEntreprise?.flagCommunicationAbd && mode !== 'ENT_CALC'
    ? 'Disponible'
    : 'Non_communique';
}

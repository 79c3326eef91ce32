import { type Individu, PROFILS_RISQUE } from '@zuv/models';
import type { TagClick } from '../atinternet/tag.model';

const SAVINGS_BOUNDS = [2_000, 10_000, 30_000, 80_000, 150_000];

/** Wealth category, 1 to 7; a bound belongs to the lower one. */
export function getIndividuCategory(total: number | null | undefined): number {
  if (!total) return 1;
  const rank = SAVINGS_BOUNDS.findIndex(bound => total <= bound);
  return rank === -1 ? 7 : rank + 2;
}

/** Risk category of the saver's questionnaire, 1 to 5; the text "[0]" without one. */
export function getCategorieProfilRisque(codeQuestionnaire: string | null | undefined): number | '[0]' {
  return PROFILS_RISQUE.indexOf(codeQuestionnaire ?? '') + 1 || '[0]';
}

/** Whether the saver's company offers the managed allocation. */
export function getRoboAdvisor({ idEntWexIl, idEntWexIlAcces }: Individu): string {
  return idEntWexIl || idEntWexIlAcces ? 'Disponible' : 'Non_disponible';
}

type SsoClickTag = Omit<TagClick, 'chapter1'> & { chapter1?: string };

const SSO_CLICKS: Readonly<Record<string, Pick<SsoClickTag, 'name' | 'level2' | 'chapter1'>>> = {
  'reponses-quenby': { name: 'plus_de_questions', level2: '4' },
  messagerie: { name: 'aide', level2: '4' },
  'guide-tarifaire': { name: 'guide_tarifaire', level2: '5', chapter1: 'informations_utiles' },
};

/** Click tag of a link to a page that opens by single sign-on. */
export function getSsoClickTagInfo(destination: string): SsoClickTag {
  const click = SSO_CLICKS[destination] ?? { name: 'fiche_detaillee', level2: '1' };
  return { elem: '', type: 'exit', ...click };
}

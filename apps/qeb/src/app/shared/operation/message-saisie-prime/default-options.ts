import type { Interpolation } from '@zuv/comp';
import type { Operation, PositionDispositif, PositionFonds } from '@zuv/models';

type Translate = (key: string, values?: Interpolation) => string;

export const isPPV = ({ operationCollective }: Operation) => operationCollective?.cadre === 'PPV';

/** The funds of a sub-plan that a bonus of this case can go into. */
export function eligibleFunds(plan: PositionDispositif, casDeGestion: string | null): PositionFonds[] {
  return plan.positionsSalarieFondsDto.filter(fund => (casDeGestion === 'INT' ? fund.flagINT : fund.flagRSP));
}

/**
 * What becomes of a bonus when the saver doesn't answer: a sentence for each plan that takes it.
 * `profilText` names a risk profile.
 */
export function defaultOptionsText(
  operation: Operation,
  plans: readonly PositionDispositif[],
  translate: Translate,
  profilText: (code: string) => string,
): string {
  const sentences = isPPV(operation)
    ? [translate('prime#ui.page.prime.dispo.cas1.ppv')]
    : plans.flatMap(plan => textDispositif(plan, operation.casDeGestion, translate, profilText) ?? []);
  return sentences.map(replaceSpecialCaractere).join(' ');
}

function textDispositif(
  plan: PositionDispositif,
  casDeGestion: string | null,
  translate: Translate,
  profilText: (code: string) => string,
) {
  const { libelleDispositifMetier, modeGestionDispositif } = plan;
  const funds = eligibleFunds(plan, casDeGestion);
  if (!funds.length) return undefined;
  if (modeGestionDispositif === 'PILOTE') {
    const profil = plan.profilePilotageDto?.profilDeRisque;
    return profil
      ? translate('prime#ui.page.prime.dispo.cas2.pilote.profil_risque', {
          profilRisque: profilText(profil).toLowerCase(),
          libelleDispositifMetier,
        })
      : translate('prime#ui.page.prime.dispo.cas2.pilote.no_profil', { libelleDispositifMetier });
  }
  const pourcentageFonds = casDeGestion === 'INT' ? 'pourcentageINT' : 'pourcentageRSP';
  const fund = funds.find(each => each[pourcentageFonds] === 100);
  if (!fund) return undefined;
  const sentence = translate('prime#ui.page.prime.dispo.fonds', {
    libelleFonds: fund.libelleFonds,
    titreDispo: libelleDispositifMetier,
    modeGestionDispositif:
      modeGestionDispositif === 'LIBRE'
        ? translate('prime#details.mode_libre')
        : modeGestionDispositif.toLowerCase(),
  });
  return `${sentence}.`;
}

const REFERENCES = { '&amp;': '&', '&gt;': '>', '&lt;': '<', '&quot;': '"', '&#39;': "'" };

/** The summary shows as plain text, and translations may come with character references. */
function replaceSpecialCaractere(text: string): string {
  return Object.entries(REFERENCES).reduce((all, [reference, sign]) => all.replaceAll(reference, sign), text);
}

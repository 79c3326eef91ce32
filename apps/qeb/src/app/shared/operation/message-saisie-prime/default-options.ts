import type { Interpolation } from '@zuv/comp';
import type { Operation, PositionDispositif, PositionFonds } from '@zuv/models';

type Translate = (key: string, values?: Interpolation) => string;

export const isPPV = ({ operationCollective }: Operation) => operationCollective?.cadre === 'PPV';

/** The funds of a sub-plan that a bonus of this case can go into. */
export function eligibleFunds(plan: PositionDispositif, casDeGestion: string | null): PositionFonds[] {
  return plan.positionsSalarieFondsDto.filter(fund => (casDeGestion === 'INT' ? fund.flagINT : fund.flagRSP));
}

/** What becomes of a bonus when the saver doesn't answer: a sentence for each plan that takes it. */
export function defaultOptionsText(
  operation: Operation,
  plans: readonly PositionDispositif[],
  translate: Translate,
): string {
  const sentences = isPPV(operation)
    ? [translate('prime#ui.page.prime.dispo.cas1.ppv')]
    : plans.flatMap(plan => textDispositif(plan, operation.casDeGestion, translate) ?? []);
  return sentences.map(replaceSpecialCaractere).join(' ');
}

function textDispositif(plan: PositionDispositif, casDeGestion: string | null, translate: Translate) {
  const { libelleDispositifMetier, modeGestionDispositif } = plan;
  const funds = eligibleFunds(plan, casDeGestion);
  if (!funds.length) return undefined;
  if (modeGestionDispositif === 'PILOTE') {
    return plan.grillesPilotageDto?.length
      ? translate('prime#ui.page.prime.dispo.cas2.pilote.profil_risque', {
          profilRisque: getRiskProfil(plan, translate),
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

/** A profile that has no label goes by its code. */
function getRiskProfil(
  { profilePilotageDto, grillesPilotageDto }: PositionDispositif,
  translate: Translate,
): string {
  const code = profilePilotageDto?.profilDeRisque || grillesPilotageDto[0]?.profilDeRisque || '';
  const label = translate(`vuxo-core:vuxo#profilRisque.${code}`);
  return (label === `profilRisque.${code}` ? code : label).toLowerCase();
}

const REFERENCES = { '&amp;': '&', '&gt;': '>', '&lt;': '<', '&quot;': '"', '&#39;': "'" };

/** The summary shows as plain text, and translations may come with character references. */
function replaceSpecialCaractere(text: string): string {
  return Object.entries(REFERENCES).reduce((all, [reference, sign]) => all.replaceAll(reference, sign), text);
}

import type {
  DispositifAbondable,
  Entreprise,
  InstructionAbondement,
  OavDisponible,
  Salarie,
} from '@zuv/models';
import { removeDuplicates } from '@zuv/utils';
import type { AbondementRecu } from '../../core/entreprise/abondement/abondement.provider';
import { isRetraiteCollective } from '../../core/utils/plan-family';
import type { OptVersement } from '../../core/versement-rachat/versement-saisie';
import type { RecapLine } from '../../shared/journey/recap-lines.component';

interface Answers {
  recu: AbondementRecu;
  dispositifs: readonly DispositifAbondable[];
  optimisation: OptVersement;
}

/** What the matching page shows of one company. */
export function bilanOf(
  { recu, dispositifs, optimisation }: Answers,
  entreprise?: Entreprise,
  salarie?: Salarie,
) {
  const { abdOpt = 0, versementList = [] } = 'abdOpt' in optimisation ? optimisation : {};
  const isPresent = !!salarie && !['RETRAITE', 'SORTI'].includes(salarie.statut);
  const { abondementPercu, abondementPercuInstance } = recu;
  return {
    abondementPercu,
    abdOpt,
    hasRight: 'abdOpt' in optimisation && isPresent,
    /** The share of the gauge that is filled, in percent. */
    jauge: abondementPercu ? (100 * abondementPercu) / (abondementPercu + abdOpt) : 0,
    canPay: abdOpt > 0 && isPresent && !!entreprise?.flagVVEInternet,
    plans: removeDuplicates([...dispositifs], 'codeDispositifMetier').map(plan => ({
      ...plan,
      instructions: abondementPercuInstance
        .getOavInstructionAbdtByDispositif(plan.codeDispositifMetier)
        .map(lineOf),
      regles: getOavDisponibles(dispositifs, plan.codeDispositifMetier),
      proposal: versementList.find(
        ({ codeDispositifMetier }) => codeDispositifMetier === plan.codeDispositifMetier,
      ),
    })),
    plafonds: recu.flagNonAffichagePlafond ? [] : plafondsOf(recu, entreprise),
    flagRepartitionPropMultiDisp: recu.flagRepartitionPropMultiDisp,
  };
}

/** One entry for each label, whichever of the plan's sub-plans offers it. */
function getOavDisponibles(dispositifs: readonly DispositifAbondable[], code: string): OavDisponible[] {
  const entries = dispositifs
    .filter(({ codeDispositifMetier }) => codeDispositifMetier === code)
    .flatMap(({ oavDispo }) => oavDispo);
  return removeDuplicates(
    entries.sort((a, b) => a.label.toLowerCase().localeCompare(b.label.toLowerCase())),
    'label',
  );
}

function lineOf({ typeDispositif, oav, cadre, oavLibelle, montantBrut }: InstructionAbondement): RecapLine {
  const isTransfer = isRetraiteCollective(typeDispositif) && oav === 'VV' && cadre === 'ARB';
  return { label: isTransfer ? 'abondement#bilan.transfert' : oavLibelle, amount: montantBrut };
}

function plafondsOf(recu: AbondementRecu, entreprise?: Entreprise): RecapLine[] {
  return [
    { label: 'abondement#plafond.pee', amount: recu.plafondPEENonActionnariat },
    { label: 'abondement#plafond.pee_actionnariat', amount: recu.plafondPEEActionnariat },
    {
      label: entreprise?.datePactisation ? 'abondement#plafond.percol' : 'abondement#plafond.perco',
      amount: recu.plafondPERCO,
    },
    {
      label: recu.plafondMultiDispActionnariat
        ? 'abondement#plafond.tous_hors_actionnariat'
        : 'abondement#plafond.tous',
      amount: recu.plafondMultiDispNonActionnariat,
    },
    { label: 'abondement#plafond.tous_actionnariat', amount: recu.plafondMultiDispActionnariat },
  ].filter(({ amount }) => amount);
}

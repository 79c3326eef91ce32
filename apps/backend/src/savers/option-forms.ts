import type { Alerte, OperationCollective } from '@zuv/models';
import { type Day, yearOf } from '@zuv/utils/days';
import { alert } from './alerts';
import { inWords } from './calendar';
import type { FundId } from './funds';
import { inEuros } from './money';
import { isBonus, isLeaveDays, type Line, line, type Seed, sumOf } from './orders';
import type { SubPlan } from './plans';

/** What a company publishes of last year's bonus, for its 412 employees. */
export function campaign(today: Day, montantMoyen: number): Partial<OperationCollective> {
  const year = yearOf(today) - 1;
  return {
    nomEtablissement: 'Établissement de Nantes',
    dateDebutExercice: `${year}-01-01`,
    dateFinExercice: `${year}-12-31`,
    montantMoyen,
    enveloppeGlobale: montantMoyen * 412,
  };
}

/** The funds of a sub-plan that a maturity can be switched into, or locked again in. */
export const switchInto = (part: SubPlan, ...funds: FundId[]): Line[] =>
  funds.map(fund => line(part, fund, 0));
export const relockIn = (part: SubPlan, ...funds: FundId[]): Line[] =>
  funds.map(fund => line(part, fund, 0, { relocked: true }));

const REMINDERS: Record<string, readonly [title: string, template: string]> = {
  INT: ['Votre intéressement est prêt', 'PRIME_CHOIX'],
  RSP: ['Votre participation est prête', 'PRIME_CHOIX_RSP'],
  // The application finds this bonus's own template by its frame.
  PPV: ['Votre prime de partage de la valeur', 'PRIME_CHOIX'],
  ECHLEG: ['Votre épargne arrive à échéance', 'ECHEANCE_CHOIX'],
  VVENT: ['Épargnez vos jours de congé', 'CET_CHOIX'],
};

function journeyOf(form: Seed): [path: string, offer: string] {
  if (isLeaveDays(form)) return ['transfert-cet', 'Vous pouvez les verser sur vos plans'];
  return isBonus(form)
    ? ['prime', '{{montant}} bruts à placer ou à percevoir']
    : ['amed', '{{montant}} à placer ou à percevoir'];
}

/** The home page's card for each of these forms; it shows while its form waits for an answer. */
export function reminders(forms: readonly Seed[]): Alerte[] {
  return forms.flatMap(form => {
    const [title, codeMaquetteAlerte] = REMINDERS[form.by] ?? [];
    if (!title || !form.deadline || !form.id) return [];
    const [path, offer] = journeyOf(form);
    const text = `${offer} jusqu’au {{date}}. <a href="{{actionUrl}}">Faire mon choix</a>`;
    return alert(title, text, {
      id: `AL-${form.id}`,
      code: 'PRIME-A-CHOISIR',
      codeMaquetteAlerte,
      categorie: 'ACCUEIL_PRIME',
      type: 'INFO',
      data: {
        opeIndId: form.id,
        montant: inEuros(form.amount ?? sumOf(form.sells)),
        date: inWords(form.deadline),
      },
      actionUrl: `/#/${path}/${form.id}`,
      idEvenement: `EV-${form.id}`,
    });
  });
}

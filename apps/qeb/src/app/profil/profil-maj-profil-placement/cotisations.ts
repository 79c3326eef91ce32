import type { Entreprise, MajProfilPlacement, ModeleCotisations, PositionDispositif } from '@zuv/models';
import { familyRank } from '../../core/utils/plan-order';
import { type Entries, lineKey } from '../../shared/allocation/allocation.model';

/** The sub-plans whose future contributions can be split anew online: one for each plan and college, in the cards' order. */
export function eligiblePlans(
  plans: readonly PositionDispositif[],
  entreprises: readonly Entreprise[],
): PositionDispositif[] {
  const hasRight = (id: string) =>
    entreprises.some(one => one.idEntreprise === id && one.habilitationEntreprise.flagInternetARB === true);
  const eligible = plans
    .filter(plan => plan.naturePoche === 'CO' && plan.flagDispositifCotisOblig)
    .filter(plan => ['VIG', 'FIN'].includes(plan.statutAffilie ?? '') && hasRight(plan.idEntreprise));
  // In a map, the last of a key takes the place of the first.
  const distinct = new Map(eligible.map(plan => [`${plan.codeDispositifMetier} ${plan.college}`, plan]));
  return [...distinct.values()].sort(
    (a, b) =>
      familyRank(a.codeRegroupement) - familyRank(b.codeRegroupement) ||
      a.ordreAffichageDispositif - b.ordreAffichageDispositif,
  );
}

/** A plan without a contract stands for itself. */
export const contractOf = (plan: PositionDispositif) => plan.idContratPER ?? plan.idDispositif;

export const isManaged = (plan: PositionDispositif) => plan.modeGestionDispositif === 'PILOTE';

/** A split as the form holds it. The managed share is the line of the sub-plan itself. */
export interface Split {
  entries: Entries;
  profil: string | null;
}

export function splitOf(plan: PositionDispositif, modele: ModeleCotisations | undefined): Split {
  const { idDispositif } = plan;
  const instructions = modele?.instructions ?? [];
  const managed = instructions.find(({ modeGestionDispositif }) => modeGestionDispositif === 'PILOTE');
  const lines = instructions.flatMap(one => {
    if (one === managed) return [[idDispositif, one.pourcentage] as const];
    return one.idFonds
      ? [[lineKey({ idDispositif, fond: { idFonds: one.idFonds } }), one.pourcentage] as const]
      : [];
  });
  return {
    entries: Object.fromEntries(lines.filter(([, pourcentage]) => pourcentage)),
    profil: managed?.profilDeRisque ?? plan.profilePilotageDto?.profilDeRisque ?? null,
  };
}

/** An empty field is as good as 0, and the profile of a share of nothing is no change. */
export function isChanged({ idDispositif }: PositionDispositif, before: Split, after: Split): boolean {
  const keys = Object.keys({ ...before.entries, ...after.entries });
  return (
    keys.some(key => (before.entries[key] ?? 0) !== (after.entries[key] ?? 0)) ||
    (!!after.entries[idDispositif] && before.profil !== after.profil)
  );
}

export function bodyOf(
  { idDispositif, positionsSalarieFondsDto }: PositionDispositif,
  { entries, profil }: Split,
): MajProfilPlacement {
  const pourcentage = entries[idDispositif];
  return {
    ...(pourcentage !== undefined && { investissementPilote: { pourcentage, profilDeRisque: profil } }),
    investissementsLibres: positionsSalarieFondsDto.map(fond => ({
      idFonds: fond.idFonds,
      pourcentage: entries[lineKey({ idDispositif, fond })] ?? null,
    })),
  };
}

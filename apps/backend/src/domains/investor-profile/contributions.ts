/*
 * Serves and changes the split of a saver's future compulsory contributions between managed
 * investment and freely chosen funds. Reading gives the saved instructions of a sub-plan, or those
 * derived from its starting data when nothing was saved. A change is matched to a sub-plan by
 * contract id, checked by `readModel` and stored whole in place of the earlier one. Both ways go
 * through `instructionsOf`, so starting and saved instructions have the same shape.
 */
import { ARBITRAGE_PATHS, type ModeleCotisations } from '@zuv/models';
import { z } from 'zod';
import { found, Refusal } from '../../http/refusal';
import type { Routes, SaverCall } from '../../http/routes';
import { percent } from '../../http/schemas';
import { authorised } from '../../records/operations';
import { ofSaver } from '../../run/memory';
import { COMPANIES } from '../../savers/companies';
import { isProfile } from '../../savers/glide-paths';
import { total } from '../../savers/money';
import type { SubPlan } from '../../savers/plans';
import { portfolioOf } from '../../savers/portfolio';

type Instructions = ModeleCotisations['instructions'];

const BODY = z.object({
  investissementPilote: z.object({ pourcentage: percent, profilDeRisque: z.string().nullable() }).optional(),
  investissementsLibres: z.array(z.object({ idFonds: z.string(), pourcentage: percent.nullable() })),
});

/** What the saver has changed, by sub-plan. */
const saved = ofSaver(() => new Map<string, Instructions>());

/**
 * A sub-plan without a contract goes by its own id. Both routes use this, so the id that is read
 * is the id to send back.
 */
const contractOf = ({ id, plan }: SubPlan) => plan.contract?.id ?? id;

/**
 * Sub-plans without contributions are dropped here, so they are neither listed nor found by the
 * PUT route.
 */
const receiving = (call: SaverCall) =>
  portfolioOf(call).positions.flatMap(({ part }) => (part.contributions ? [part] : []));

/** How future compulsory contributions are invested. What is already held doesn't move. */
export function contributionModels(routes: Routes): void {
  routes.get(ARBITRAGE_PATHS.modelesCotisations, call => ({
    opesIndsModeles: receiving(call).map((part): ModeleCotisations => ({
      idContrat: contractOf(part),
      instructions: saved(call).get(part.id) ?? atTheStart(part),
    })),
  }));

  routes.put(ARBITRAGE_PATHS.modeleCotisations, call => {
    const part = found(receiving(call).find(one => contractOf(one) === call.params.idContrat));
    // The key is the sub-plan's id, not the contract id in the address. A refusal throws before
    // `set` runs, so the earlier instructions stay.
    saved(call).set(
      part.id,
      authorised(call, 'MAJ_PROFIL_PLACEMENT', () => readModel(call, part)),
    );
  });
}

/**
 * Funds with no starting share get null here, and `instructionsOf` then leaves them out.
 */
function atTheStart({ contributions, funds, managed }: SubPlan): Instructions {
  return instructionsOf({
    investissementPilote: {
      pourcentage: contributions?.managed ?? 0,
      profilDeRisque: managed?.profile ?? 'EQUILIBRE',
    },
    investissementsLibres: funds.map(idFonds => ({ idFonds, pourcentage: contributions?.[idFonds] ?? null })),
  });
}

function readModel(call: SaverCall, part: SubPlan): Instructions {
  const body = call.body.read(BODY);
  const { investissementPilote: managed, investissementsLibres: free } = body;
  if (!COMPANIES[part.plan.company].habilitationEntreprise.flagInternetARB) {
    throw new Refusal(409, 'Votre entreprise ne propose pas ce service en ligne.');
  }
  // The profile is checked whenever the managed block is sent, even with a share of 0 that will be
  // dropped later.
  if (managed && !isProfile(managed.profilDeRisque)) {
    throw new Refusal(422, 'Ce profil n’est pas proposé sur ce plan.');
  }
  const ids = free.map(({ idFonds }) => idFonds);
  // Counts the plan's funds that were named, then compares with the number of names sent. F06 sent
  // twice matches one fund against two names, and a foreign fund matches none, so one test refuses
  // both.
  if (part.funds.filter(fund => ids.includes(fund)).length !== ids.length) {
    throw new Refusal(422, 'Un fonds n’est pas proposé sur ce plan, ou figure deux fois.');
  }
  const instructions = instructionsOf(body);
  // The sum is taken after empty shares are dropped: 70 managed and 30 in F06 pass, 99.99 doesn't.
  if (total(instructions.map(({ pourcentage }) => pourcentage)) !== 100) {
    throw new Refusal(422, 'La répartition doit faire 100\u00a0%.');
  }
  return instructions;
}

function instructionsOf({ investissementPilote, investissementsLibres }: z.infer<typeof BODY>): Instructions {
  // The managed line comes first, then the funds in the order received. Shares that are 0, null or
  // absent are falsy and their lines disappear; that also covers a body without a managed block,
  // whose line has no share at all.
  return [
    { modeGestionDispositif: 'PILOTE', ...investissementPilote },
    ...investissementsLibres.map(fund => ({ modeGestionDispositif: 'LIBRE', ...fund })),
  ].flatMap(({ pourcentage, ...line }) => (pourcentage ? [{ ...line, pourcentage }] : []));
}

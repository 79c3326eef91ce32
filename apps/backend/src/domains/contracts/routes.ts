/*
 * Binds the contract paths to the allocation and payment code. `planOf` and `compartmentOf` look
 * things up among the saver's own positions, so an id that is not there ends in the refusal of
 * `found`. Each handler resolves its contract or compartment from the path in this way before it
 * writes.
 */
import { PANACHAGE_PATHS } from '@zuv/models';
import { found } from '../../http/refusal';
import type { Routes, SaverCall } from '../../http/routes';
import { type Compartment, compartmentsOf } from '../../records/compartments';
import { authorised } from '../../records/operations';
import type { Plan } from '../../savers/plans';
import { portfolioOf } from '../../savers/portfolio';
import { readAccount } from '../payments/contracts';
import { refuse } from '../payments/order';
import { contractMandate, mandates } from '../payments/terms';
import { proofFiles } from '../uploads';
import { ALLOCATION, applyChange, optionsOf, readChange } from './allocation';
import { pay } from './payment';

type Of<Name extends string> = SaverCall & { params: Record<Name, string> };

/** The retirement contracts that mix a managed and a free part: their allocation, their payments, their mandate. */
export function contracts(routes: Routes): void {
  routes.get(PANACHAGE_PATHS.options, call => optionsOf(call, compartmentOf(call)));

  routes.post(PANACHAGE_PATHS.repartition, call => {
    const compartment = compartmentOf(call);
    const change = authorised(call, 'ARBITRAGE', () => {
      const asked = readChange(call, compartment, call.body.read(ALLOCATION));
      // A request needs a scope, and also shares or a profile, to count as a change.
      const isEmpty = !(asked.flux || asked.stock) || !(asked.shares ?? asked.profile);
      return isEmpty ? refuse('Cette demande ne change rien.') : asked;
    });
    return applyChange(call, compartment, change);
  });

  // Passes a function and not a compartment, because `pay` needs it again after the portfolio may
  // have changed.
  routes.post(PANACHAGE_PATHS.versement, call => pay(call, () => compartmentOf(call)));

  routes.post(PANACHAGE_PATHS.mandat, call => {
    const plan = planOf(call);
    const account = authorised(call, 'MAJ_COORD_BANCAIRE', () => readAccount(call));
    mandates(call).given.set(plan.code, contractMandate(plan, account, 'ACT', call.today));
  });

  routes.post(PANACHAGE_PATHS.rib, async call => {
    call.needs('individuOperation.valider');
    // Called only for its refusal: no files are read for an affiliation that the saver doesn't
    // have.
    planOf(call);
    await proofFiles(call);
  });
}

/** An affiliation goes by its member number. */
function planOf(call: Of<'idAffiliation'>): Plan {
  // Several positions can share a plan, and the first match is enough. A plan without a contract
  // matches no member number.
  const plans = portfolioOf(call).positions.map(({ part }) => part.plan);
  return found(plans.find(({ contract }) => contract?.member === call.params.idAffiliation));
}

function compartmentOf(call: Of<'idAffiliation' | 'codeCompartiment'>): Compartment {
  const { idAffiliation, codeCompartiment } = call.params;
  const all = compartmentsOf(call, planOf(call).code, idAffiliation);
  return found(all.find(({ lead }) => lead.part.pocket === codeCompartiment));
}

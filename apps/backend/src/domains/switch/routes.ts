import { ARBITRAGE_PATHS, type AvoirsEligibles, type SyntheseArbitrage } from '@zuv/models';
import type { Routes } from '../../http/routes';
import { placeOrder } from '../../records/operations';
import { positionOf } from '../../savers/portfolio';
import { contractSwitch } from './contracts';
import { eligiblePlans, switchableFunds } from './holdings';
import { readSwitch } from './order';

/** Moving savings from one fund to others. */
export function fundSwitch(routes: Routes): void {
  routes.get(ARBITRAGE_PATHS.dispositifsEligibles, call => ({ dispositifs: eligiblePlans(call) }));

  routes.get(ARBITRAGE_PATHS.avoirsEligibles, (call): AvoirsEligibles => {
    const position = positionOf(call, call.params.idDispositif);
    return { idDispositif: position.part.id, fonds: switchableFunds(call, position, 'list') };
  });

  routes.post(ARBITRAGE_PATHS.arbitrages, (call): SyntheseArbitrage => {
    const { idOpeInd, idEnt, montantBrut, instructions } = placeOrder(call, 'ARBITRAGE', () =>
      readSwitch(call),
    );
    return {
      idOpeInd,
      idEnt,
      montantActuel: montantBrut ?? 0,
      instructions: instructions.filter(({ indicateurArbitrage }) => indicateurArbitrage === 'Source'),
    };
  });

  contractSwitch(routes);
}

import type { Store } from '@ngxs/store';
import type { AvoirsSimulateur, PositionDispositif } from '@zuv/models';
import { sumAmounts } from '@zuv/utils';
import { filter, map, type Observable, switchMap } from 'rxjs';
import { DispositifsState } from '../dispositifs/dispositifs.state';
import { isRetraiteCollective } from '../utils/plan-family';
import { UpdateAvoirsSimulateurRequest } from './simulateur-retraite.action';

type Position = Pick<
  PositionDispositif,
  'typeDispositif' | 'naturePoche' | 'mtBrut' | 'flagDeployePacte' | 'pacte'
>;
/** By pocket; one that isn't named counts nowhere. */
type Exits = Partial<Record<string, keyof AvoirsSimulateur>>;

const PACTE: Exits = { CO: 'renteSeul', ES: 'renteCapital', VVDF: 'renteCapital', VVNDF: 'renteCapital' };
const OLD_ART_83: Exits = { CO: 'renteSeul', VVDF: 'renteSeul' };
const OLD_PERCO: Exits = { ES: 'renteCapital' };

function exitOf({ typeDispositif, naturePoche, flagDeployePacte, pacte }: Position) {
  const pocket = naturePoche ?? '';
  if (typeDispositif === 'ART 83') return (flagDeployePacte ? PACTE : OLD_ART_83)[pocket];
  if (pacte && isRetraiteCollective(typeDispositif)) return PACTE[pocket];
  if (typeDispositif === 'PERCO') return OLD_PERCO[pocket];
  return 'renteCapital';
}

/** A reducer: adds a sub-plan to the savings that leave as an annuity only, or to those that may leave as capital. */
export function getAvoirsFormDispositifs(avoirs: AvoirsSimulateur, position: Position): AvoirsSimulateur {
  const exit = exitOf(position);
  return exit ? { ...avoirs, [exit]: sumAmounts([avoirs[exit], position.mtBrut]) } : avoirs;
}

/** Stores the split each time that the plans are there anew. */
export function followAvoirs(store: Store): Observable<true> {
  return store.select(DispositifsState.allDispositifs).pipe(
    filter(Boolean),
    map(plans => plans.reduce(getAvoirsFormDispositifs, { renteSeul: 0, renteCapital: 0 })),
    switchMap(avoirs => store.dispatch(new UpdateAvoirsSimulateurRequest(avoirs))),
    map(() => true),
  );
}

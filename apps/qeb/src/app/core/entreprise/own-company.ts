import type { Store } from '@ngxs/store';
import type { Entreprise } from '@zuv/models';
import { defer, map, type Observable, of } from 'rxjs';
import { IndividuState } from '../individu/individu.state';
import { GetEntrepriseRequest } from './entreprise.action';
import { EntrepriseState } from './entreprise.state';

/** The saver's own company, once; undefined when his record names none. Fails when it can't be loaded. */
export function ownCompany(store: Store): Observable<Entreprise | undefined> {
  return defer(() => {
    const id = store.selectSnapshot(IndividuState.individu)?.idEntreprise;
    return id ? store.dispatch(new GetEntrepriseRequest({ id })) : of(undefined);
  }).pipe(map(() => store.selectSnapshot(EntrepriseState.getEntrepriseIndividu)));
}

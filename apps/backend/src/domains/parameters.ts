import { type OrganisationParametre, PATHS } from '@zuv/models';
import type { Routes } from '../http/routes';
import { parameterOf } from '../records/parameters';

/** Switches and limits of the account keeper. */
export function parameters(routes: Routes): void {
  routes.get(PATHS.organisationParametres, ({ query, run }) =>
    query.list('nom').map((nom): OrganisationParametre => ({ nom, valeur: parameterOf(run, nom) })),
  );
}

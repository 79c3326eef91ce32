import type { OrganisationParametre } from '@zuv/models';

/** Loads parameters of the account keeper, each once a sign-in: `new OrganisationRequest(NAME, OTHER_NAME)`. */
export class OrganisationRequest {
  static readonly type = '[Organisation] Load Organisation request';
  readonly payload: string[];
  constructor(...noms: string[]) {
    this.payload = noms;
  }
}

export class OrganisationSuccess {
  static readonly type = '[Organisation] Load success';
  constructor(readonly payload: OrganisationParametre[]) {}
}

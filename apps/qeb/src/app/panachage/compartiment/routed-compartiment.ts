import { inject } from '@angular/core';
import { ActivatedRoute, type Params } from '@angular/router';
import { PANACHAGE_PROVIDER } from '../../core/panachage/panachage.provider';

/** Contract number and compartment code of a journey's address. */
export const namesIn = (params: Params) =>
  [params['id'] as string, params['codeCompartiment'] as string] as const;

/** Those of the step that is opening. Call it in a field. */
export const routedNames = () => namesIn(inject(ActivatedRoute).snapshot.params);

/** Its compartment, for a step whose guard has seen that it is loaded. Call it in a field. */
export const routedCompartiment = () => inject(PANACHAGE_PROVIDER).getCompartiment(...routedNames())!;

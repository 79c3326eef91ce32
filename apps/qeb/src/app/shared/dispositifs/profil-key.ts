import { NoSpaceAndSpecCharPipe } from '../pipes/values.pipe';

/** The key of a risk profile's name. Insurers write their codes with accents and spaces; keys have none. */
export const profilKey = (code: string) =>
  `vuxo-core:vuxo#profilRisque.${new NoSpaceAndSpecCharPipe().transform(code)}`;

import type { InstrumentDeclenchement } from '@zuv/models';

const INSTRUMENTS: Readonly<Record<string, InstrumentDeclenchement[]>> = {
  F01: [
    { id: 'INS-F01', type: 'VPP', libelle: 'Orvane Actions Monde', sensPlancher: true, devise: 'EUR' },
    { id: 'INS-ORV', type: 'ACTION', libelle: 'Orvane Inc.', sensPlancher: false, devise: 'USD' },
  ],
  F10: [{ id: 'INS-CDV', type: 'ACTION', libelle: 'Cardoval', sensPlancher: true }],
};

/** The prices that a sale of the fund can be made to wait for; most funds have none. */
export function instrumentsOf(fund: string): InstrumentDeclenchement[] {
  return INSTRUMENTS[fund] ?? [];
}

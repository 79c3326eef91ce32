import type { OrdreRachat, Reglement, SimulationRachat } from '@zuv/models';
import { syntheseOfRachat } from './synthese';

it('takes savings for available, which may be held, unless their operation says otherwise', () => {
  const operationsIndividuellesDto = ['DISPO', 'INDISPO', undefined].map(typeAvoirs => ({
    typeAvoirs,
    referenceDS: `DS-${typeAvoirs}`,
  }));
  const answer = { operationsIndividuellesDto } as unknown as SimulationRachat;
  expect(syntheseOfRachat({} as OrdreRachat, answer, '').referencesDS).toEqual(['DS-DISPO', 'DS-undefined']);
});

const OWN = { type: 'VIROUT', iso: 'FR76', bban: '157' };

it.each<[string, Partial<Reglement>[], string[]]>([
  ['his account alone', [OWN, OWN], ['FR76157', 'FR76157']],
  ['a notary too', [OWN, { type: 'VIROUT', iso: null, bban: null }], []],
  ['his company too', [OWN, { type: 'ENTPAY' }], []],
])('names the account that is paid only where all goes there: %s', (_to, reglements, comptes) => {
  const operationsIndividuellesDto = reglements.map(one => ({ reglements: [one] }));
  const answer = { operationsIndividuellesDto } as unknown as SimulationRachat;
  expect(syntheseOfRachat({} as OrdreRachat, answer, '').comptes).toEqual(comptes);
});

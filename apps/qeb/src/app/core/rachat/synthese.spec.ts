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
  ['his account', [OWN], ['FR76157', 'FR76157']],
  ['a notary', [{ type: 'VIROUT', iso: null, bban: null }], []],
  ['his company, in part', [OWN, { type: 'ENTPAY' }], []],
  ['a place not known yet', [], []],
])('names the account that is paid only where all goes there: the rest goes to %s', (_to, rest, comptes) => {
  const operationsIndividuellesDto = [{ reglements: [OWN] }, { reglements: rest }];
  const answer = { operationsIndividuellesDto } as unknown as SimulationRachat;
  expect(syntheseOfRachat({} as OrdreRachat, answer, '').comptes).toEqual(comptes);
});

import type { OrdreRachat, SimulationRachat } from '@zuv/models';
import { syntheseOfRachat } from './synthese';

it('takes savings for available, which may be held, unless their operation says otherwise', () => {
  const operationsIndividuellesDto = ['DISPO', 'INDISPO', undefined].map(typeAvoirs => ({
    typeAvoirs,
    referenceDS: `DS-${typeAvoirs}`,
  }));
  const answer = { operationsIndividuellesDto } as unknown as SimulationRachat;
  expect(syntheseOfRachat({} as OrdreRachat, answer, '').referencesDS).toEqual(['DS-DISPO', 'DS-undefined']);
});

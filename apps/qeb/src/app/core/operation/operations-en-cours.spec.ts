import type { Operation } from '@zuv/models';
import type { HasOperationEnCours } from './operation.model';
import { flagEnCours } from './operations-en-cours';

describe('operations under way', () => {
  beforeEach(() => vi.useFakeTimers({ now: new Date('2026-03-14T15:00:00+01:00') }));
  afterEach(() => vi.useRealTimers());

  const withdrawal = { casDeGestion: 'PARTIEL', statut: 'CPTA' };
  const bonus = (dateLimiteRetourBO: string | null) => ({
    operationCollective: { nomEntreprise: 'Cardoval', cadre: 'NORMAL', dateLimiteRetourBO },
  });
  it.each<[string, string, Partial<Operation>, HasOperationEnCours]>([
    [
      'a withdrawal to be booked',
      'RACH_AE',
      { casDeGestion: 'TOTAL', statut: 'VALIDE' },
      { hasRachEnCours: true },
    ],
    [
      'one of a regular plan',
      'RACH_HE',
      { casDeGestion: 'PROG', statut: 'VALIDE' },
      { hasRachEnCours: false },
    ],
    [
      'one booked tomorrow',
      'RACH_AE,RACH_HE',
      { ...withdrawal, dateComptabilisation: '2026-03-15' },
      { hasRachEnCours: true },
    ],
    [
      'one booked today',
      'RACH_AE',
      { ...withdrawal, dateComptabilisation: '2026-03-14' },
      { hasRachEnCours: false },
    ],
    ['any switch', 'ARB', { casDeGestion: 'LIBRE', statut: 'CPTA' }, { hasArbEnCours: true }],
    ['a bonus on its last day', 'SOUS', bonus('2026-03-14'), { hasPrimeEnCours: true }],
    ['a bonus of yesterday', 'SOUS', bonus('2026-03-13'), { hasPrimeEnCours: false }],
    ['a bonus without a last day', 'SOUS', bonus(null), { hasPrimeEnCours: false }],
  ])('%s', (_what, type, operation, flag) => {
    expect(flagEnCours([operation as Operation], type)).toEqual(flag);
  });
});

import type { ContratPer } from '@zuv/models';
import { describe, expect, it } from 'vitest';
import { offreOf, type Situation } from './offre';

type Plan = Situation['plans'][number];

const plan = (idEntreprise: string, more: Partial<Plan> = {}): Plan => ({
  idEntreprise,
  typeDispositif: 'PEG',
  typeGestionnaire: 'TCCP',
  mtBrut: 100,
  idContratPER: null,
  pacte: false,
  ...more,
});
const CONTRACT = { typeDispositif: 'ART 83', typeGestionnaire: 'ASSURANCE', idContratPER: 'C1' } as const;

/** The saver works at A and has worked at B. */
const offre = (plans: Plan[], more: Partial<Situation> = {}) =>
  offreOf({
    individu: { idEntreprise: 'A', entreprisesDto: [{ idEntreprise: 'A' }, { idEntreprise: 'B' }] },
    plans,
    contratsPer: plans.filter(({ idContratPER }) => idContratPER).map(() => ({}) as ContratPer),
    isMono83: false,
    isTransfertPerActive: true,
    ...more,
  });

describe('what a saver can bring in', () => {
  it.each([
    [
      'a contract at the main company',
      [plan('A'), plan('A', CONTRACT)],
      {},
      ['epargne', 'art83oupero'],
      'art83oupero',
    ],
    [
      'contracts that can’t be read',
      [plan('A'), plan('A', CONTRACT)],
      { contratsPer: undefined },
      ['epargne', 'art83oupero'],
      'art83oupero',
    ],
    [
      'a contract at another one',
      [plan('A'), plan('B', CONTRACT)],
      {},
      ['epargne', 'art83oupero'],
      'epargne',
    ],
    [
      'no employee savings',
      [plan('A', { typeDispositif: 'HES' }), plan('B', CONTRACT)],
      {},
      ['art83oupero'],
      'art83oupero',
    ],
    [
      'contracts switched off',
      [plan('A'), plan('A', CONTRACT)],
      { isTransfertPerActive: false },
      [],
      'epargne',
    ],
    ['nothing but one contract', [plan('A', CONTRACT)], { isMono83: true }, [], 'art83oupero'],
  ])('with %s', (_, plans, more, types, type) => {
    expect(offre(plans, more)).toMatchObject({ types, type });
  });

  it.each([
    ['a pact plan of the main company', [plan('A', { pacte: true })], 'PER_PERCOL PER_PERCOL_ART83 ES'],
    ['one of another company', [plan('B', { pacte: true })], 'ES'],
    ['one that an insurer keeps', [plan('A', { pacte: true, typeGestionnaire: 'ASSURANCE' })], 'ES'],
    ['two companies without money', [plan('A', { mtBrut: 0 }), plan('B', { mtBrut: 0 })], 'ES'],
    [
      'two companies, and money in any plan',
      [plan('A', { mtBrut: 0 }), plan('B', { mtBrut: 0 }), plan('B', CONTRACT)],
      'ES INTRA_TC',
    ],
  ])('sub-motives with %s', (_, plans, codes) => {
    expect(
      offre(plans)
        .sousMotifs.map(({ code }) => code.replace('GED_TRSF_ZUV_', ''))
        .join(' '),
    ).toBe(codes);
  });
});

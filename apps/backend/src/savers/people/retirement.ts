/*
 * Assembles five savers who differ in who pays for the assessment, which subscriptions they have
 * or had, and which contracts could give an annuity. `paidBy` and `consents` supply the assessment
 * side, `contract` the annuity side. The last saver ties the two together: no access to level 2,
 * and a request that points to her contract by identifier.
 */
import { Abonnement, ConsentementBRI } from '@zuv/models';
import { earlier } from '@zuv/utils/days';
import { moment } from '../calendar';
import { ANNUITY_ASKED } from '../events';
import { held, sixYears } from '../holdings';
import { free, type Plan, retirementContract, S401 } from '../plans';
import { person, type Person } from './person';

/**
 * Sets one payer for both levels and opens level 3.
 */
const paidBy = (payer: string) => ({
  priseEnChargeNiv2: payer,
  priseEnChargeNiv3: payer,
  flagAccesNiv3: true,
});
/**
 * Read from the model, so a consent added there reaches both savers who use this list.
 */
const consents = Object.values(ConsentementBRI);

/**
 * Builds a compulsory part that its saver manages freely. Four digits are expected: 8802 gives
 * contract 48218802, C-8802 and S8802. The company stays E200 unless `more` replaces it, as it
 * does for 8901.
 */
function contract(number: number, amount: number, more: Partial<Plan> = {}) {
  const plan = retirementContract(`4821${number}`, { id: `C-${number}`, member: `A-${number}` });
  // The third argument of `held` is a twentieth of the amount, so 18 000 comes with 900.
  return sixYears(free(`S${number}`, { ...plan, ...more }, 'CO', ['F09']), held('F09', amount, amount / 20));
}

/** Savers of the retirement assessment and of the annuity request. */
export const RETIREMENT_TOOLS: readonly Person[] = [
  person(
    '10000085',
    'MME',
    'Odile',
    'FERRANT',
    'pays both levels of the assessment; no subscription, no mandate',
    {
      individu: paidBy('SALARIE'),
      accounts: 'unsigned',
    },
  ),
  person('10000086', 'M', 'Gaspard', 'LEMOAL', 'pays both levels of the assessment, and has level 2', {
    individu: paidBy('SALARIE'),
    subscriptions: [Abonnement.NIVEAU_2],
    consents,
  }),
  person('10000087', 'MME', 'Irène', 'SAUVAGEOT', 'her company pays both levels; level 2 ended yesterday', {
    individu: paidBy('ENTREPRISE'),
    endedSubscriptions: [Abonnement.NIVEAU_2],
    consents,
  }),
  person('10000088', 'M', 'Lucien', 'BRÉMOND', 'a contract for each annuity form, and one of article 82', {
    employers: [
      { company: 'E100', status: 'PRESENT' },
      { company: 'E200', status: 'SORTI' },
    ],
    holdings: [
      sixYears(S401, held('F06', 28_000, 2400), held('F03', 12_000, 180)),
      contract(8802, 18_000, { annuityForm: 'KWEL' }),
      contract(8803, 9000, { annuityForm: 'VOTH' }),
      contract(8804, 4000, { type: 'ART82', legalType: 'ART82', art83: false, insurance: true }),
    ],
  }),
  person('10000089', 'MME', 'Mireille', 'CASTAGNET', 'no paying level; her annuity request is under way', {
    individu: { flagAccesNiv2: false },
    holdings: [contract(8901, 31_000, { company: 'E100' })],
    requests: [
      {
        changes: { rente: { idContrat: 'C-8901', flagReversion: false } },
        statut: 'EN_COURS',
        flagUpload: true,
      },
    ],
    events: today => [{ ...ANNUITY_ASKED, date: moment(earlier(today, { days: 12 }), '10:20') }],
  }),
];

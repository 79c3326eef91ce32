/*
 * Lists savers who meet a question about terms, a second factor or contact details when they sign
 * in. Each is set apart by fields of his profile or user record alone, apart from a missing phone.
 */
import { person, type Person } from './person';

/**
 * The first one has an old date of acceptance, not null: he accepted terms once, unlike someone
 * who has never signed in. His second factor is also an obligation, which the next saver's is not.
 */
export const FIRST_SIGN_IN: readonly Person[] = [
  person('10000067', 'M', 'Bastien', 'COURTOIS', 'has new terms to accept, and must choose a second factor', {
    user: { dateAcceptationCGU: '2019-04-02T09:00:00+02:00' },
    profil: { flagActivation2fa: true, flagObligation2fa: true },
    withoutPhone: true,
  }),
  person('10000068', 'MME', 'Maëlle', 'DUVAL', 'may let her trusted phone approve her sign-ins', {
    profil: { flagActivation2fa: true },
  }),
  person(
    '10000069',
    'M',
    'Wouter',
    'CLAES',
    'needs neither e-mail nor mobile; a foreign number waits for its code',
    {
      profil: {
        origineEmail: 'ENTREPRISE',
        flagAdresseMailObligatoire: false,
        telPortable: '+32470123456',
        indicatifTelPortable: '32',
        statutTelPortable: 'A_INTEG',
        flagConfimTelPortable: true,
        idPcoTelPortable: 'PCO-T-69',
        flagTelPortableObligatoire: false,
      },
    },
  ),
];

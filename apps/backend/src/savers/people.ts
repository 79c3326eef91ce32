/*
 * Describes the savers that the backend knows at first, as plain data. An entry of PEOPLE goes
 * through the helper `person`, which takes the five texts that a saver must have and an object
 * with his deviations. That object follows the types of the models and of Saver, so an entry names
 * just the fields in which he differs. Nothing here is computed or changed later: the list is
 * built once, when the module loads.
 */
import type { Individu, IndividuProfil, IndividuUser } from '@zuv/models';
import type { CompanyId } from './plans';
import type { Saver } from './saver';

/**
 * One job of a saver. The position in the list carries meaning too: with E100 before E200, E100 is
 * the main employer, whatever the two statuses say.
 */
export interface Employer {
  company: CompanyId;
  status: 'PRESENT' | 'SORTI' | 'RETRAITE';
}

/** What sets one saver apart; the rest is the same for everybody. */
export interface Person {
  /**
   * Written as a string of digits. The type does not keep two entries from sharing one, so a new
   * saver needs a login that the list does not have yet.
   */
  login: string;
  civilite: 'M' | 'MME';
  prenom: string;
  nom: string;
  /** What a developer finds with this saver. */
  about: string;
  /** Main employer first. */
  employers?: readonly Employer[];
  /**
   * Joins two levels of Saver in one flat object: `failures` and `secondFactor` belong to the
   * saver himself, the other keys, such as `then` and `mustSecure`, to his nested `signIn`. In `{
   * then: 'password', secondFactor: 'password' }` the two keys therefore have different homes.
   */
  signIn?: Partial<Pick<Saver, 'failures' | 'secondFactor'>> & Partial<Saver['signIn']>;
  /**
   * In these three partial records null is a value of its own and differs from a key left out:
   * `telPortable: null` says that there is no number, while without the key nothing is said about
   * it.
   */
  individu?: Partial<Individu>;
  profil?: Partial<IndividuProfil>;
  user?: Partial<IndividuUser>;
  /** Has never trusted a device. */
  withoutPhone?: boolean;
}

/**
 * `more` is spread last, so a key in it would win over the positional argument of the same name.
 */
const person = (
  login: string,
  civilite: Person['civilite'],
  prenom: string,
  nom: string,
  about: string,
  more: Partial<Person> = {},
): Person => ({ login, civilite, prenom, nom, about, ...more });

export const PEOPLE: readonly Person[] = [
  person(
    '10000001',
    'MME',
    'Camille',
    'VERRIER',
    'plans of every family, alerts, a bonus to choose for: start here',
    {
      employers: [
        { company: 'E100', status: 'PRESENT' },
        { company: 'E200', status: 'SORTI' },
      ],
    },
  ),
  person('10000002', 'M', 'Nadir', 'BELKACEM', 'asked for a code at sign-in', { signIn: { then: 'code' } }),
  person('10000003', 'MME', 'Solène', 'GARREC', 'asked for a code by text message', {
    signIn: { then: 'sms' },
  }),
  person('10000004', 'M', 'Hugo', 'MAILLARD', 'asked for the password again', {
    signIn: { then: 'password', secondFactor: 'password' },
  }),
  person('10000005', 'MME', 'Inès', 'KERVADEC', 'approves a sign-in on her phone: POST /local/push/{jti}', {
    profil: { type2FA: 'PUSH', flagActivation2fa: true },
  }),
  person('10000006', 'M', 'Marcel', 'OUDIN', 'has died: only an adviser gets in', {
    individu: { oppositionIndividu: 'Decede' },
  }),
  person(
    '10000007',
    'MME',
    'Tania',
    'LOPES',
    'locked out: her way back is in /local/messages?login=10000007',
    { signIn: { failures: 3 } },
  ),
  person('10000008', 'M', 'Paul', 'ESTÈVE', 'must choose a new password', { signIn: { mustSecure: true } }),
  person('10000009', 'MME', 'Léa', 'BOURDIN', 'has alerts to acknowledge'),
  person('10000010', 'M', 'Yanis', 'ROCHE', 'signs in for the first time', {
    user: { dateAcceptationCGU: null, dtAvantDerConnexionUtilisateur: null, flagMdpProvisoire: true },
    profil: {
      origineEmail: 'ENTREPRISE',
      telPortable: null,
      indicatifTelPortable: null,
      statutTelPortable: null,
    },
    withoutPhone: true,
  }),
  person('10000011', 'MME', 'Clara', 'FONTANEL', 'plans begun 2 to 14 months ago'),
  person('10000012', 'M', 'Denis', 'AUBRY', 'plans without money'),
  person('10000013', 'MME', 'Monique', 'TESSIER', 'draws a pension', {
    employers: [
      { company: 'E100', status: 'RETRAITE' },
      { company: 'E200', status: 'SORTI' },
    ],
    individu: { estSalarieRentier: true },
  }),
  person('10000014', 'M', 'Rachid', 'AMRANI', 'one retirement contract', {
    employers: [{ company: 'E200', status: 'PRESENT' }],
  }),
  person('10000015', 'MME', 'Zoé', 'LAMBERT', 'no plan yet', {
    employers: [{ company: 'E300', status: 'PRESENT' }],
    individu: { estVisionAgregeeActiveeEnt: false, idEntWexIl: null },
  }),
];
